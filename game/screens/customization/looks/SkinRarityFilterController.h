#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/skins/CharacterSkin.h"

#include <functional>
#include <vector>

namespace Orbis {
class Toggle;
}

namespace Kwex::Valdor {

/// A toggle for each rarity, which has its name. With none on, all pass.
class SkinRarityFilterController final : public Component {
public:
    static void Describe(TypeBuilder<SkinRarityFilterController>& type);

    void Init(const std::function<void()>& onFilter);
    bool Passes(CharacterSkinRarity rarity) const;

private:
    std::vector<ObjectRef<Toggle>> Toggles;
};

} // namespace Kwex::Valdor
