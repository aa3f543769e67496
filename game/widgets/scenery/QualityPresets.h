#pragma once
#include "engine/graphics/Quality.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

/// Goes through a list of picture settings, and remembers the choice. It overrides the quality that the player has chosen,
/// so it belongs in no scene of the game.
class QualityPresets final : public Component {
public:
    static void Describe(TypeBuilder<QualityPresets>& type);

    void CycleQuality();

private:
    void OnCreated() override;
    void Apply(int index);

    std::vector<RenderPreset> Presets;
    int CyclePosition = 2; // whatever was stored
};

} // namespace Kwex::Valdor
