#pragma once
#include "game/services/GameService.h"
#include "game/services/profile/IAvatarService.h"

namespace Kwex::Valdor {

class AvatarService final : public GameService, public IAvatarService {
public:
    using GameService::GameService;

    Task<ServiceResponseOf<Ref<AvatarList>>> List() override;
    Task<ServiceResponse> Update(Ref<Avatar> avatar) override;
};

} // namespace Kwex::Valdor
