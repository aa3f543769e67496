#include "backend/match/rules/GameList.h"

#include "backend/match/rules/RaceRules.h"
#include "backend/match/rules/ScoreRules.h"
#include "backend/match/rules/SurvivalRules.h"
#include "backend/match/rules/flags/TeamFlagRules.h"
#include "backend/match/rules/flags/TimedFlagRules.h"
#include "backend/match/rules/puzzles/LetterFloorRules.h"

namespace Kwex::Backend {

namespace {

struct RegisteredGame {
    std::string_view Name;
    RulesMaker Make;
};

// Register a game only when the client can show it.
constexpr RegisteredGame RegisteredGames[] = {
    {"CampingRun", MakeRulesOf<RaceRules>},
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
