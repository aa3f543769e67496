#include "game/screens/ranking/RankingEventPlayerView.h"

#include "engine/canvas/Image.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/ranking/RankingEventTheme.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void RankingEventPlayerView::Describe(TypeBuilder<RankingEventPlayerView>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventPlayerView");
    type.Base<Component>();
    type.Required("PlaceText", &RankingEventPlayerView::PlaceText);
    type.Required("NameText", &RankingEventPlayerView::NameText);
    type.Required("PointsText", &RankingEventPlayerView::PointsText);
    type.Required("Avatar", &RankingEventPlayerView::Avatar);
    type.Required("CurrencyIcon", &RankingEventPlayerView::CurrencyIcon);
    type.Required("PrizeIcon", &RankingEventPlayerView::PrizeIcon);
    type.Required("OwnBackground", &RankingEventPlayerView::OwnBackground);
    type.Required("TooltipButton", &RankingEventPlayerView::TooltipButton);
    type.Required("ProfileButton", &RankingEventPlayerView::ProfileButton);
    type.Required("LayoutChanger", &RankingEventPlayerView::LayoutChanger);
    type.Required("Kinomator", &RankingEventPlayerView::Kinomator);
}
LIST_TYPE(RankingEventPlayerView);

void RankingEventPlayerView::Init(const PlayerRankingProfile& profile, int place, bool isLocal, ShowPrize showPrizeTooltip,
    bool hasReward, const RankingEventTheme& theme)
{
    Id = profile.Id;
    PlaceText->SetText(fmt::to_string(place));
    Avatar->SetImage(profile.AvatarUrl);
    NameText->SetText(profile.Username);
    CurrencyIcon->SetSprite(theme.IconCurrency.Get());
    PointsText->SetText(fmt::to_string(profile.Points));
    OwnBackground->SetActive(isLocal);
    ProfileButton->SetClick([this] { OpenProfileScene(); });

    LayoutChanger->ChangeTo(hasReward ? LayoutOfPrizePlace(place) : "Other");
    TooltipButton->SetActive(hasReward);
    if (!hasReward)
        return;
    PrizeIcon->SetSprite(theme.IconOfPlace(place).Get());
    TooltipButton->SetClick([this, place, show = std::move(showPrizeTooltip)] { show(place, PrizeIcon->Owner().Position()); });
}

void RankingEventPlayerView::OpenProfileScene() const
{
    const auto profile = MakeRef<ProfileSceneData>(Id, ProfileAnalyticsSourceElement::Ranking, SourceScene::Unknown);
    GetManager<SceneManager>()->OpenOverlay(profile, /*withVisibleOverlay=*/false).Forget();
}

} // namespace Kwex::Valdor
