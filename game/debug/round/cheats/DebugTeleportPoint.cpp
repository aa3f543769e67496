#include "game/debug/round/cheats/DebugTeleportPoint.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Random.h"
#include "game/debug/round/DebugPawns.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void DebugTeleportPoint::Describe(TypeBuilder<DebugTeleportPoint>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugTeleportPoint");
    type.Base<Component>();
    type.Member("Key", &DebugTeleportPoint::Key);
}
LIST_TYPE(DebugTeleportPoint);

ObjectRef<DebugTeleportPoint> DebugTeleportPoint::WithKey(int key)
{
    for (const ObjectRef<DebugTeleportPoint>& point : Scenes::Current().FindAll<DebugTeleportPoint>())
        if (point->Key == key)
            return point;
    return {};
}

void DebugTeleportPoint::Teleport(PossessorMode possessor) const
{
    constexpr float Spread = 3;
    Vector2 offset{0};
    for (const ObjectRef<PawnController>& pawn : DebugPawns::DrivenBy(possessor)) {
        DebugPawns::Move(*pawn, Owner().Position() + Vector3(offset.x, 0, offset.y));
        offset = Spread * Random::InUnitCircle();
    }
}

} // namespace Kwex::Valdor
