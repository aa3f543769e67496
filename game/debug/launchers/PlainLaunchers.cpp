/*
 * Holds the debug buttons that need no settings of their own: each one makes its scene data on the
 * spot and opens the scene. Most of them hand back the task of the push itself, while the network
 * error button stays with its overlay until an option comes back. The classes don't depend on each
 * other and share no state.
 */
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/debug/DebugButton.h"
#include "game/screens/consent/ConsentScene.h"
#include "game/screens/lumoroad/LumoRoadSceneData.h"
#include "game/screens/matchmodes/MatchModesScene.h"
#include "game/screens/party/PartyInputCodeScene.h"
#include "game/screens/rateus/FeedbackScene.h"
#include "game/screens/rateus/RateUsScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/services/debug/DebugLumoRoadService.h"

namespace Kwex::Valdor {

namespace {

class DebugOpenConsentController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenConsentController>& type)
    {
        // The name is spelled out instead of taken from the C++ class, so renaming or moving the
        // class leaves it as it is.
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenConsentController");
        type.Base<DebugButton>();
    }

private:
    // The consent, feedback and rate-us buttons all turn the visible overlay off, while the party
    // code button keeps the default.
    Task<> OnClickButton() override { return PushOverlay(MakeRef<ConsentSceneData>(), /*withVisibleOverlay=*/false); }
};
// The class sits in an unnamed namespace and nothing else here mentions it, so this line is what
// makes it known to the rest of the program. A new launcher needs one too.
LIST_TYPE(DebugOpenConsentController);

class DebugOpenFeedbackController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenFeedbackController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenFeedbackController");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override { return PushOverlay(MakeRef<FeedbackSceneData>(), /*withVisibleOverlay=*/false); }
};
LIST_TYPE(DebugOpenFeedbackController);

class DebugOpenRateUsController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenRateUsController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenRateUsController");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override { return PushOverlay(MakeRef<RateUsSceneData>(), /*withVisibleOverlay=*/false); }
};
LIST_TYPE(DebugOpenRateUsController);

class DebugOpenPartyEnterCode final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenPartyEnterCode>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenPartyEnterCode");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override { return PushOverlay(MakeRef<PartyInputCodeSceneData>()); }
};
LIST_TYPE(DebugOpenPartyEnterCode);

class DebugOpenMatchModeController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenMatchModeController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenMatchModeController");
        type.Base<DebugButton>();
    }

private:
    // Uses Push and not PushOverlay, as does the lumo road below: these two aren't opened as
    // overlays.
    Task<> OnClickButton() override { return Push(MakeRef<MatchModesSceneData>()); }
};
LIST_TYPE(DebugOpenMatchModeController);

class DebugOpenLumoRoad final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenLumoRoad>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenLumoRoad");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override
    {
        // The scene is given the debug service to work on, and is told that it was entered from
        // Home although a debug button opened it.
        return Push(MakeRef<LumoRoadSceneData>(SourceScene::Home, GetService<IDebugLumoRoadService>()));
    }
};
LIST_TYPE(DebugOpenLumoRoad);

class DebugOpenNetworkErrorScene final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenNetworkErrorScene>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenNetworkErrorScene");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override
    {
        // Goes to the scene manager directly because the overlay itself is needed afterwards; the
        // button's own PushOverlay, as used above, is only returned as a task without a result.
        const auto overlay = co_await GetManager<SceneManager>()->PushOverlay(
            MakeRef<NetworkErrorSceneData>(/*canClose=*/true, /*hasContactUs=*/true));
        // Keeps the click's task running until the overlay reports an option, and holds the
        // overlay in a local meanwhile. The option itself isn't used.
        co_await overlay->WaitOption();
    }
};
LIST_TYPE(DebugOpenNetworkErrorScene);

} // namespace

} // namespace Kwex::Valdor
