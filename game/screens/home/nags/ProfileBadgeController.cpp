/*
 * Fills the profile badge from a player that Init stores and RefreshImage reads again later. The
 * notification count is separate and comes from the caller.
 */
#include "game/screens/home/nags/ProfileBadgeController.h"

#include "game/domain/player/Player.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void ProfileBadgeController::Describe(TypeBuilder<ProfileBadgeController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.ProfileBadgeController");
    type.Base<Component>();
    type.Required("ProfileIcon", &ProfileBadgeController::ProfileIcon);
    type.Required("PowerText", &ProfileBadgeController::PowerText);
    type.Required("Notification", &ProfileBadgeController::Notification);
    type.Required("NotificationValue", &ProfileBadgeController::NotificationValue);
}
LIST_TYPE(ProfileBadgeController);

// Must come before RefreshImage, which dereferences the stored player. The power text is written
// here alone, so a changed power needs another Init.
void ProfileBadgeController::Init(Ref<PlayerBasic> player)
{
    Player = std::move(player);
    PowerText->SetText(fmt::to_string(Player->Power->Value));
    RefreshImage();
}

void ProfileBadgeController::RefreshImage()
{
    ProfileIcon->SetImage(*Player->Profile);
}

// Zero or less hides the notification; the text is still written, but sits under the hidden
// object.
void ProfileBadgeController::UpdateNotification(int value)
{
    Notification->SetActive(value > 0);
    NotificationValue->SetText(fmt::to_string(value));
}

} // namespace Kwex::Valdor
