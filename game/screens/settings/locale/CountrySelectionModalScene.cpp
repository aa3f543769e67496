#include "game/screens/settings/locale/CountrySelectionModalScene.h"

#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/texts/IChangeLocaleService.h"

namespace Kwex::Valdor {

void CountrySelectionModalScene::Describe(TypeBuilder<CountrySelectionModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.CountrySelectionModalScene");
    type.Base<LocaleSelectionModal>();
}
LIST_TYPE(CountrySelectionModalScene);

Task<std::optional<LocaleSelectionModal::Choices>> CountrySelectionModalScene::FetchChoices()
{
    const auto response
        = co_await AsyncResponseCaller::Call([locales = GetService<ILocaleService>()] { return locales->GetCountries(); });
    if (response.Fail())
        co_return std::nullopt;
    Choices choices;
    for (const Ref<ICountry>& country : response.Data) {
        if (country->Default()) // stands for none
            continue;
        Listed[country->Code()] = country;
        choices.push_back({country->Code(), country->Name()});
    }
    co_return choices;
}

void CountrySelectionModalScene::ChangeTo(const std::string& code)
{
    GetService<IChangeLocaleService>()->Change(Listed.at(code));
}

} // namespace Kwex::Valdor
