/*
 * Hands the steps' platform numbers on to the pillars in the scene. OnStarted collects the pillars
 * below the holder and gives each the water; a number in a step is an index into that list, so
 * RisePlatform can only come afterwards.
 */
#include "game/modes/platforms/SwsPlatformManager.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/platforms/SwsBotManager.h"
#include "game/modes/platforms/SwsPlatformController.h"
#include "game/modes/platforms/SwsSteps.h"

namespace Kwex::Valdor {

void SwsPlatformManager::Describe(TypeBuilder<SwsPlatformManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsPlatformManager");
    type.Base<Component>();
    type.Required("PlatformHolder", &SwsPlatformManager::PlatformHolder);
    type.Required("WaterTransform", &SwsPlatformManager::WaterTransform);
    type.Required("BotManager", &SwsPlatformManager::BotManager);
}
LIST_TYPE(SwsPlatformManager);

void SwsPlatformManager::Validate() const
{
    // Searches the holder itself, because PlatformControllers is empty until OnStarted.
    if (std::ssize(PlatformHolder->FindAllBelow<SwsPlatformController>()) < SwsRisingPlatformStep::InitPlatformToRise)
        throw InvalidOperationError("There are fewer platforms than the first batch lifts.");
}

void SwsPlatformManager::OnStarted()
{
    PlatformControllers = PlatformHolder->FindAllBelow<SwsPlatformController>();
    for (const ObjectRef<SwsPlatformController>& platform : PlatformControllers)
        platform->Init(*WaterTransform);
}

void SwsPlatformManager::RisePlatform(const SwsRisingPlatformStep& step, TimeSpan timeSinceStart)
{
    const float progress = step.Progress(timeSinceStart), duration = float(step.Duration.TotalSeconds());
    // A late call gives every pillar of the step the same progress, so they stay level with each
    // other.
    for (const SwsPlatformHeightChange& change : step.Platforms)
        PlatformControllers.at(change.Platform)->RisePlatform(step.WaterHeight, change.TargetHeight, progress, duration);
    // Comes last, so that each lifted pillar already has its new TargetHeight.
    BotManager->OnPlatformRise();
}

} // namespace Kwex::Valdor
