/*
 * Adds the framework's scene, loading and canvas classes to the registry that the caller hands in,
 * and keeps no state. A new class of these kinds needs its place in one of the two lists.
 */
#include "framework/application/ApplicationTypes.h"

#include "engine/base/TypeRegistry.h"
#include "engine/canvas/Canvas.h"
#include "framework/canvas/KwexCanvasChecker.h"
#include "framework/canvas/SafeArea.h"
#include "framework/canvas/ZCanvasScaler.h"
#include "framework/loading/BaseLoadingController.h"
#include "framework/loading/LoadingManager.h"
#include "framework/scenes/SceneInjector.h"
#include "framework/scenes/SceneManager.h"

namespace Kwex::Tamber {

void AddApplicationTypes(TypeRegistry& types)
{
    types.Add<SceneManager, BaseScene, SceneInjector, LoadingManager, CanvasLoadingController>();
    types.Add<KwexCanvasChecker, SafeArea, ZCanvasScaler>();
}

} // namespace Kwex::Tamber
