/*
 * Shows an avatar by address through the lazy loader, or a ready sprite directly. AvatarUrl
 * remembers the address last asked for, so that a repeated call costs nothing.
 */
#include "game/widgets/ProfileIconController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "framework/application/Lookups.h"
#include "game/domain/player/PlayerParts.h"
#include "game/services/profile/IImageFetcherService.h"
#include "game/widgets/LazyImageController.h"

namespace Kwex::Valdor {

void ProfileIconController::Describe(TypeBuilder<ProfileIconController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProfileIconController");
    type.Base<Component>();
    type.Required("LazyImage", &ProfileIconController::LazyImage);
    type.Required("Image", &ProfileIconController::Image);
}
LIST_TYPE(ProfileIconController);

void ProfileIconController::SetImage(const BasePlayerProfile& profile)
{
    SetImage(profile.AvatarUrl);
}

void ProfileIconController::SetImage(const std::string& avatarUrl)
{
    // The new address is stored and the old one compared in one step. The loader keeps its own
    // copy of the address, as it may run much later.
    if (std::exchange(AvatarUrl, avatarUrl) != avatarUrl)
        LazyImage->SetImage([avatarUrl] { return GetService<IImageFetcherService>()->FetchProfileAvatar(avatarUrl); });
}

void ProfileIconController::SetImage(Ref<Sprite> picture)
{
    LazyImage->SetImage(nullptr); // what is still on its way is out of date
    // Without this, address A, then a picture, then A again would leave the picture standing.
    AvatarUrl.clear();
    Image->SetSprite(std::move(picture));
}

} // namespace Kwex::Valdor
