#pragma once
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/pawns/bots/IDynamicAnswer.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

class FlagConfig;
class PawnController;

/// A gate. It boosts or stuns the local player once a fork, and a bot each time that it comes through: so its trigger is a slab
/// that lies behind a step down, in which a pawn that is thrown back stays.
class CtvTriviaFlagController final : public IDynamicAnswer {
public:
    static void Describe(TypeBuilder<CtvTriviaFlagController>& type);

    void Init(bool isCorrect, Ref<FlagConfig> config);
    void DisableTrivia();

    bool IsCorrectAnswer() const override { return IsCorrectFlag; }
    /// Before the gate, where a bot lines up.
    Vector3 GetPosition() const override;
    std::string GetIsoCode() const;

    Event<CtvTriviaFlagController&, PawnController&> OnPlayerEnter;

private:
    void OnTriggerEnter(const Touch& touch) override;
    void BoostOrStun(PawnController& pawn) const;

    float SpeedBoostDuration = 0;
    float FailureStunTime = 0;
    float PushForce = 0;
    ObjectRef<Animator> AnimatorGate;

    Ref<FlagConfig> Config;
    bool IsCorrectFlag = false;
    bool TakesAnswer = false; // of the local player
};

} // namespace Kwex::Valdor
