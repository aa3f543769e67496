#pragma once
#include "engine/base/Ref.h"
#include "game/modes/snakes/MvwSteps.h"

namespace Kwex::Valdor {

/// The chain of steps. A turn: wait, tortoises up, one to three times feint and strike, tortoises down.
class MvwTurnManager {
public:
    MvwTurnManager(std::uint8_t serverSeed, TimeSpan introLength) : ServerSeed(serverSeed), IntroLength(introLength) {}

    /// Adds every step that has begun by then.
    void CalculateTurnAndStep(TimeSpan timeSinceStart);

    /// Null before the first.
    Ref<BaseMvwStep> CurrentStep() const { return Steps.empty() ? nullptr : Steps.back(); }
    int MaxLoopCount() const { return Number >= 4 ? 3 : Number >= 2 ? 2 : 1; }
    std::string ToString() const;

    std::vector<Ref<BaseMvwStep>> Steps;
    int Number = 0; ///< of the turn

private:
    Ref<BaseMvwStep> SuccessorOf(const Ref<BaseMvwStep>& last);

    std::uint8_t ServerSeed;
    TimeSpan IntroLength;
    MvwGrid Grid; // of this turn
};

} // namespace Kwex::Valdor
