#pragma once
#include "engine/objects/Routine.h"
#include "framework/Tamber.h"

namespace Orbis {
class SceneObject;
}

/// The engine's frame waits as tasks that belong to the application: when its host object goes, as in a reset, those under
/// way end as cancelled. Without a host they belong to nobody. For the main thread.
namespace Kwex::Tamber::ZTask {

/// Destroys the former host, if that is still there.
void Init(SceneObject& host);

Task<> Wait(TimeSpan gameTime);
Task<> WaitRealtime(TimeSpan realTime);
Task<> NextFrameAsync();
Task<> FixedUpdateAsync();
Task<> EndOfFrameAsync();
Task<> WaitCoroutine(Routine routine);
Task<> WaitCoroutine(RoutineWait wait);

} // namespace Kwex::Tamber::ZTask
