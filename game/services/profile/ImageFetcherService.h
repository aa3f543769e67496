#pragma once
#include "game/services/GameService.h"
#include "game/services/profile/IImageFetcherService.h"

namespace Kwex::Valdor {

class ImageFetcherService final : public GameService, public IImageFetcherService {
public:
    using GameService::GameService;

    Task<ServiceResponseOf<Ref<Sprite>>> FetchProfileAvatar(std::string url) override;
};

} // namespace Kwex::Valdor
