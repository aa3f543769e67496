/*
 * Keeps a local time that advances by physics steps and is corrected by the server's reports. On
 * creation it hands itself to the synchronizables it finds in the scene.
 */
#include "game/match/clock/TimeSynchronizerManager.h"

#include "engine/assets/Scenes.h"
#include "engine/host/Engine.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Kwex::Valdor {

void TimeSynchronizerManager::Describe(TypeBuilder<TimeSynchronizerManager>& type)
{
    type.Name("Kwex.Valdor.TimeSynchronizerManager");
    type.Base<Component>();
    type.Base<ITimeProvider>();
    type.Member("AsyncTolerance", &TimeSynchronizerManager::AsyncTolerance);
}
LIST_TYPE(TimeSynchronizerManager);

void TimeSynchronizerManager::UpdateServerTime(double time)
{
    // In seconds; a report closer than this to the last one counts as a repeat.
    constexpr double LeastNews = 0.001;
    if (std::abs(time - ServerTime) >= LeastNews)
        ForceUpdateServerTime(time);
}

void TimeSynchronizerManager::ForceUpdateServerTime(double time)
{
    ServerTime = time;
    // With a tolerance of 0.1, a local 10.05 against a server's 10 runs on, while 10.2 is set back
    // to 10.
    if (std::abs(LocalFixedTime - ServerTime) > AsyncTolerance)
        LocalFixedTime = ServerTime;
}

void TimeSynchronizerManager::OnCreated()
{
    for (const ObjectRef<BaseTimeSynchronizable>& timed : Scenes::Current().FindAll<BaseTimeSynchronizable>())
        timed->SetTimeProvider(ObjectRef<TimeSynchronizerManager>(this));
}

void TimeSynchronizerManager::OnStep()
{
    LocalFixedTime += Engine::Current().PhysicsStep.TotalSeconds();
}

} // namespace Kwex::Valdor
