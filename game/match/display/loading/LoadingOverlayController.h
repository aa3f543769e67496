#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class GameModesConfigManager;
class LoadingGameModeController;
class PartyUpdate;
class ProgressBarController;
class SessionConnectionInfo;
class TextController;

/// Covers the screen while a round loads: on the loading screen, and again in the round's own scene, which takes the bar on.
/// While its object is off, its tasks end at once: a round asks a second time when play begins.
class LoadingOverlayController final : public Component, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<LoadingOverlayController>& type);

    /// The loading screen's share of the bar.
    static constexpr float SceneLoadShare = 0.7f;

    /// Throws for a session of a type that no mode is configured for.
    void Init(float initialProgress, const SessionConnectionInfo& sessionConnectionInfo, const Ref<PartyUpdate>& partyUpdate);

    // The descriptions say at the caller's what is going on; they are not shown.
    void SetProgress(float progress, std::string_view debugProgressDescription = {});
    /// Takes the place of a running animation, whose task then never completes.
    Task<> AnimateProgress(float progress, std::string_view debugProgressDescription = {});

    Task<> AnimateEntrance();
    Task<> WhiteOut();
    Task<> HideOverlay() { return WhiteOut(); }

    void SetDebugProgressDescription(const std::string& description, float progress);
    void RegisterDebugScreenListener();
    void RemoveDebugScreenListener();
    void OnScreenDebugUpdated(bool isEnabled) override;

private:
    ObjectRef<ProgressBarController> ProgressBar;
    ObjectRef<KinomatorBase> KinomatorSequencer;
    ObjectRef<LoadingGameModeController> GameModeController;
    ObjectRef<TextController> DebugProgressDescription;
    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
};

} // namespace Kwex::Valdor
