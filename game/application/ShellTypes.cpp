/*
 * Makes the types of the game's shell known to the engine's type registry: the bootstrapper, the
 * boot and overlay screens, the shared widgets and the parts that deal with quality. A new shell
 * component needs its include above and its name in one of the lists below.
 */
#include "game/application/ShellTypes.h"

#include "engine/base/TypeRegistry.h"
#include "game/application/AudioManager.h"
#include "game/application/Bootstrapper.h"
#include "game/debug/DebugBootProgressController.h"
#include "game/quality/DeviceInfo.h"
#include "game/quality/FpsDetector.h"
#include "game/quality/QualitySliderController.h"
#include "game/quality/QualityToggleController.h"
#include "game/screens/asyncresponse/AsyncResponseScene.h"
#include "game/screens/consent/ConsentScene.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/screens/maintenance/MaintenanceScene.h"
#include "game/screens/needupdate/NeedUpdateScene.h"
#include "game/screens/networkerror/NetworkErrorModalController.h"
#include "game/screens/networkerror/NetworkErrorModalView.h"
#include "game/screens/networkerror/NetworkErrorScene.h"
#include "game/screens/webview/WebViewScene.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/CameraWidthKeeper.h"
#include "game/widgets/LazyImageController.h"
#include "game/widgets/ProgressBarController.h"
#include "game/widgets/Spinner.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeController.h"

namespace Kwex::Valdor {

void AddShellTypes(TypeRegistry& types)
{
    types.Add<Bootstrapper, AudioManager>();
    // DebugBootProgressController is added without asking DeveloperTools, unlike the debug
    // services in ServiceList.cpp, so its type is known in runs without the tools too.
    types.Add<LaunchScene, ConsentScene, WebViewScene, DebugBootProgressController>();
    // The modal of the network error is registered in two parts, controller and view, besides its
    // scene.
    types.Add<AsyncResponseScene, MaintenanceScene, NeedUpdateScene, NetworkErrorScene, NetworkErrorModalController,
        NetworkErrorModalView>();
    types.Add<ButtonController, LazyImageController, Spinner, TextController, TimeController>();
    types.Add<CameraWidthKeeper, ProgressBarController, ProgressBarView>();
    types.Add<FpsDetector, Graphics::DeviceInfo, QualitySliderController, QualityToggleController>();
}

} // namespace Kwex::Valdor
