/*
 * Fills the card of the signed-in player from the account's current data. Init copies the values
 * into the widgets once and registers no listener, so later changes to the profile or level appear
 * only after another call.
 */
#include "game/screens/friends/FriendsPlayerInfoController.h"

#include "framework/application/Lookups.h"
#include "game/screens/profile/FriendCodeController.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void FriendsPlayerInfoController::Describe(TypeBuilder<FriendsPlayerInfoController>& type)
{
    type.Name("Kwex.Valdor.Controller.FriendsPlayerInfoController");
    type.Base<Component>();
    type.Required("ProfileIconController", &FriendsPlayerInfoController::ProfileIconController);
    type.Required("PlayerNameText", &FriendsPlayerInfoController::PlayerNameText);
    type.Required("PlayerLevelText", &FriendsPlayerInfoController::PlayerLevelText);
    type.Required("FriendCodeController", &FriendsPlayerInfoController::FriendCodeController);
}
LIST_TYPE(FriendsPlayerInfoController);

void FriendsPlayerInfoController::Init()
{
    // Profile and Level are used without a check, so the account must have loaded both before Init
    // is called.
    const Ref<IPlayerLocal> player = GetService<IAccountService>()->PlayerLocal();
    ProfileIconController->SetImage(*player->Profile);
    PlayerNameText->SetText(player->Profile->Username);
    // The level is passed as a variable for the label's own text, while the name above replaces
    // the whole text.
    PlayerLevelText->SetVariables(player->Level->CurrentLevel);
    FriendCodeController->Init(/*isLocal=*/true);
}

} // namespace Kwex::Valdor
