#include "backend/match/rules/GameList.h"

#include "backend/match/rules/RaceRules.h"
#include "backend/match/rules/ScoreRules.h"
#include "backend/match/rules/SurvivalRules.h"
#include "backend/match/rules/flags/TeamFlagRules.h"
#include "backend/match/rules/flags/TimedFlagRules.h"
#include "backend/match/rules/puzzles/FlagTrailRules.h"
#include "backend/match/rules/puzzles/LetterFloorRules.h"
#include "backend/match/rules/puzzles/TriviaDoorsRules.h"
#include "backend/match/rules/puzzles/TruthCannonRules.h"
#include "backend/match/rules/survival/LastSecondRules.h"
#include "backend/match/rules/survival/MemoryDoorRules.h"
#include "backend/match/rules/survival/RisingPlatformRules.h"
#include "backend/match/rules/turns/CoinRules.h"
#include "backend/match/rules/turns/TagRules.h"

namespace Kwex::Backend {

namespace {

struct OwnRules {
    std::string_view Game;
    RulesMaker Make;
};

constexpr OwnRules GamesWithOwnRules[] = {
    {"MemoryDash", MakeRulesOf<MemoryDoorRules>},
    {"MovingWallsRemake", MakeRulesOf<SnakeRules>},
    {"SewerSurvival", MakeRulesOf<RisingPlatformRules>},
    {"TriviaRun", MakeRulesOf<TriviaDoorsRules>},
    {"TriviaRun2", MakeRulesOf<TriviaDoorsRules>},
    {"TruthCannon", MakeRulesOf<TruthCannonRules>},
    {"CampingRunTrivia", MakeRulesOf<FlagTrailRules>},
    {"JokenPega", MakeRulesOf<TagRules>},
    {"SplitUp", MakeRulesOf<CoinRules>},
    {"WordLanesFall", MakeRulesOf<LetterFloorRules>},
    {"WordLanesFallNight", MakeRulesOf<LetterFloorRules>},
    {"CaptureTheFlagRemake", MakeRulesOf<TeamFlagRules>},
    {"SnagTheFlagSub", MakeRulesOf<TimedFlagRules>},
};

} // namespace

RulesMaker RulesFor(const MiniGame& game)
{
    if (const OwnRules* const own = FindBy(GamesWithOwnRules, &OwnRules::Game, game.Name))
        return own->Make;
    switch (game.Kind) {
    case GameKind::Race:
        return MakeRulesOf<RaceRules>;
    case GameKind::Survival:
        return MakeRulesOf<SurvivalRules>;
    case GameKind::Score:
        return MakeRulesOf<ScoreRules>;
    case GameKind::Teams:
        break;
    }
    return MakeRulesOf<Rules>;
}

} // namespace Kwex::Backend
