#include "game/pawns/characters/BaseCharacterUI.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

static constexpr float DelayResetRotation = 3;
static constexpr float ReturnSeconds = 1;

void BaseCharacterUI::Describe(TypeBuilder<BaseCharacterUI>& type)
{
    type.Name("Kwex.Valdor.Controller.BaseCharacterUI");
    type.Base<BaseCharacter>();
    type.Required("ActorParent", &BaseCharacterUI::ActorParent);
    type.Member("StartRotation", &BaseCharacterUI::StartRotation);
}

void BaseCharacterUI::OnCreated()
{
    StartRotation = ActorParent->LocalAngles();
    ResetActorParentRotation();
}

void BaseCharacterUI::OnModelShown()
{
    Pawn->SetParent(&*ActorParent);
    Pawn->SetLocalPosition(Vector3(0));
    Pawn->SetLocalRotation(NoRotation);
    Pawn->SetLocalScale(Vector3(1));
    ResetActorParentRotation();
}

void BaseCharacterUI::ResetActorParentRotation()
{
    Returning.Kill();
    ActorParent->SetLocalAngles(StartRotation);
    OnResetRotation();
}

void BaseCharacterUI::Rotate(float degrees)
{
    Returning.Kill();
    ActorParent->SetLocalAngles({StartRotation.x, ActorParent->LocalAngles().y + degrees, StartRotation.z});
    Returning = TweenLocalRotation(*ActorParent, FromAngles(StartRotation), ReturnSeconds).SetDelay(DelayResetRotation);
}

} // namespace Kwex::Valdor
