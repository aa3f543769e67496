/*
 * Registers the keyboard's component types in one call, the sample ones included. Add takes them
 * as template arguments, so each type's header is included here.
 */
#include "framework/keyboard/KeyboardTypes.h"

#include "engine/base/TypeRegistry.h"
#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardCursor.h"
#include "framework/keyboard/sample/SampleInputController.h"
#include "framework/keyboard/sample/SampleKeycapController.h"

namespace Kwex::Tamber {

void AddKeyboardTypes(TypeRegistry& types)
{
    types.Add<KeyboardController, KeyboardCursor, SampleInputController, SampleKeycapController>();
}

} // namespace Kwex::Tamber
