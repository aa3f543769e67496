#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/SourceScene.h"
#include "game/screens/SourceElements.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/screens/settings/SettingsSceneData.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

namespace {

/// The ways to the own profile and to the settings.
class TopMenuController final : public BasePartyUpdatableController {
public:
    static void Describe(TypeBuilder<TopMenuController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Home.TopMenuController");
        type.Base<BasePartyUpdatableController>();
        type.Required("ProfileButton", &TopMenuController::ProfileButton);
        type.Required("SettingsButton", &TopMenuController::SettingsButton);
    }

    void Init() override
    {
        ProfileButton->SetClick([] {
            const Guid id = GetService<IAccountService>()->PlayerLocal()->Id;
            const auto profile
                = MakeRef<ProfileSceneData>(id, ProfileAnalyticsSourceElement::ProfileNavigation, SourceScene::Home);
            GetManager<SceneManager>()->OpenOverlay(profile, /*withVisibleOverlay=*/false).Forget();
        });
        SettingsButton->SetClick([] { GetManager<SceneManager>()->OpenOverlay(MakeRef<SettingsSceneData>()).Forget(); });
    }

    void EnableComponents(bool enable) override
    {
        ProfileButton->SetInteractable(enable);
        SettingsButton->SetInteractable(enable);
    }

private:
    ObjectRef<ButtonController> ProfileButton;
    ObjectRef<ButtonController> SettingsButton;
};

LIST_TYPE(TopMenuController);

} // namespace

} // namespace Kwex::Valdor
