/*
 * Lets a scene file give an amount as a bare integer, where 0 and up pass and -1 is refused with a
 * message saying what was expected.
 */
#include "game/debug/launchers/MockAmount.h"

#include "engine/base/Authored.h"
#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void MockAmount::Describe(TypeBuilder<MockAmount>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.MockAmount");
    type.ShortForm([](const Authored& text) {
        if (text.Integer() < 0)
            text.Fail("an amount of 0 or more");
        return MockAmount{text.Integer()};
    });
    type.Member("Value", &MockAmount::Value);
}

} // namespace Kwex::Valdor
