#pragma once

#include "backend/match/rules/Rules.h"

namespace Kwex::Backend {

/// The first at the finish take the places. Stuck bots never hold up a match, and a human never wins by waiting.
class RaceRules : public Rules {
public:
    explicit RaceRules(Backend::Round& round);

    void Tick(TimeSpan playTime) override;
    void Finish() override;
    void OnCommand(RoundPlayer& player, const GameCommand& command) override;
    std::optional<int> ResultOf(const RoundPlayer& player) const override;

private:
    bool AreAllHumansDecided() const;

    TimeSpan EndsAt;
    bool IsFinishing = false;
};

} // namespace Kwex::Backend
