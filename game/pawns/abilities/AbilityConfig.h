#pragma once
#include "engine/assets/AssetRef.h"
#include "game/Valdor.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/services/texts/TextKey.h"

#include <vector>

namespace Orbis {
class SceneObject;
class Sprite;
} // namespace Orbis

namespace Kwex::Valdor {

/// Where an ability's object is let go.
enum class ExhibitionType { None, ThrowForward, DropBackward };
void Describe(TypeBuilder<ExhibitionType>& type);

/// An attribute's value before the player's level changes it.
struct AttributeInitValues {
    static void Describe(TypeBuilder<AttributeInitValues>& type);

    ModifierType Modifier = ModifierType::Unknown;
    float Value = 0;
};

/// The client's half of an ability: its look, and what it does in a round. The levels are the catalogue's.
class AbilityConfig : public Shared {
public:
    static void Describe(TypeBuilder<AbilityConfig>& type);

    /// Throws for an attribute that the ability lacks.
    float GetInitialAttributeValue(ModifierType modifier) const;

    void DebugSetInvulnerabilityTime(float seconds) { OwnerInvulnerableTime = seconds; }

    Valdor::AbilityName Ability = Valdor::AbilityName::Unknown;
    AssetRef<Sprite> Icon;         // on cards
    AssetRef<Sprite> GameplayIcon; // on the buttons of a round
    TextKey AbilityName{};
    TextKey AbilityDescription{};
    Valdor::ExhibitionType ExhibitionType = Valdor::ExhibitionType::None;
    AssetRef<SceneObject> Projectile;     // with an AbilityProjectile
    AssetRef<SceneObject> GameplayPrefab; // with an IAbilityController
    AssetRef<SceneObject> Area;           // with an AbilityEffectArea, for previews
    float OwnerInvulnerableTime = 0;      // so long the object spares its owner
    bool AffectedBySizeModifier = false;
    std::vector<AttributeInitValues> Attributes;
};

} // namespace Kwex::Valdor
