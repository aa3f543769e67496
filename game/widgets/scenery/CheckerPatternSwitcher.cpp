/*
 * Chooses once at start between two objects, by whether the owner's whole-number x and z add up to
 * an even sum. A tile that moves later keeps its look until ApplyPattern runs again.
 */
#include "game/widgets/scenery/CheckerPatternSwitcher.h"

#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void CheckerPatternSwitcher::Describe(TypeBuilder<CheckerPatternSwitcher>& type)
{
    type.Name("Kwex.Valdor.Vfx.CheckerPatternSwitcher");
    type.Base<Component>();
    type.Required("OddObject", &CheckerPatternSwitcher::OddObject);
    type.Required("EvenObject", &CheckerPatternSwitcher::EvenObject);
    type.Method("ApplyPattern", &CheckerPatternSwitcher::ApplyPattern);
}
LIST_TYPE(CheckerPatternSwitcher);

void CheckerPatternSwitcher::ApplyPattern()
{
    const Vector3 place = Owner().Position();
    // At (2, 3) the sum 5 is odd, so EvenObject shows. At (-1, 0) the remainder is -1, which isn't
    // 0 either, so negative places alternate too.
    const bool isLikeOrigin = (int(place.x) + int(place.z)) % 2 == 0;
    OddObject->SetActive(isLikeOrigin);
    EvenObject->SetActive(!isLikeOrigin);
}

} // namespace Kwex::Valdor
