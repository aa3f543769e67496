#pragma once
#include "backend/match/rules/flags/FlagRules.h"

namespace Kwex::Backend {

/// The team that closes all its categories first wins.
class TeamFlagRules final : public FlagRules {
public:
    static constexpr int WinningScore = 8;

    explicit TeamFlagRules(Backend::Round& round);

    void WriteRound(EntityWriter& out, const RoundPlayer& receiver) const override;
    /// They give up about every other word: the round must leave a person time for three or four.
    double DumbnessOf(const RoundPlayer& bot) const override { return (1 + bot.Who.Dumbness) / 2; }

private:
    bool IsDecided(TimeSpan playTime) const override;
    std::optional<int> BreakTie() const override;
    void OnBotScored(Side& side) override;
};

} // namespace Kwex::Backend
