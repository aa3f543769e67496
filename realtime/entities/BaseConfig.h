#pragma once
#include "engine/base/Shared.h"

namespace Kwex::Realtime {

/// Figures that a round's systems and builders share. Data only: what acts on entities is a component or a system.
struct BaseConfig : Orbis::Shared {};

} // namespace Kwex::Realtime
