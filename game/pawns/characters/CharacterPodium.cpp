#include "game/pawns/characters/CharacterPodium.h"

#include "engine/tasks/Tasks.h"
#include "game/pawns/characters/SocketsController.h"
#include "game/pawns/looks/ShadowBlob.h"

namespace Kwex::Valdor {

void CharacterPodium::Describe(TypeBuilder<CharacterPodium>& type)
{
    type.Name("Kwex.Valdor.Controller.CharacterPodium");
    type.Base<BaseCharacterUI>();
}
LIST_TYPE(CharacterPodium);

void CharacterPodium::OnCreated()
{
    Shadow = Owner().Find<ShadowBlob>();
    Shadow->Hide(true);
}

Task<> CharacterPodium::LoadSkin(Ref<PlayerCustom> custom)
{
    return PawnLoaded() ? CompletedTask() : LoadSkinAndColor(custom);
}

void CharacterPodium::OnModelShown()
{
    BaseCharacterUI::OnModelShown();
    Shadow->Hide(false);
    Shadow->SetTracerOrigin(SocketsController->Sockets.Body.SocketTransform);
}

} // namespace Kwex::Valdor
