/*
 * Sets up what pawns and abilities need to act without a server session. The constructor gives the
 * world a game mode and starts its pawn manager with it; Spawn then clones and registers pawns,
 * and Place clones an ability and shows it at once. Both hand over the same NotingOutput, where a
 * test reads what was asked for. The world is reached through a static pointer, so
 * GameWorldEssentials must exist before the yard does, and Spawn and Place need the ability
 * service as well.
 */
#pragma once
#include "engine/assets/Templates.h"
#include "framework/application/Lookups.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/PlayerParts.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/abilities/IAbilityController.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/session/output/IEcsLocalPlayerInputs.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

/// Stands where the server would, and notes what pawns and abilities ask of it.
struct NotingOutput final : Shared, IServerOutputSystem {
    // The empty calls leave no trace, so a test can't tell from Asked that a command was sent.
    void SetEcsLocalPlayerInputs(Ref<IEcsLocalPlayerInputs>) override {}
    void SetLocalPlayerSpectator() override {}
    void AddBot(std::uint32_t, Ref<IEcsLocalPlayerInputs>) override {}
    void RemoveBot(std::uint32_t) override {}
    void SendCommand(CommandType, std::uint32_t) override {}
    void SendCommand(CommandType, std::uint8_t, std::uint32_t) override {}
    void SendCommand(CommandType, std::uint8_t, std::string, std::uint32_t) override {}

    void SendCreateAbilityCommand(AbilityName ability, Vector3 position, std::uint32_t player) override
    {
        Asked.push_back(fmt::format("{} creates {}", player, NameOf(ability)));
        // Asked doesn't hold positions; only the newest is kept, here.
        LastPlace = position;
    }
    void SendDestroyEntity(std::uint32_t entity, std::uint32_t player) override
    {
        // The player comes first in the text though last in the call: entity 7 and player 2 give
        // "2 destroys 7".
        Asked.push_back(fmt::format("{} destroys {}", player, entity));
    }

    std::vector<std::string> Asked;
    Vector3 LastPlace{0};
};

/// Pawns and abilities outside any round, in a game that has booted. The root carries GameWorldEssentials with a PawnManager.
class PawnYard {
public:
    static constexpr std::uint32_t FirstServerId = 100;
    static constexpr int Outfits = 22;
    static constexpr int Colours = 8;

    explicit PawnYard(SceneObject& root) : Root(root)
    {
        Mode->YPawnKill = -15;
        // Local player and bots share one config, so a difference between them doesn't come from
        // here.
        Mode->LocalPlayerGameplayConfig = Mode->BotGameplayConfig = AssetRef<PawnGameplayConfig>("pawns/Jumping.json");
        World().CurrentGameModeConfig = Mode;
        World().PawnManager->Init(Mode);
    }

    /// With a banana in the first slot and a tornado in the second. It is not loaded yet.
    PawnController& Spawn(PossessorMode driver, Vector3 place, std::vector<Ref<PlayerAbility>> abilities = {})
    {
        // The first pawn has index 0 and server id 100, the third 2 and 102. The counter is a
        // byte: after 256 pawns the ids start over.
        const std::uint8_t index = Spawned++;
        PawnController& pawn = *Clone(*PawnTemplate, place, NoRotation, Root.Get()).Find<PawnController>();
        const std::vector slots{MakeRef<PlayerAbilitySlot>(AbilityName::Banana, std::uint8_t(1), 1, false),
            MakeRef<PlayerAbilitySlot>(AbilityName::Tornado, std::uint8_t(9), 2, false)};
        pawn.Init({FirstServerId + index, "Pia", index}, driver, Mode, Output,
            MakeRef<PlayerAbilities>(std::move(abilities), slots, Catalogue()));
        // Outfits run from 0 to 21 and colours from 1 to 8: index 23 wears outfit 1 in colour 8. A
        // pair comes again only after 88 pawns.
        pawn.LoadCharacter(MakeRef<PlayerCustom>(index % Outfits, index % Colours + 1));
        // Comes last, when the pawn already has its id and index.
        World().PawnManager->DebugAddTestPawn(pawn);
        return pawn;
    }

    /// As the server's entity 7 would put it there.
    ObjectRef<IAbilityController> Place(AbilityName name, Vector3 place, std::uint8_t ownerIndex, int level = 1) const
    {
        // The prefab comes from this config, but the modifiers for the level from the service's
        // catalogue, so the ability must be in both.
        const Ref<AbilityConfig> config = Configs->GetActiveAbility(name);
        const auto ability = Clone(*config->GameplayPrefab, place, NoRotation, Root.Get()).Find<IAbilityController>();
        // The owner is given by index, not by server id: 2 for the pawn with id 102. Abilities
        // placed side by side all carry entity 7.
        ability->Show({7, ownerIndex, config, Catalogue()->GetAbility(name)->GetModifiersByLevel(level), Output});
        return ability;
    }

    static GameWorldEssentials& World() { return *GameWorldEssentials::Essentials; }
    static Ref<AbilitiesConfig> Catalogue() { return GetService<IAbilityService>()->Config(); }

    const ObjectRef<SceneObject> Root;
    // The world and the pawns are given this same object, not one each.
    const Ref<GameModeConfig> Mode = MakeRef<GameModeConfig>();
    const Ref<NotingOutput> Output = MakeRef<NotingOutput>();

private:
    const Template PawnTemplate{"templates/pawns/Pawn.json"};
    const AssetRef<AbilityConfigManager> Configs{"abilities/Abilities.json"};
    std::uint8_t Spawned = 0;
};

} // namespace Kwex::Valdor
