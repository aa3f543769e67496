#pragma once
#include "engine/base/Maths.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/session/components/ServerComponent.h"

namespace Kwex::Valdor::Ecs {

/// Something that a player has put on the playfield.
struct BaseAbility : BaseComponent {
    explicit BaseAbility(Valdor::AbilityName abilityName) : AbilityName(abilityName) {}

    void UpdateProperties(FieldReader& packet);

    const Valdor::AbilityName AbilityName;
    std::uint8_t PlayerIndex = 0;
    TimeSpan CreationTime; // on the server's clock
    Vector3 Position{};
};

struct Banana final : BaseAbility {
    Banana() : BaseAbility(Valdor::AbilityName::Banana) {}
};

struct Tornado final : BaseAbility {
    Tornado() : BaseAbility(Valdor::AbilityName::Tornado) {}
};

struct Snowman final : BaseAbility {
    Snowman() : BaseAbility(Valdor::AbilityName::Snowman) {}
};

} // namespace Kwex::Valdor::Ecs
