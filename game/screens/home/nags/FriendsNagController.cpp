/*
 * Drives the friends button from two sources. Friend connections switch the icon between its
 * online and offline layouts, while updates of the local player set the number of open invites.
 * Init must run first, as it sets the click and registers the component as a listener with both
 * services.
 */
#include "game/screens/home/nags/FriendsNagController.h"

#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/services/texts/ITextService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// Nine invites still show as "9"; from ten on, the formatted text is used, with 9 as its number.
static constexpr int MostInvitesShown = 9;

void FriendsNagController::Describe(TypeBuilder<FriendsNagController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.FriendsNagController");
    type.Base<Component>();
    type.Required("Button", &FriendsNagController::Button);
    type.Required("IconLayoutChanger", &FriendsNagController::IconLayoutChanger);
    type.Required("Notification", &FriendsNagController::Notification);
    type.Required("NotificationValue", &FriendsNagController::NotificationValue);
}
LIST_TYPE(FriendsNagController);

void FriendsNagController::Init(std::function<void()> onClick)
{
    Button->SetClick(std::move(onClick));
    // Connection events tell of later changes, so the starting layout is set here.
    UpdateOnlineLayout();
    GetService<IFriendshipService>()->RegisterListener(Ref(this));
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

void FriendsNagController::SetInteractable(bool enable)
{
    Button->SetInteractable(enable);
}

void FriendsNagController::UpdateOnlineLayout()
{
    // Asks for the whole list each time instead of counting events, so a missed or repeated event
    // can't make the icon drift.
    IconLayoutChanger->ChangeTo(GetService<IFriendshipService>()->OnlineFriends().empty() ? "Offline" : "Online");
}

void FriendsNagController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    // A player without friendship data counts as having no invites, which hides the notification.
    const auto invites = playerLocal->Friendship ? std::ssize(playerLocal->Friendship->Invites) : 0;
    Notification->SetActive(invites > 0);
    NotificationValue->SetText(invites <= MostInvitesShown
            ? fmt::to_string(invites)
            : GetService<ITextService>()->GetFormat(TextKey::friends_invite_count, MostInvitesShown));
}

} // namespace Kwex::Valdor
