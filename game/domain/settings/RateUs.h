#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

class PlayerMatchResult;
class PlayerStats;
struct RateUsConfig;

/// How it went with asking the player to rate the game, kept on the device.
class RateUs : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<RateUs>& type);

    RateUs();

    /// At most twice, never after an answer, and only after a match in which the player got past the first round.
    bool ShouldShow(const RateUsConfig& config, const PlayerStats& stats, const PlayerMatchResult& match) const;
    void OnShow(const PlayerStats& stats);
    void OnAcceptedOrDeniedToRate() { AcceptedOrDeniedToRate = true; }

    bool AcceptedOrDeniedToRate = false;
    int TimesShowed = 0;
    int MatchesCompletedOnLastShow = 0;
};

} // namespace Kwex::Valdor
