/*
 * Makes the shared selection modal one for countries, by giving it the call that lists them and
 * the code in use.
 */
#pragma once
#include "game/screens/settings/locale/LocaleSelectionModal.h"

namespace Kwex::Valdor {

class CountrySelectionModalScene;

struct CountrySelectionModalSceneData final : IOverlaySceneData<CountrySelectionModalScene> {
    std::string SceneName() const override { return "CountrySelectionModal"; }
};

class CountrySelectionModalScene final
    : public LocaleSelectionModalOf<CountrySelectionModalSceneData, ICountry, &ILocaleService::GetCountries> {
public:
    static void Describe(TypeBuilder<CountrySelectionModalScene>& type);

private:
    // FillList hands this to the list together with the choices, after they have been fetched.
    std::string CurrentCode() const override { return GetService<ILocaleService>()->Locale()->Country()->Code(); }
};

} // namespace Kwex::Valdor
