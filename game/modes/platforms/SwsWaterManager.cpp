/*
 * Moves the liquid's surface to the height that SwsFlood gives for the time. The height is worked
 * out afresh on each Sync and not added up, so skipped ticks do no harm.
 */
#include "game/modes/platforms/SwsWaterManager.h"

#include "engine/objects/SceneObject.h"
#include "game/pawns/VectorExtensions.h"

namespace Kwex::Valdor {

void SwsWaterController::Describe(TypeBuilder<SwsWaterController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsWaterController");
    type.Base<Component>();
}
LIST_TYPE(SwsWaterController);

void SwsWaterController::UpdateHeight(float height)
{
    Owner().SetPosition(ZeroY(Owner().Position()) + Up * height);
}

void SwsWaterManager::Describe(TypeBuilder<SwsWaterManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsWaterManager");
    type.Base<Component>();
    type.Required("WaterController", &SwsWaterManager::WaterController);
    type.Member("WaterKillOffset", &SwsWaterManager::WaterKillOffset);
}
LIST_TYPE(SwsWaterManager);

void SwsWaterManager::OnCreated()
{
    // The surface's place in the scene is the flood's starting height, and Height is usable before
    // the first Sync.
    Height = Flood.InitialHeight = WaterController->Owner().Position().y;
}

void SwsWaterManager::Sync(TimeSpan timeSinceStart)
{
    Height = WaterHeightForTime(timeSinceStart);
    WaterController->UpdateHeight(Height);
}

} // namespace Kwex::Valdor
