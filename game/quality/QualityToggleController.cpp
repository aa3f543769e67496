#include "game/quality/QualityToggleController.h"

#include "engine/widgets/Toggle.h"

namespace Kwex::Valdor {

static constexpr GlobalQuality Levels[] = {GlobalQuality::Low, GlobalQuality::Mid, GlobalQuality::High};

void QualityToggleController::Describe(TypeBuilder<QualityToggleController>& type)
{
    type.Name("Kwex.Valdor.Quality.QualityToggleController");
    type.Base<Component>();
    type.Required("LowToggle", &QualityToggleController::LowToggle);
    type.Required("MidToggle", &QualityToggleController::MidToggle);
    type.Required("HighToggle", &QualityToggleController::HighToggle);
    type.Required("GlobalQualitySettings", &QualityToggleController::GlobalQualitySettings);
}
LIST_TYPE(QualityToggleController);

void QualityToggleController::OnCreated()
{
    for (const GlobalQuality level : Levels)
        ToggleOf(level).ValueChanged.Subscribe(*this, [this, level](bool isOn) {
            if (isOn)
                GlobalQualitySettings->SetGlobalQuality(level);
        });
}

void QualityToggleController::OnEnabled()
{
    for (const GlobalQuality level : Levels)
        ToggleOf(level).SetIsOnWithoutNotify(level == GlobalQualitySettings->GetGlobalQuality());
}

Toggle& QualityToggleController::ToggleOf(GlobalQuality level) const
{
    return *std::array{LowToggle, MidToggle, HighToggle}.at(static_cast<std::size_t>(level));
}

} // namespace Kwex::Valdor
