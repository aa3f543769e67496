/*
 * Registers the country modal with LocaleSelectionModal as its base, which already lists the
 * shared panels and buttons.
 */
#include "game/screens/settings/locale/CountrySelectionModalScene.h"

namespace Kwex::Valdor {

void CountrySelectionModalScene::Describe(TypeBuilder<CountrySelectionModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.CountrySelectionModalScene");
    type.Base<LocaleSelectionModal>();
}
LIST_TYPE(CountrySelectionModalScene);

} // namespace Kwex::Valdor
