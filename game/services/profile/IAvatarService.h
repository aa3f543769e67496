#pragma once
#include "game/domain/skins/Avatar.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IAvatarService : public virtual Tamber::IService {
public:
    /// With all pictures, or failed.
    virtual Task<ServiceResponseOf<Ref<AvatarList>>> List() = 0;

    /// The player changes with the push that follows.
    virtual Task<ServiceResponse> Update(Ref<Avatar> avatar) = 0;
};

} // namespace Kwex::Valdor
