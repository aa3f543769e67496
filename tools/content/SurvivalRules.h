#pragma once
#include "game/Valdor.h"

namespace Orbis {
class ContentChecker;
}

namespace Kwex::Valdor {

/// Holds the tiles, doors, platforms, walls and hint slots of the survival rounds against what their steps count on.
void AddSurvivalRules(ContentChecker& checker);

} // namespace Kwex::Valdor
