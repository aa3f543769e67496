#include "game/pawns/characters/SocketsController.h"

#include "engine/assets/Templates.h"
#include "game/pawns/characters/AnimationFsmSync.h"
#include "game/pawns/characters/SkinColorSocket.h"

namespace Kwex::Valdor {

void SocketsController::Describe(TypeBuilder<SocketsController>& type)
{
    type.Name("Kwex.Valdor.Controller.SocketsController");
    type.Base<Component>();
    type.Required("Animator", &SocketsController::Animator);
    type.Required("GameModesAnimatorDefinition", &SocketsController::GameModesAnimatorDefinition);
    type.Required("Sockets", &SocketsController::Sockets);
    type.Member("SkinColorSocket", &SocketsController::SkinColorSocket);
}
LIST_TYPE(SocketsController);

void SocketsController::DropAndDestroy()
{
    for (const ObjectRef<SceneObject>& item : Drop())
        item->Destroy();
}

void SocketsController::DropAndDestroyFlag()
{
    for (const ObjectRef<SceneObject>& item : Sockets.MainHand.DropFlag())
        item->Destroy();
}

void SocketsController::SetSkinColor(Colour colour)
{
    if (SkinColorSocket)
        SkinColorSocket->SetSkinColor(colour);
}

void SocketsController::SetAnimatorOverride(AnimationMode animationMode)
{
    const AnimatorOverrides& sets = GameModesAnimatorDefinition->AnimatorOverrides;
    Animator->Machine = sets.GetFromGameMode(animationMode);
    if (PropsHolder)
        PropsHolder->Destroy();
    if (animationMode != AnimationMode::Ui || sets.PropsUi.IsEmpty())
        return;
    PropsHolder = Instantiate(sets.PropsUi, &Owner());
    PropsHolder->Find<AnimationFsmSync>()->SetGuideAnimator(Animator);
}

} // namespace Kwex::Valdor
