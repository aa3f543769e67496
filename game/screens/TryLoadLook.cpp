/*
 * Waits for a character's skin and colour, logging a standard exception instead of passing it on.
 */
#include "game/screens/TryLoadLook.h"

#include "framework/logging/Log.h"
#include "game/domain/player/PlayerParts.h"
#include "game/pawns/characters/BaseCharacter.h"

namespace Kwex::Valdor {

Task<bool> TryLoadLook(ObjectRef<BaseCharacter> character, Ref<PlayerCustom> look, bool isLocalPlayer)
{
    try {
        co_await character->LoadSkinAndColor(look, isLocalPlayer);
    } catch (const std::exception&) {
        Log::E(std::current_exception());
    }
    // The character may be gone after the wait, so its reference is tested first.
    co_return character && character->PawnLoaded();
}

} // namespace Kwex::Valdor
