#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Event.h"
#include "game/domain/abilities/Ability.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/session/connection/ISessionConnectionListener.h"

#include <map>

namespace Kwex::Valdor {

namespace Ecs {
struct BaseAbility;
}

class AbilityConfigManager;
class IAbilityController;
class IOrbisSyncSystem;

/// Keeps one object on the playfield for each ability that the server knows of. It decides nothing: the objects find whom
/// they hit.
class AbilitiesManager final : public BaseTimeSynchronizable, public ISessionConnectionListener {
public:
    static void Describe(TypeBuilder<AbilitiesManager>& type);

    AbilitiesManager();
    ~AbilitiesManager() override;

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem, Ref<Valdor::AbilitiesConfig> abilitiesConfig);

    /// At least once a tick. An ability that can't be shown is logged once, and left out.
    void Sync();

    /// With their components, so that nothing is shown until the server tells of them again.
    void ForceDestroyAllAbilities();
    void OnConnectionChanged(SessionConnectionState connectionState) override;

    void DebugUseDebugAbilities(bool isOn);

    Event<AbilityName, std::uint8_t> OnAbilityCreated; // with its owner's index

private:
    std::vector<Ref<Ecs::BaseAbility>> ListAbilities() const;
    ObjectRef<IAbilityController> Create(const Ecs::BaseAbility& ability, std::uint32_t serverId);
    int LevelOfOwner(const Ecs::BaseAbility& ability) const;

    AssetRef<Valdor::AbilityConfigManager> DefaultAbilityConfigManager;
    AssetRef<Valdor::AbilityConfigManager> DebugAbilityConfigManager;

    Ref<Valdor::AbilityConfigManager> AbilityConfigManager;
    Ref<IOrbisSyncSystem> OrbisSyncSystem;
    Ref<Valdor::AbilitiesConfig> AbilitiesConfig;
    std::map<std::uint32_t, ObjectRef<IAbilityController>> ActiveAbilities; // by server id; absent for those left out
};

} // namespace Kwex::Valdor
