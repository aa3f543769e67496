#pragma once
#include "game/services/Service.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

class IImageFetcherService : public virtual Tamber::IService {
public:
    virtual Task<ServiceResponseOf<Ref<Sprite>>> FetchProfileAvatar(std::string url) = 0;
};

} // namespace Kwex::Valdor
