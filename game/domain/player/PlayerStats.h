#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

class GameRecords;

/// Counters of a lifetime.
class PlayerStats : public Shared {
public:
    int TotalMatches = 0;
    int TotalWins = 0;
    int TotalDaysPlayed = 0;
    int TotalRounds = 0;
    int TotalFinalRounds = 0;
    int BronzeMedals = 0;
    int SilverMedals = 0;
    int GoldMedals = 0;
    Ref<Valdor::GameRecords> GameRecords; // absent where a push carried none
};

} // namespace Kwex::Valdor
