#pragma once
#include "engine/base/Maths.h"
#include "game/pawns/movement/DeathType.h"

namespace Kwex::Valdor {

class IOrbisSyncSystem;

/// The section of a round that has none.
inline constexpr int NoSection = -1;

/// Reports the local player's, at the server's present time.
void ReportKnockout(const IOrbisSyncSystem& round, int section, Vector3 place, DeathType cause);

} // namespace Kwex::Valdor
