#include "backend/Server.h"
#include "backend/match/rules/flags/FlagRules.h"
#include "backend/switches/Switch.h"
#include "engine/base/Errors.h"

namespace Kwex::Backend {
namespace {

struct FlagSeat {
    Backend::Round& Round;
    FlagRules& Rules;
    const RoundPlayer& Player;
};

FlagSeat WhoseFlagRound(Turn& turn)
{
    const Player& player = Who(turn);
    RoundPort* const port = turn.Server.Matches.RoundOf(player.Id);
    auto* const rules = port ? dynamic_cast<FlagRules*>(&port->Server.Round.Rules()) : nullptr;
    if (!rules)
        throw Orbis::ArgumentError(fmt::format("{} is in no flag round.", player.Name));
    return {port->Server.Round, *rules, *port->Server.Round.FindPlayer(player.Id)};
}

void NameRightWord(Turn& turn)
{
    const FlagSeat seat = WhoseFlagRound(turn);
    const auto hint = seat.Rules.RightWordFor(seat.Player);
    turn.Answer = hint ? fmt::format("{} {}", hint->Category, hint->Word) : "none";
}

void SetTeamScores(Turn& turn)
{
    const FlagSeat seat = WhoseFlagRound(turn);
    const int blue = turn.Command.Number("the blue team's score");
    seat.Rules.SetScores(blue, turn.Command.Number("the red team's score"));
    seat.Round.Judge();
}

void FreeScores(Turn& turn)
{
    FlagRules& rules = WhoseFlagRound(turn).Rules;
    rules.AreScoresFree = turn.Command.IsDone() || turn.Command.Flag();
}

constexpr Switch SwitchesOfFlags[] = {
    {"flag-word", "WHO", "a category's number and a right word for the letter that the player holds, or none", NameRightWord},
    {"flag-refused", "", "the answers that no word list had",
        [](Turn& turn) { turn.Answer = json::serialize(json::value_from(turn.Server.Matches.RefusedAnswers)); }},
    {"flag-score", "WHO BLUE RED", "set the scores in that player's round", SetTeamScores},
    {"flag-free-score", "WHO [on|off]", "in that player's round, Score counts for any pawn that its sender drives", FreeScores},
};

} // namespace

std::span<const Switch> FlagSwitches()
{
    return SwitchesOfFlags;
}

} // namespace Kwex::Backend
