#pragma once
#include "framework/locale/LocaleService.h"
#include "game/screens/settings/locale/LocaleSelectionModal.h"

namespace Kwex::Valdor {

class LanguageSelectionModalScene;

struct LanguageSelectionModalSceneData final : IOverlaySceneData<LanguageSelectionModalScene> {
    std::string SceneName() const override { return "LanguageSelectionModal"; }
};

class LanguageSelectionModalScene final : public BaseSceneOf<LanguageSelectionModalSceneData, LocaleSelectionModal> {
public:
    static void Describe(TypeBuilder<LanguageSelectionModalScene>& type);

private:
    Task<std::optional<Choices>> FetchChoices() override;
    std::string CurrentCode() const override { return GetService<ILocaleService>()->Locale()->Language()->Code(); }
    void ChangeTo(const std::string& code) override;

    std::map<std::string, Ref<ILanguage>> Listed;
};

} // namespace Kwex::Valdor
