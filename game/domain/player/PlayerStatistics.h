/*
 * Keeps three counters that grow by one a call; the increments change the object in memory and
 * leave storing it to the caller.
 */
#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// What analytics counts on this device.
class PlayerStatistics : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<PlayerStatistics>& type);

    void IncrementGameplays() { Gameplays++; }
    void IncrementRounds() { Rounds++; }
    void IncrementPindoCorrectAnswers() { PindoCorrectAnswers++; }

    int Gameplays = 0;
    int Rounds = 0;
    int PindoCorrectAnswers = 0;
};

} // namespace Kwex::Valdor
