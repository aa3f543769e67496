#pragma once
#include "game/Valdor.h"

namespace Kwex::Valdor {

class BaseCharacter;
class PlayerCustom;

/// For a show that goes on without a figure whose look can't be had: logs that, and gives false.
Task<bool> TryLoadLook(ObjectRef<BaseCharacter> character, Ref<PlayerCustom> look, bool isLocalPlayer = false);

} // namespace Kwex::Valdor
