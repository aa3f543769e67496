/*
 * Filters skins by rarity through the toggles found below this component. A change of a toggle
 * only runs the callback, and Passes reads the toggles' state at the moment it is asked.
 */
#include "game/screens/customization/looks/SkinRarityFilterController.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"

#include <algorithm>

namespace Kwex::Valdor {

void SkinRarityFilterController::Describe(TypeBuilder<SkinRarityFilterController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Skin.SkinRarityFilterController");
    type.Base<Component>();
}
LIST_TYPE(SkinRarityFilterController);

void SkinRarityFilterController::Init(const std::function<void()>& onFilter)
{
    Toggles = Owner().FindAllBelow<Toggle>();
    for (const ObjectRef<Toggle>& toggle : Toggles)
        toggle->ValueChanged.Subscribe(*this, [onFilter](bool) { onFilter(); });
}

bool SkinRarityFilterController::Passes(CharacterSkinRarity rarity) const
{
    const auto isOn = [](const ObjectRef<Toggle>& toggle) { return toggle->IsOn(); };
    // Without a toggle on, the first test already answers and no child is looked up. Otherwise the
    // child named after the rarity decides, so a rarity passes if its own toggle is on, whatever
    // the others show.
    return std::ranges::none_of(Toggles, isOn) || isOn(Owner().At(NameOf(rarity)).Find<Toggle>());
}

} // namespace Kwex::Valdor
