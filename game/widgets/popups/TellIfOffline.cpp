/*
 * Any state other than Connected counts as offline and asks for the notice; on true, the caller
 * should skip its request.
 */
#include "game/widgets/popups/TellIfOffline.h"

#include "framework/application/Lookups.h"
#include "game/services/hub/ISignalRService.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

bool TellIfOffline()
{
    if (GetService<ISignalRService>()->ConnectionState() == SignalRConnectionState::Connected)
        return false;
    GetPersistentObject<PopupManager>()->ShowTextOnce(TextKey::network_error_modal_message);
    return true;
}

} // namespace Kwex::Valdor
