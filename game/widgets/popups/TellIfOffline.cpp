#include "game/widgets/popups/TellIfOffline.h"

#include "engine/base/Lists.h"
#include "framework/application/Lookups.h"
#include "game/services/hub/ISignalRService.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

bool TellIfOffline()
{
    if (GetService<ISignalRService>()->ConnectionState() == SignalRConnectionState::Connected)
        return false;
    constexpr TextKey notice = TextKey::network_error_modal_message;
    const ObjectRef<PopupManager> popups = GetPersistentObject<PopupManager>();
    if (!FindBy(popups->Queue(), &BasePopup::Message, notice)) // or else it would go on long after the connection is back
        popups->ShowText(notice);
    return true;
}

} // namespace Kwex::Valdor
