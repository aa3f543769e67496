#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/match/SessionType.h"

namespace Kwex::Valdor {

struct MatchRouletteSceneData final : ISceneData {
    explicit MatchRouletteSceneData(Valdor::SessionType sessionType) : SessionType(sessionType) {}
    std::string SceneName() const override { return "MatchRoulette"; }

    const Valdor::SessionType SessionType; // the one that was drawn
};

} // namespace Kwex::Valdor
