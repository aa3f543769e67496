#pragma once
#include "game/Valdor.h"
#include "game/pawns/bots/IDynamicAnswer.h"

namespace Orbis {
class Animator;
class BoxCollider;
class VirtualCamera;
} // namespace Orbis

namespace Kwex::Valdor {

class PawnController;
class Vfx;

enum class CannonAnswer { True, False };
void Describe(TypeBuilder<CannonAnswer>& type);

/// Its trigger is the mat before it. It tells its set of every pawn that steps on that, other clients' too.
class TrcTriviaCannon final : public IDynamicAnswer {
public:
    using Callback = std::function<void(TrcTriviaCannon&, PawnController&)>;

    static void Describe(TypeBuilder<TrcTriviaCannon>& type);

    void Init(Callback onPlayerEnter, bool isCorrectCannon);

    bool IsCorrectAnswer() const override { return IsCorrectCannon; }
    Vector3 GetPosition() const override;

    /// Anywhere in the landing box, at the height of its object. The box's turn and scale don't count.
    Vector3 GetPlayerTeleportPosition(bool gotRight) const;
    void Shoot();
    void ShootWrong();

    CannonAnswer Answer = CannonAnswer::True;
    ObjectRef<SceneObject> FirePoint;
    ObjectRef<VirtualCamera> CameraShot;

private:
    void OnTriggerEnter(const Touch& touch) override;

    ObjectRef<BoxCollider> CorrectLandingTarget;
    ObjectRef<BoxCollider> WrongLandingTarget;
    ObjectRef<Vfx> VfxShot;
    ObjectRef<Vfx> VfxShotWrong;
    ObjectRef<Orbis::Animator> Animator;

    Callback PlayerEnter;
    bool IsCorrectCannon = false;
};

} // namespace Kwex::Valdor
