#include "game/screens/settings/locale/LanguageSelectionModalScene.h"

#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/texts/IChangeLocaleService.h"

namespace Kwex::Valdor {

void LanguageSelectionModalScene::Describe(TypeBuilder<LanguageSelectionModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.LanguageSelectionModalScene");
    type.Base<LocaleSelectionModal>();
}
LIST_TYPE(LanguageSelectionModalScene);

Task<std::optional<LocaleSelectionModal::Choices>> LanguageSelectionModalScene::FetchChoices()
{
    const auto response
        = co_await AsyncResponseCaller::Call([locales = GetService<ILocaleService>()] { return locales->GetLanguages(); });
    if (response.Fail())
        co_return std::nullopt;
    Choices choices;
    for (const Ref<ILanguage>& language : response.Data) {
        Listed[language->Code()] = language;
        choices.push_back({language->Code(), language->Name()});
    }
    co_return choices;
}

void LanguageSelectionModalScene::ChangeTo(const std::string& code)
{
    GetService<IChangeLocaleService>()->Change(Listed.at(code));
}

} // namespace Kwex::Valdor
