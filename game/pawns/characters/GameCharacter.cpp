#include "game/pawns/characters/GameCharacter.h"

#include "framework/logging/Log.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"

namespace Kwex::Valdor {

void GameCharacter::Describe(TypeBuilder<GameCharacter>& type)
{
    type.Name("Kwex.Valdor.Controller.GameCharacter");
    type.Base<BaseCharacter>();
}
LIST_TYPE(GameCharacter);

Task<> GameCharacter::LoadSkinAndColor(Ref<PlayerCustom> custom, bool isLocalPlayer)
{
    try {
        co_return co_await BaseCharacter::LoadSkinAndColor(custom, isLocalPlayer);
    } catch (const Error&) {
        Log::E(this, std::current_exception());
    }
    const int first = Catalogue->SkinCollection()->GetByIndexOnlyIfYouDontHaveAnNumber(0)->Number;
    co_await BaseCharacter::LoadSkinAndColor(MakeRef<PlayerCustom>(first, custom->SkinColorId), isLocalPlayer);
}

} // namespace Kwex::Valdor
