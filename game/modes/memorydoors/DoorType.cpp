/*
 * Registers the sweets of the doors with the type system, under a fixed type name and with one
 * value for each enumerator.
 */
#include "game/modes/memorydoors/DoorType.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<DoorType>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.DoorType");
    type.Value<DoorType::Lollipop>();
    type.Value<DoorType::Donut>();
    type.Value<DoorType::CandyCane>();
    type.Value<DoorType::IceCream>();
}

} // namespace Kwex::Valdor
