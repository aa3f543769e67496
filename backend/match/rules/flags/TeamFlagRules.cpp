#include "backend/match/rules/flags/TeamFlagRules.h"

namespace Kwex::Backend {

/// Flags are scarce, or bots would finish before a person has typed three words.
static constexpr TimeSpan SlowRefill = TimeSpan::FromSeconds(18);

TeamFlagRules::TeamFlagRules(Backend::Round& round) : FlagRules(round, WinningScore, SlowRefill) {}

bool TeamFlagRules::IsDecided(TimeSpan) const
{
    return std::max(Sides[0].Score, Sides[1].Score) >= WinningScore;
}

std::optional<int> TeamFlagRules::BreakTie() const
{
    return Sides[0].ScoredAs == Sides[1].ScoredAs ? std::nullopt : std::optional<int>(Sides[1].ScoredAs < Sides[0].ScoredAs);
}

// The hardest, so that people keep the easy ones.
void TeamFlagRules::OnBotScored(Side& side)
{
    const auto last = std::find(side.IsOpen.rbegin(), side.IsOpen.rend(), 1);
    if (last != side.IsOpen.rend())
        *last = 0;
}

void TeamFlagRules::WriteRound(EntityWriter& out, const RoundPlayer& receiver) const
{
    FlagRules::WriteRound(out, receiver);
    out.Add(ComponentCode::GameWinningScore).WriteByte(WinningScore);
}

} // namespace Kwex::Backend
