#pragma once
#include "engine/assets/AssetRef.h"
#include "framework/scenes/SceneData.h"
#include "game/widgets/BaseValdorScene.h"

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class KinomatorSequencer;
}

namespace Kwex::Valdor {

class ButtonController;
class MatchmakingCounterController;
class TextController;

struct MatchmakingSceneData final : ISceneData {
    std::string SceneName() const override { return "Matchmaking"; }
};

/// The wait for other players. It never leaves by itself: also after Cancel, the match flow takes it away.
class MatchmakingScene final : public BaseValdorSceneOf<MatchmakingSceneData> {
public:
    static void Describe(TypeBuilder<MatchmakingScene>& type);

    void OnBackClick() override;

private:
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> ValdorWillDisappear() override;
    void CancelMatchmaking();

    ObjectRef<TextController> MatchModeTitle;
    ObjectRef<ButtonController> CancelButton;
    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;
    ObjectRef<MatchmakingCounterController> CounterController;
    AssetRef<AudioClip> SfxMatchFound;
    bool CancelledMatchmaking = false;
};

} // namespace Kwex::Valdor
