/*
 * Makes the shared selection modal one for languages, by giving it the call that lists them and
 * the code in use.
 */
#pragma once
#include "game/screens/settings/locale/LocaleSelectionModal.h"

namespace Kwex::Valdor {

class LanguageSelectionModalScene;

struct LanguageSelectionModalSceneData final : IOverlaySceneData<LanguageSelectionModalScene> {
    std::string SceneName() const override { return "LanguageSelectionModal"; }
};

class LanguageSelectionModalScene final
    : public LocaleSelectionModalOf<LanguageSelectionModalSceneData, ILanguage, &ILocaleService::GetLanguages> {
public:
    static void Describe(TypeBuilder<LanguageSelectionModalScene>& type);

private:
    // Read from the current locale when the list is filled, not when the modal opens.
    std::string CurrentCode() const override { return GetService<ILocaleService>()->Locale()->Language()->Code(); }
};

} // namespace Kwex::Valdor
