/*
 * Registers the tutorial's seed and the three parts of its first hint as required members, with
 * the single-player config as their base.
 */
#include "game/modes/patterntiles/tutorial/PtrMiniConfig.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void PtrMiniConfig::Describe(TypeBuilder<PtrMiniConfig>& type)
{
    type.Name("Kwex.Valdor.PtrMiniConfig");
    type.Base<GameModeSinglePlayerConfig>();
    type.Required("Seed", &PtrMiniConfig::Seed);
    type.Required("FirstSectionShape", &PtrMiniConfig::FirstSectionShape);
    type.Required("FirstSectionColor", &PtrMiniConfig::FirstSectionColor);
    type.Required("FirstSectionNumber", &PtrMiniConfig::FirstSectionNumber);
}
LIST_TYPE(PtrMiniConfig);

} // namespace Kwex::Valdor
