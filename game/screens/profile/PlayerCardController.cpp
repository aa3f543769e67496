#include "game/screens/profile/PlayerCardController.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/SourceScene.h"
#include "game/domain/friends/Friendship.h"
#include "game/screens/SourceElements.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void PlayerCardController::Describe(TypeBuilder<PlayerCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.PlayerCardController");
    type.Base<Component>();
    type.Required("PlayerNameText", &PlayerCardController::PlayerNameText);
    type.Required("ProfileIcon", &PlayerCardController::ProfileIcon);
    type.Required("LevelText", &PlayerCardController::LevelText);
    type.Required("ProfileButton", &PlayerCardController::ProfileButton);
}
LIST_TYPE(PlayerCardController);

void PlayerCardController::Init(const PlayerSummary& summary)
{
    Init(summary.Username, summary.AvatarUrl, std::to_string(summary.Level), summary.Id);
}

void PlayerCardController::Init(
    const std::string& username, const std::string& avatarUrl, const std::string& level, Guid playerId)
{
    PlayerNameText->SetText(username);
    ProfileIcon->SetImage(avatarUrl);
    LevelText->SetText(level);
    ProfileButton->ClearClicksActions();
    ProfileButton->SetClick([playerId] {
        const auto profile
            = MakeRef<ProfileSceneData>(playerId, ProfileAnalyticsSourceElement::Ranking, SourceScene::Customization);
        GetManager<SceneManager>()->OpenOverlay(profile).Forget();
    });
}

} // namespace Kwex::Valdor
