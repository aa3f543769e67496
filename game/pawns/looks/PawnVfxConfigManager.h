#pragma once
#include "engine/assets/Templates.h"
#include "game/pawns/looks/VfxType.h"

#include <vector>

namespace Kwex::Valdor {

struct PawnVfxConfig {
    static void Describe(TypeBuilder<PawnVfxConfig>& type);

    VfxType Reference = VfxType::Respawn;
    Template Vfx;
};

/// The catalogue of a pawn's effects: the asset "pawns/Effects.json". A type stands in one of the lists, once.
class PawnVfxConfigManager final : public Shared {
public:
    static void Describe(TypeBuilder<PawnVfxConfigManager>& type);

    /// Null for a type that isn't listed.
    const Template* Find(VfxType type) const;

    /// For the content checker: throws for a type that is listed twice.
    void Validate() const;

    std::vector<PawnVfxConfig> CharacterAnimations;
    std::vector<PawnVfxConfig> GameplayVfx;
    std::vector<PawnVfxConfig> SkillsVfx;
};

} // namespace Kwex::Valdor
