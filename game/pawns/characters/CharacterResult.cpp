#include "game/pawns/characters/CharacterResult.h"

namespace Kwex::Valdor {

void CharacterResult::Describe(TypeBuilder<CharacterResult>& type)
{
    type.Name("Kwex.Valdor.Controller.CharacterResult");
    type.Base<BaseCharacterUI>();
}
LIST_TYPE(CharacterResult);

} // namespace Kwex::Valdor
