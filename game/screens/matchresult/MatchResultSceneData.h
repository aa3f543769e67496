/*
 * Carries the match result and the ranking service into the result scene, and the player's own
 * result out of it.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/services/ranking/RankingService.h"

namespace Kwex::Valdor {

class IRankingService;

struct MatchResultSceneData final : ISceneData {
    MatchResultSceneData(Ref<Valdor::MatchResult> matchResult, Ref<IRankingService> rankingService)
        : MatchResult(std::move(matchResult)), RankingService(std::move(rankingService))
    {
    }
    std::string SceneName() const override { return "MatchResult"; }

    // The reference can't be exchanged after construction, but the match behind it can change: the
    // scene marks watched ads on it.
    const Ref<Valdor::MatchResult> MatchResult;
    const Ref<IRankingService> RankingService;
};

/// What home is handed after a match.
struct MatchResultSceneDataResult final : ISceneDataResult {
    explicit MatchResultSceneDataResult(Ref<Valdor::PlayerMatchResult> playerMatchResult)
        : PlayerMatchResult(std::move(playerMatchResult))
    {
    }

    // Held by reference as well, so the result lives at least as long as this object.
    const Ref<Valdor::PlayerMatchResult> PlayerMatchResult;
};

} // namespace Kwex::Valdor
