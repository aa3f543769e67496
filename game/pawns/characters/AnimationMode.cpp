#include "game/pawns/characters/AnimationMode.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<AnimationMode>& type)
{
    type.Name("Kwex.Valdor.Controller.AnimationMode");
    type.Value("Ui", AnimationMode::Ui);
    type.Value("Gameplay", AnimationMode::Gameplay);
}

} // namespace Kwex::Valdor
