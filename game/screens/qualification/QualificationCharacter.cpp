/*
 * Lets a character on the stand go through either of two endings. A winner's name is put on the
 * canvas at scale zero and grows when the cheering starts. A loser is drawn in, placed at the
 * machine's exit by Eject, and switched to floating afterwards. SetUpNickname has to come before
 * Celebrate, which assumes the name is already in place.
 */
#include "game/screens/qualification/QualificationCharacter.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Ease.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"
#include "engine/physics/Body.h"
#include "game/domain/match/RoundResult.h"
#include "game/match/display/followers/NicknameDisplayObj.h"
#include "game/match/display/followers/WorldToCanvasSorter.h"
#include "game/match/display/followers/WorldToCanvasTransformer.h"

namespace Kwex::Valdor {

static constexpr float GrowSeconds = 0.25f;
static constexpr float LongestDelayOfCheer = 0.25f;
static constexpr float RoomForName = 165; // between two winners in the last row, upright

void QualificationCharacter::Describe(TypeBuilder<QualificationCharacter>& type)
{
    type.Name("Kwex.Valdor.Controller.QualificationCharacter");
    type.Base<BaseCharacter>();
    type.Required("Body", &QualificationCharacter::Body);
    type.Required("NicknameDisplay", &QualificationCharacter::NicknameDisplay);
    type.Required("WorldToScreenTransformer", &QualificationCharacter::WorldToScreenTransformer);
}
LIST_TYPE(QualificationCharacter);

void QualificationCharacter::SetUpNickname(
    const RoundResultPlayer& player, bool isLocal, Canvas& canvas, WorldToCanvasSorter& sorter)
{
    // The transformer gets its canvas and rectangle first, then goes to the sorter.
    WorldToScreenTransformer->Init(canvas, Rectangle::Require(sorter.Owner()));
    sorter.RegisterW2CTransform(*WorldToScreenTransformer);
    NicknameDisplay->Setup(player.PlayerName, player.Power, isLocal);
    // Scale zero hides the name without deactivating it; Celebrate brings it to one.
    NicknameDisplay->Owner().SetLocalScale(Vector3(0));
}

void QualificationCharacter::Eject(const SceneObject& place)
{
    // From here forces move the body. Both velocities are cleared below, so nothing gathered
    // during the suction is carried out of the exit.
    Body->IsKinematic = false;
    Body->SetPosition(place.Position());
    Body->SetRotation(place.Rotation());
    Body->SetVelocity(Vector3(0));
    Body->SetAngularVelocity(Vector3(0));
    if (!Pawn)
        return;
    // The model alone: a collider must keep its size.
    const Vector3 size = Pawn->LocalScale();
    // The size was read just before, because after this line it would be zero and the tween would
    // have no target to grow to.
    Pawn->SetLocalScale(Vector3(0));
    TweenScale(*Pawn, size, GrowSeconds);
}

void QualificationCharacter::Float()
{
    if (Animator)
        Animator->SetBool("Floating", true);
}

void QualificationCharacter::Celebrate()
{
    NicknameDisplay->FitInto(RoomForName);
    TweenScale(NicknameDisplay->Owner(), Vector3(1), GrowSeconds).SetEase(Ease::OutBack);
    // Each winner waits a random time of up to a quarter of a second, so that they don't all jump
    // in step.
    CallAfter(Random::Range(0.f, LongestDelayOfCheer), [this] { Trigger("Comemora"); });
}

} // namespace Kwex::Valdor
