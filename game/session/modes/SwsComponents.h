#pragma once
#include "game/session/components/ServerComponent.h"

namespace Kwex::Valdor::Ecs {

/// A monster of the rising platforms.
struct SwsMonster final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::uint8_t Id = 0;
    bool Alive = false;
};

} // namespace Kwex::Valdor::Ecs
