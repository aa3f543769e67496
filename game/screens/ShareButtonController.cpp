/*
 * Runs a share request when the button is clicked. Init binds the button to one kind of link, and
 * each click starts a task of its own that nobody waits for. The click handler holds only the
 * share type, not the component.
 */
#include "game/screens/ShareButtonController.h"

#include "framework/application/Lookups.h"
#include "framework/phone/ports/ShareSheet.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/share/IShareService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

void ShareButtonController::Describe(TypeBuilder<ShareButtonController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShareButtonController");
    type.Base<Component>();
    type.Required("ShareButton", &ShareButtonController::ShareButton);
}
LIST_TYPE(ShareButtonController);

static Task<> ShareUrl(ShareType shareType)
{
    const auto share = [shareType] { return GetService<IShareService>()->Share(shareType); };
    const auto response = co_await AsyncResponseCaller::Call(share);
    // Where the share sheet does no more than copy, the player would see nothing happen, so a text
    // confirms it.
    if (response.Ok && GetPort<IShareSheet>()->OnlyCopies())
        GetPersistentObject<PopupManager>()->ShowText(TextKey::id_copied);
}

void ShareButtonController::Init(ShareType shareType)
{
    ShareButton->ClearClicksActions();
    ShareButton->SetClick([shareType] { ShareUrl(shareType).Forget(); });
}

void ShareButtonController::SetInteractable(bool isInteractable)
{
    ShareButton->SetInteractable(isInteractable);
}

} // namespace Kwex::Valdor
