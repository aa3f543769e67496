#include "game/services/profile/ImageFetcherService.h"

#include "framework/files/ImageFetcher.h"
#include "game/services/ValdorServiceEndPointCode.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<Sprite>>> ImageFetcherService::FetchProfileAvatar(std::string url)
{
    const Tamber::SpriteResponse response = co_await ImageFetcher->Fetch(ValdorServiceUriCode::Profile_Avatar(std::move(url)));
    co_return ServiceResponseOf(response.Data, response);
}

} // namespace Kwex::Valdor
