#include "game/modes/memorydoors/DoorType.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<DoorType>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.DoorType");
    type.Value("Lollipop", DoorType::Lollipop);
    type.Value("Donut", DoorType::Donut);
    type.Value("CandyCane", DoorType::CandyCane);
    type.Value("IceCream", DoorType::IceCream);
}

} // namespace Kwex::Valdor
