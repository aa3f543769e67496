#include "game/application/ShellTypes.h"

#include "engine/base/TypeRegistry.h"
#include "game/application/AudioManager.h"
#include "game/application/Bootstrapper.h"
#include "game/screens/asyncresponse/AsyncResponseScene.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/screens/maintenance/MaintenanceScene.h"
#include "game/screens/needupdate/NeedUpdateScene.h"
#include "game/screens/networkerror/NetworkErrorModalController.h"
#include "game/screens/networkerror/NetworkErrorScene.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/LazyImageController.h"
#include "game/widgets/Spinner.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeController.h"

namespace Kwex::Valdor {

void AddShellTypes(TypeRegistry& types)
{
    types.Add<Bootstrapper, AudioManager, LaunchScene>();
    types.Add<AsyncResponseScene, MaintenanceScene, NeedUpdateScene, NetworkErrorScene, NetworkErrorModalController>();
    types.Add<ButtonController, LazyImageController, Spinner, TextController, TimeController>();
}

} // namespace Kwex::Valdor
