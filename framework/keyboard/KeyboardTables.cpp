/*
 * Binds the fields of the keyboard asset to the names they have in its data, for the choices by
 * language as well as for the tables those choices name.
 */
#include "framework/keyboard/KeyboardTables.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Tamber {

void KeyboardTables::Choice::Describe(TypeBuilder<Choice>& type)
{
    type.Name("Kwex.Tamber.Keyboard.KeyboardTables.Choice");
    type.Required("Language", &Choice::Language);
    // Not Required, unlike its neighbours: an empty country fits them all.
    type.Member("Country", &Choice::Country);
    type.Required("Letters", &Choice::Letters);
    type.Required("Symbols", &Choice::Symbols);
}

void KeyboardTables::Describe(TypeBuilder<KeyboardTables>& type)
{
    type.Name("Kwex.Tamber.Keyboard.KeyboardTables");
    type.Required("Languages", &KeyboardTables::Languages);
    type.Required("Tables", &KeyboardTables::Tables);
}

} // namespace Kwex::Tamber
