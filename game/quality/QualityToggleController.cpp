/*
 * Ties three toggles to the stored graphics quality in both directions. On creation it subscribes
 * to each toggle, and a toggle that goes on writes its level to the settings. On enabling it reads
 * the stored level back and sets the toggles to match.
 */
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/widgets/Toggle.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Kwex::Valdor {

namespace {

constexpr GlobalQuality Levels[] = {GlobalQuality::Low, GlobalQuality::Mid, GlobalQuality::High};

/// Chooses the graphics quality with the three toggles of a group.
class QualityToggleController final : public Component {
public:
    static void Describe(TypeBuilder<QualityToggleController>& type)
    {
        type.Name("Kwex.Valdor.Quality.QualityToggleController");
        type.Base<Component>();
        type.Required("LowToggle", &QualityToggleController::LowToggle);
        type.Required("MidToggle", &QualityToggleController::MidToggle);
        type.Required("HighToggle", &QualityToggleController::HighToggle);
        type.Required("GlobalQualitySettings", &QualityToggleController::GlobalQualitySettings);
    }

private:
    void OnCreated() override
    {
        for (const GlobalQuality level : Levels)
            ToggleOf(level).ValueChanged.Subscribe(*this, [this, level](bool isOn) {
                // The toggle that goes off is ignored, so a move from Low to High stores High
                // alone.
                if (isOn)
                    GlobalQualitySettings->SetGlobalQuality(level);
            });
    }

    void OnEnabled() override
    {
        // Set without notifying, as showing the stored level must not store it again.
        for (const GlobalQuality level : Levels)
            ToggleOf(level).SetIsOnWithoutNotify(level == GlobalQualitySettings->GetGlobalQuality());
    }

    Toggle& ToggleOf(GlobalQuality level) const
    {
        // The level is the index, so Low, Mid and High must count 0, 1, 2; at() throws for
        // anything beyond.
        return *std::array{LowToggle, MidToggle, HighToggle}.at(static_cast<std::size_t>(level));
    }

    ObjectRef<Toggle> LowToggle;
    ObjectRef<Toggle> MidToggle;
    ObjectRef<Toggle> HighToggle;
    AssetRef<Valdor::GlobalQualitySettings> GlobalQualitySettings;
};

LIST_TYPE(QualityToggleController);

} // namespace

} // namespace Kwex::Valdor
