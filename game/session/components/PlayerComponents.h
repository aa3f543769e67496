#pragma once
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/player/PlayerParts.h"
#include "game/session/components/ServerComponent.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Valdor::Ecs {

/// The server's number for an entity. Every mirrored entity has one, not only players.
struct ServerId final : BaseComponent {
    std::uint32_t Value = 0;
};

struct Player final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::string Nickname;
};

/// The player's key into the round's lists: spawn points, scores, owners of abilities.
struct Index final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::uint8_t Value = 0;
};

struct Custom final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    Ref<PlayerCustom> Value;
};

/// What the player has equipped, without the empty slots.
struct Abilities final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    /// Throws for one that the player doesn't carry.
    int GetAbilityLevel(AbilityName abilityName) const;

    std::vector<AbilityName> AbilitiesNames;
    std::vector<int> Levels;
};

struct Team final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    TeamDefinition Value = TeamDefinition::Neutral;
};

struct Bot final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    float Dumbness = 0; // 0 to 1
};

struct PlayerTag final : ServerTag {}; // a human or a bot
struct Spectator final : ServerTag {};

// Whom this client drives.
struct LocalPlayerTag final : BaseComponent {};
struct LocalBotTag final : BaseComponent {};

} // namespace Kwex::Valdor::Ecs
