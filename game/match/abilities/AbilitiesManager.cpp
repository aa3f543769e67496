#include "game/match/abilities/AbilitiesManager.h"

#include "engine/base/Lists.h"
#include "engine/objects/Clone.h"
#include "game/match/abilities/IAbilityController.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {
namespace {

std::uint32_t ServerIdOf(const Ref<Ecs::BaseAbility>& ability)
{
    return ability->GetComponent<Ecs::ServerId>().Value;
}

} // namespace

void AbilitiesManager::Describe(TypeBuilder<AbilitiesManager>& type)
{
    type.Name("Kwex.Valdor.AbilitiesManager");
    type.Base<BaseTimeSynchronizable>();
    type.Required("DefaultAbilityConfigManager", &AbilitiesManager::DefaultAbilityConfigManager);
    type.Member("DebugAbilityConfigManager", &AbilitiesManager::DebugAbilityConfigManager);
}
LIST_TYPE(AbilitiesManager);

AbilitiesManager::AbilitiesManager() = default;

AbilitiesManager::~AbilitiesManager() = default;

void AbilitiesManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem, Ref<Valdor::AbilitiesConfig> abilitiesConfig)
{
    OrbisSyncSystem = std::move(orbisSyncSystem);
    AbilitiesConfig = std::move(abilitiesConfig);
    AbilityConfigManager = DefaultAbilityConfigManager.Get();
    ActiveAbilities.clear();
}

std::vector<Ref<Ecs::BaseAbility>> AbilitiesManager::ListAbilities() const
{
    std::vector<Ref<Ecs::BaseAbility>> all;
    for (const Ecs::AbilityKind& kind : Ecs::AbilityKinds)
        for (const auto& ability : OrbisSyncSystem->ListComponents<Ecs::BaseAbility>(*kind.Component.Class))
            all.push_back(ability);
    return all;
}

void AbilitiesManager::Sync()
{
    const std::vector<Ref<Ecs::BaseAbility>> abilities = ListAbilities();
    for (const Ref<Ecs::BaseAbility>& ability : abilities) {
        const std::uint32_t serverId = ServerIdOf(ability);
        if (ActiveAbilities.emplace(serverId, nullptr).second)
            Guard([&] { ActiveAbilities[serverId] = Create(*ability, serverId); });
    }

    std::erase_if(ActiveAbilities, [&](const auto& entry) {
        const auto& [serverId, controller] = entry;
        const bool isGone = !FindBy(abilities, ServerIdOf, serverId);
        if (isGone && controller)
            Guard([&] { controller->Hide(); });
        return isGone;
    });
}

ObjectRef<IAbilityController> AbilitiesManager::Create(const Ecs::BaseAbility& ability, std::uint32_t serverId)
{
    const Ref<AbilityConfig> config = AbilityConfigManager->GetActiveAbility(ability.AbilityName);
    const Ref<Ability> catalogued = AbilitiesConfig->GetAbility(ability.AbilityName);
    if (!config || !catalogued)
        throw NotFoundError(fmt::format(
            "The ability \"{}\" lacks its configuration or its entry in the catalogue.", NameOf(ability.AbilityName)));
    if (!config->GameplayPrefab->Find<IAbilityController>())
        throw InvalidOperationError(fmt::format("O objeto \"{}\" não é um IAbilityController.", config->GameplayPrefab->Name));
    AbilityUse use{serverId, ability.PlayerIndex, config, catalogued->GetModifiersByLevel(LevelOfOwner(ability)),
        OrbisSyncSystem->GetSystem<ServerOutputSystem>()};

    SceneObject& object = Clone(*config->GameplayPrefab, ability.Position, NoRotation, &Owner());
    const ObjectRef<IAbilityController> controller = object.Find<IAbilityController>();
    OnAbilityCreated(ability.AbilityName, ability.PlayerIndex);
    try {
        controller->Show(std::move(use));
    } catch (...) {
        object.Destroy();
        throw;
    }
    return controller;
}

int AbilitiesManager::LevelOfOwner(const Ecs::BaseAbility& ability) const
{
    for (const Ref<Ecs::Player>& player : OrbisSyncSystem->ListComponents<Ecs::Player>())
        if (player->GetComponent<Ecs::Index>().Value == ability.PlayerIndex)
            return player->GetComponent<Ecs::Abilities>().GetAbilityLevel(ability.AbilityName);
    return 1; // the owner has left
}

void AbilitiesManager::OnConnectionChanged(SessionConnectionState connectionState)
{
    if (connectionState == SessionConnectionState::Connecting && OrbisSyncSystem)
        ForceDestroyAllAbilities();
}

void AbilitiesManager::ForceDestroyAllAbilities()
{
    for (const auto& [serverId, controller] : std::exchange(ActiveAbilities, {}))
        if (controller)
            controller->Hide();
    for (const Ref<Ecs::BaseAbility>& ability : ListAbilities())
        ability->Destroy();
}

void AbilitiesManager::DebugUseDebugAbilities(bool isOn)
{
    AbilityConfigManager = (isOn ? DebugAbilityConfigManager : DefaultAbilityConfigManager).Get();
}

} // namespace Kwex::Valdor
