#pragma once

namespace Kwex::Valdor {

enum class DeathType { Fall, Shocked, Piston, PlayerCaptured };

} // namespace Kwex::Valdor
