/*
 * Ties a slider to the stored graphics level while the component is enabled. A move of the slider
 * is stored and applied, then the slider is set to what was stored.
 */
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/widgets/Slider.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Kwex::Valdor {

namespace {

/// Chooses the graphics quality with a slider that goes from 0 to 2.
class QualitySliderController final : public Component {
public:
    static void Describe(TypeBuilder<QualitySliderController>& type)
    {
        type.Name("Kwex.Valdor.Quality.QualitySliderController");
        type.Base<Component>();
        type.Required("Slider", &QualitySliderController::Slider);
        type.Required("GlobalQualitySettings", &QualitySliderController::GlobalQualitySettings);
    }

private:
    void OnEnabled() override
    {
        ShowStoredLevel();
        Slider->ValueChanged.Subscribe(*this, &QualitySliderController::Choose);
    }

    void OnDisabled() override
    {
        // The slider may already be gone when this is disabled, for instance while both are being
        // torn down.
        if (Slider)
            Slider->ValueChanged.Unsubscribe(*this);
    }

    void Choose(float value)
    {
        // The fraction is cut off, not rounded: 1.9 becomes 1, which is Mid, and the slider then
        // jumps back to 1.
        GlobalQualitySettings->SetGlobalQuality(static_cast<GlobalQuality>(static_cast<int>(value)));
        ShowStoredLevel();
    }

    // Set without notice, since a notification would call Choose again from within itself.
    void ShowStoredLevel() { Slider->SetValueWithoutNotify(static_cast<float>(GlobalQualitySettings->GetGlobalQuality())); }

    ObjectRef<Orbis::Slider> Slider;
    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
};

LIST_TYPE(QualitySliderController);

} // namespace

} // namespace Kwex::Valdor
