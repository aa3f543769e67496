#include "game/pawns/bots/NPCPath.h"

#include "engine/base/Lists.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/bots/RunnerNPCController.h"

namespace Kwex::Valdor {

void NPCPath::Describe(TypeBuilder<NPCPath>& type)
{
    type.Name("Kwex.Valdor.NPCPath");
    type.Base<Component>();
    type.Member("IntervalBetweenWayPoints", &NPCPath::IntervalBetweenWayPoints);
}
LIST_TYPE(NPCPath);

std::vector<Vector3> NPCPath::GetWayPoints() const
{
    return Select(Owner().Children(), [](const ObjectRef<SceneObject>& point) { return point->Position(); });
}

void NPCJumpTrigger::Describe(TypeBuilder<NPCJumpTrigger>& type)
{
    type.Name("Kwex.Valdor.NPCJumpTrigger");
    type.Base<Component>();
}
LIST_TYPE(NPCJumpTrigger);

void NPCJumpTrigger::OnTriggerEnter(const Touch& touch)
{
    if (const auto runner = PlayerPart<RunnerNPCController>(touch))
        runner->JumpPress();
}

} // namespace Kwex::Valdor
