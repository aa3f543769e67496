#include "game/screens/profile/FriendCodeController.h"

#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Clipboard.h"
#include "framework/application/Lookups.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

void FriendCodeController::Describe(TypeBuilder<FriendCodeController>& type)
{
    type.Name("Kwex.Valdor.Controller.FriendCodeController");
    type.Base<Component>();
    type.Required("Button", &FriendCodeController::Button);
    type.Required("Text", &FriendCodeController::Text);
}
LIST_TYPE(FriendCodeController);

void FriendCodeController::Init(bool isLocal)
{
    if (!isLocal)
        return Owner().Parent()->SetActive(false);
    const std::string code = GetService<IAccountService>()->PlayerLocal()->Profile->FriendCode;
    Text->SetText(code);
    Button->SetClick([code] {
        Engine::Get<Clipboard>().SetText(code);
        GetPersistentObject<PopupManager>()->ShowText(TextKey::id_copied);
    });
}

} // namespace Kwex::Valdor
