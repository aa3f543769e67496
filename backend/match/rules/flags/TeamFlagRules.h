#pragma once
#include "backend/match/rules/flags/FlagRules.h"

namespace Kwex::Backend {

/// The team that closes all its categories first wins.
class TeamFlagRules final : public FlagRules {
public:
    static constexpr int WinningScore = 8;

    explicit TeamFlagRules(Backend::Round& round);

    void WriteRound(EntityWriter& out, const RoundPlayer& receiver) const override;

private:
    bool IsDecided(TimeSpan playTime) const override;
    std::optional<int> BreakTie() const override;
    void OnBotScored(Side& side) override;
};

} // namespace Kwex::Backend
