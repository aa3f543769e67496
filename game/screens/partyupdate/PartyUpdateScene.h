#pragma once
#include "framework/scenes/SceneData.h"
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Valdor {

struct PartyUpdateSceneData final : ISceneData {
    std::string SceneName() const override { return "PartyUpdate"; }
};

/// Asks the hub where the party stands, insists until it knows, and tells the match flow.
class PartyUpdateScene final : public BaseValdorSceneOf<PartyUpdateSceneData> {
public:
    static void Describe(TypeBuilder<PartyUpdateScene>& type);

private:
    Task<> DidAppear() override { return WaitPartyUpdate(); }
    Task<> WaitPartyUpdate();
};

} // namespace Kwex::Valdor
