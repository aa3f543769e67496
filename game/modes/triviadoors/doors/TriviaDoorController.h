#pragma once
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/modes/triviadoors/doors/GivenAnswer.h"
#include "game/pawns/bots/IDynamicAnswer.h"

namespace Orbis {
class WorldLabel;
}

namespace Kwex::Valdor {

class PawnController;
class Vfx;
enum class VfxType;

/// One answer of a question. Who runs into it is carried on to the next island, or back.
class TriviaDoorController final : public IDynamicAnswer {
public:
    static void Describe(TypeBuilder<TriviaDoorController>& type);

    void Init(int triviaIndex, bool isCorrect, std::string triviaHint, std::string answer, std::string doorLabel, int doorIndex);

    bool IsCorrectAnswer() const override { return Answer.IsCorrect; }
    Vector3 GetPosition() const override;

    Event<const GivenAnswer&> OnAnswered;

private:
    void OnTriggerEnter(const Touch& touch) override;
    void Teleport(PawnController& pawn);
    void Report(const PawnController& pawn);
    Routine Transition(ObjectRef<PawnController> pawn);
    VfxType TeleportEffect() const;

    float TeleportationDuration = 1; // whole seconds, as a pawn's physics is off for those only
    ObjectRef<Vfx> VfxTeleportIn;
    ObjectRef<SceneObject> PointTeleportCorrect;
    ObjectRef<SceneObject> PointTeleportWrong;
    Vector3 TeleportVariance{0}; // how far from the point, to either side
    ObjectRef<WorldLabel> DoorLabel;

    GivenAnswer Answer; // all but who gives it
};

} // namespace Kwex::Valdor
