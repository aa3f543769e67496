#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Orbis {
class Slider;
}

namespace Kwex::Valdor {

/// Chooses the graphics quality with a slider that goes from 0 to 2.
class QualitySliderController final : public Component {
public:
    static void Describe(TypeBuilder<QualitySliderController>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void Choose(float value);
    void ShowStoredLevel();

    ObjectRef<Orbis::Slider> Slider;
    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
};

} // namespace Kwex::Valdor
