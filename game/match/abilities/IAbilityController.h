#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"
#include "game/domain/abilities/Ability.h"

namespace Kwex::Valdor {

class AbilityConfig;
class IServerOutputSystem;

/// One use of an ability, as the server has told it.
struct AbilityUse {
    std::uint32_t EntityServerId = 0;
    std::uint8_t PlayerIndex = 0; // of its owner
    Ref<AbilityConfig> Config;
    std::vector<Modifier> Modifiers; // of the owner's level
    Ref<IServerOutputSystem> OutputSystem;
};

/// On the top of what an ability puts on the playfield.
class IAbilityController {
public:
    static void Describe(TypeBuilder<IAbilityController>& type) { type.Name("Kwex.Valdor.IAbilityController"); }

    virtual ~IAbilityController() = default;

    /// Begins, where the object stands.
    virtual void Show(AbilityUse use) = 0;
    /// Ends; the object destroys itself afterwards.
    virtual void Hide() = 0;

    /// A hazard has touched it: asks the server, once, to take it away.
    virtual void DestroyAbilityByScenarioCollision() = 0;
    virtual bool KilLRequestAlreadySent() const = 0;
};

} // namespace Kwex::Valdor
