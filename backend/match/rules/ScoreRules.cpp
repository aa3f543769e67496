#include "backend/match/rules/ScoreRules.h"

namespace Kwex::Backend {

void ScoreRules::Tick(TimeSpan)
{
    if (Round.CountRunning() == 0)
        Round.Finish();
}

// The client takes the position in the list for the rank, and fails on a player who isn't in it.
void ScoreRules::WriteRound(EntityWriter& out, const RoundPlayer&) const
{
    const std::vector<RoundPlayer*> ranking = Ranking();
    FieldWriter& fields = out.Add(ComponentCode::GamePlayerScore);
    fields.WriteCount(ranking.size());
    for (const RoundPlayer* const player : ranking)
        fields.WriteByte(player->Index);
    fields.WriteCount(ranking.size());
    for (const RoundPlayer* const player : ranking)
        fields.WriteUShort(static_cast<std::uint16_t>(std::clamp(player->Points, 0, 0xFFFF)));
}

} // namespace Kwex::Backend
