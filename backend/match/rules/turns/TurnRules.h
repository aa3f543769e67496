#pragma once
#include "backend/match/rules/ScoreRules.h"

namespace Kwex::Backend {

/// A score round of five turns, each of the same timed steps. The first step stands still until play begins, and the round ends
/// with the last.
class TurnRules : public ScoreRules {
public:
    static constexpr int Turns = 5;

    void Open() final { BeginStep(); }
    void Tick(TimeSpan playTime) final;

protected:
    TurnRules(Backend::Round& round, std::vector<int> stepSeconds) : ScoreRules(round), StepSeconds(std::move(stepSeconds)) {}

    /// For every step, also one that a long tick passes over: a seed gives the same turns however the clock moves.
    virtual void BeginStep() = 0;

    /// Whether what the player does now belongs to that step.
    bool ActsIn(int step, const RoundPlayer& player) const { return Round.IsOngoing() && Step == step && player.IsRunning(); }

    /// For a step in which nothing more can happen.
    void EndStepWithin(TimeSpan rest) { StepBegan = std::min(StepBegan, Round.PlayTime() + rest - StepLength()); }

    /// The step, what is left of it, and its length.
    void WriteStep(FieldWriter& fields) const;

    // Both count from 1, as on the wire.
    int Turn = 1;
    int Step = 1;

private:
    TimeSpan StepLength() const { return TimeSpan::FromSeconds(StepSeconds.at(Step - 1)); }

    std::vector<int> StepSeconds;
    TimeSpan StepBegan;
};

} // namespace Kwex::Backend
