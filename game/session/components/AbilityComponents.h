#pragma once
#include "engine/base/Maths.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/session/input/ComponentCoding.h"
#include "game/session/output/OutputData.h"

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

struct AbilityKind {
    Valdor::AbilityName AbilityName;
    ServerOutputSerializationCode CreationCode; // asks the server to put one there
    ComponentCoding Component;
};

/// All that a player can put on the playfield. Whoever works with placed abilities goes by this list.
inline const AbilityKind AbilityKinds[] = {
    {AbilityName::Banana, ServerOutputSerializationCode::CommandCreateBanana, ComponentCoding::Of<Banana>(69)},
    {AbilityName::Tornado, ServerOutputSerializationCode::CommandCreateTornado, ComponentCoding::Of<Tornado>(72)},
    {AbilityName::Snowman, ServerOutputSerializationCode::CommandCreateSnowman, ComponentCoding::Of<Snowman>(73)},
};

} // namespace Kwex::Valdor::Ecs
