#include "game/pawns/characters/AnimationMode.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<AnimationMode>& type)
{
    type.Name("Kwex.Valdor.Controller.AnimationMode");
    type.Value<AnimationMode::Ui>();
    type.Value<AnimationMode::Gameplay>();
}

} // namespace Kwex::Valdor
