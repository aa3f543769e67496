/*
 * Plays a tile's number in or out. The board reaches for Label and CoinsParent directly to write
 * the count and place the coins, so this code only picks the animation.
 */
#include "game/modes/coins/SupTile.h"

#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void SupTile::Describe(TypeBuilder<SupTile>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupTile");
    type.Base<Component>();
    type.Required("CoinsParent", &SupTile::CoinsParent);
    type.Required("Label", &SupTile::Label);
    type.Required("Kinomator", &SupTile::Kinomator);
}
LIST_TYPE(SupTile);

void SupTile::ToggleNumber(bool active)
{
    Kinomator->PlayAnimation(active ? KinomationPreset::Intro : KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
