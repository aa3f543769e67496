#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/match/RoundResult.h"

namespace Kwex::Valdor {

struct MatchPodiumSceneData final : ISceneData {
    explicit MatchPodiumSceneData(Ref<Valdor::RoundResult> roundResult) : RoundResult(std::move(roundResult)) {}
    std::string SceneName() const override { return "MatchPodium"; }

    const Ref<Valdor::RoundResult> RoundResult;
};

} // namespace Kwex::Valdor
