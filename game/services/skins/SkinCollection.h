#pragma once
#include "game/services/skins/SkinDefinition.h"

namespace Kwex::Valdor {

/// Every skin that the game can draw; at least one, and each number once.
class SkinCollection final : public Shared {
public:
    static void Describe(TypeBuilder<SkinCollection>& type);

    int Count() const { return static_cast<int>(Skins.size()); }

    /// A player with a newer version may wear a skin that is missing here. That is logged, and another stands in for it.
    Ref<SkinDefinition> GetByNumber(int number) const;

    /// Wraps around.
    Ref<SkinDefinition> GetByIndexOnlyIfYouDontHaveAnNumber(int index) const;
    std::vector<Ref<SkinDefinition>> GetByRarity(CharacterSkinRarity rarity) const;
    Ref<SkinDefinition> GetRandom() const;

    void UpdateSkinCollection(const CharacterSkinList& skinList);

    std::vector<Ref<SkinDefinition>> Skins;

    // Notes of the artists.
    bool Override = false;
    int OverrideId = 0;
    bool RandomId = false;
};

} // namespace Kwex::Valdor
