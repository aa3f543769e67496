#pragma once
#include "backend/match/rules/flags/FlagRules.h"

namespace Kwex::Backend {

/// The most words in the time win. The last minute of the round's limit is kept for a tie, which the next point ends.
/// A bot's point closes no category: the client clears its marks only when its answer screen closes, so categories must open
/// again on a person's own answer.
class TimedFlagRules final : public FlagRules {
public:
    explicit TimedFlagRules(Backend::Round& round);

    void Open() override;
    void WriteRound(EntityWriter& out, const RoundPlayer& receiver) const override;

private:
    bool IsDecided(TimeSpan playTime) const override;
    std::optional<int> BreakTie() const override { return std::nullopt; }
    void OnAnswered(Side& side, const std::string& word) override;
    TimeSpan RegularTime() const;
    void Tick(TimeSpan playTime) override;

    bool IsGolden = false;
};

} // namespace Kwex::Backend
