#pragma once
#include "framework/locale/LocaleService.h"
#include "game/screens/settings/locale/LocaleSelectionModal.h"

namespace Kwex::Valdor {

class CountrySelectionModalScene;

struct CountrySelectionModalSceneData final : IOverlaySceneData<CountrySelectionModalScene> {
    std::string SceneName() const override { return "CountrySelectionModal"; }
};

class CountrySelectionModalScene final : public BaseSceneOf<CountrySelectionModalSceneData, LocaleSelectionModal> {
public:
    static void Describe(TypeBuilder<CountrySelectionModalScene>& type);

private:
    Task<std::optional<Choices>> FetchChoices() override;
    std::string CurrentCode() const override { return GetService<ILocaleService>()->Locale()->Country()->Code(); }
    void ChangeTo(const std::string& code) override;

    std::map<std::string, Ref<ICountry>> Listed;
};

} // namespace Kwex::Valdor
