#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/ObjectRef.h"
#include "game/Valdor.h"
#include "game/pawns/PossessorMode.h"

#include <vector>

namespace Kwex::Valdor {

class PawnController;

namespace DebugPawns {

/// In the order of the scene.
std::vector<ObjectRef<PawnController>> DrivenBy(PossessorMode possessor);

/// It keeps its heading.
void Move(PawnController& pawn, Vector3 position);

} // namespace DebugPawns
} // namespace Kwex::Valdor
