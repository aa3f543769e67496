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
#include "backend/match/rules/survival/RisingPlatformRules.h"
#include "backend/match/rules/turns/CoinRules.h"
#include "backend/match/rules/turns/TagRules.h"

namespace Kwex::Backend {

namespace {

struct RegisteredGame {
    std::string_view Name;
    RulesMaker Make;
};

// Register a game only when the client can show it.
constexpr RegisteredGame RegisteredGames[] = {
    {"CampingRun", MakeRulesOf<RaceRules>},
    {"MemoryDash", MakeRulesOf<LastSecondRules>},
    {"MovingWallsRemake", MakeRulesOf<SnakeRules>},
    {"SewerSurvival", MakeRulesOf<RisingPlatformRules>},
    {"TriviaRun", MakeRulesOf<TriviaDoorsRules>},
    {"TriviaRun2", MakeRulesOf<TriviaDoorsRules>},
    {"TruthCannon", MakeRulesOf<TruthCannonRules>},
    {"CampingRunTrivia", MakeRulesOf<FlagTrailRules>},
    {"JokenPega", MakeRulesOf<TagRules>},
    {"SplitUp", MakeRulesOf<CoinRules>},
    {"PatternRun", MakeRulesOf<RaceRules>},
    {"PatternRunCamping", MakeRulesOf<RaceRules>},
    {"WordLanesFall", MakeRulesOf<LetterFloorRules>},
    {"WordLanesFallNight", MakeRulesOf<LetterFloorRules>},
    {"CaptureTheFlagRemake", MakeRulesOf<TeamFlagRules>},
    {"SnagTheFlagSub", MakeRulesOf<TimedFlagRules>},
};

} // namespace

bool IsRegistered(const std::string& game)
{
    return FindBy(RegisteredGames, &RegisteredGame::Name, game) != nullptr;
}

RulesMaker RulesFor(const MiniGame& game)
{
    if (const RegisteredGame* const registered = FindBy(RegisteredGames, &RegisteredGame::Name, game.Name))
        return registered->Make;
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
