#include "game/modes/triviadoors/tutorial/TrvMiniConfig.h"

namespace Kwex::Valdor {

void TrvMiniSectionConfig::Describe(TypeBuilder<TrvMiniSectionConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.TrvMini.TrvMiniSectionConfig");
    type.Required("Hint", &TrvMiniSectionConfig::Hint);
    type.Required("Doors", &TrvMiniSectionConfig::Doors);
    type.Required("Correct", &TrvMiniSectionConfig::Correct);
}

void TrvMiniConfig::Describe(TypeBuilder<TrvMiniConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.TrvMini.TrvMiniConfig");
    type.Base<GameModeSinglePlayerConfig>();
    type.Required("Sections", &TrvMiniConfig::Sections);
}
LIST_TYPE(TrvMiniConfig);

} // namespace Kwex::Valdor
