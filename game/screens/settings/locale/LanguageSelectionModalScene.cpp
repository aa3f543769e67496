/*
 * Registers the language modal directly on LocaleSelectionModal, as the template between them has
 * no Describe of its own.
 */
#include "game/screens/settings/locale/LanguageSelectionModalScene.h"

namespace Kwex::Valdor {

void LanguageSelectionModalScene::Describe(TypeBuilder<LanguageSelectionModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.LanguageSelectionModalScene");
    type.Base<LocaleSelectionModal>();
}
LIST_TYPE(LanguageSelectionModalScene);

} // namespace Kwex::Valdor
