/*
 * Opens a debug scene in which a tester can ask the social service for a new server auth code. The
 * button at the end pushes the scene data, whose name picks the scene to load. Once loaded, the
 * scene wires its buttons, and a request then runs as a task of its own that writes its outcome to
 * the status label.
 */
#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/debug/DebugButton.h"
#include "game/services/social/ISocialService.h"
#include "game/widgets/BaseValdorScene.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

// Carries nothing but the scene's name, as the scene needs no parameters.
struct SocialDebugSceneData final : ISceneData {
    std::string SceneName() const override { return "SocialDebug"; }
};

class SocialDebugScene final : public BaseValdorScene {
public:
    static void Describe(TypeBuilder<SocialDebugScene>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.SocialDebugScene");
        type.Base<BaseValdorScene>();
        type.Required("CloseButton", &SocialDebugScene::CloseButton);
        type.Required("NewServerAuthCodeButton", &SocialDebugScene::NewServerAuthCodeButton);
        type.Required("AuthCodeStatus", &SocialDebugScene::AuthCodeStatus);
    }

private:
    Task<> DidLoad() override
    {
        CloseButton->SetClick([this] { OnBackClick(); });
        // A click handler can't wait for a task, so the request is let go and runs on by itself.
        // Nothing here stops a second click from starting another one.
        NewServerAuthCodeButton->SetClick([this] { OnNewServerAuthCode().Forget(); });
        // The wiring is done at once, so a finished task is returned instead of making this a
        // coroutine.
        return CompletedTask();
    }

    void OnBackClick() override { GetManager<SceneManager>()->Pop(); }

    /// The code opens the account, so only its length is told.
    Task<> OnNewServerAuthCode()
    {
        const std::string code = co_await GetService<ISocialService>()->GetNewServerAuthCode();
        // Tested after the wait, as the scene can be closed while the request is under way. An
        // empty code counts as none received; one of 70 characters gives "A code of 70 characters
        // was received."
        if (AuthCodeStatus)
            AuthCodeStatus->SetText(
                code.empty() ? "No code was received." : fmt::format("A code of {} characters was received.", code.size()));
    }

    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> NewServerAuthCodeButton;
    ObjectRef<TextController> AuthCodeStatus;
};
LIST_TYPE(SocialDebugScene);

class DebugOpenSocialDebug final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenSocialDebug>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.DebugOpenSocialDebug");
        type.Base<DebugButton>();
    }

private:
    // Passes on the task that Push returns, so whoever waits for the click waits for Push itself.
    Task<> OnClickButton() override { return Push(MakeRef<SocialDebugSceneData>()); }
};
LIST_TYPE(DebugOpenSocialDebug);

} // namespace

} // namespace Kwex::Valdor
