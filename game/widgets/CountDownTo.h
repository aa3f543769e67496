#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/DateTimeProvider.h"

namespace Kwex::Valdor {

class TextController;

/// Shows the time that is left, anew whenever its second changes. Ends at that moment, with zero.
Routine CountDownTo(DateTime end, ObjectRef<TextController> text);

} // namespace Kwex::Valdor
