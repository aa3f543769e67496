#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/widgets/ranking/RankingEventTheme.h"

namespace Orbis {
class Graphic;
class Image;
class Rectangle;
class ScrollView;
} // namespace Orbis

namespace Kwex::Tamber {
class DsImageSolid;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class IRankingService;
class PlayerRankingProfile;
class PlayerRankingProfileList;
class RankingEventPlayerView;
class RankingEventPrizeController;
class TextController;

/// The podium and the board of the ranking screen. The own row stays in view: a twin of it is pinned to the edge it left by.
class RankingEventController final : public Component {
public:
    static void Describe(TypeBuilder<RankingEventController>& type);

    void Init(const RankingEventTheme& theme, const RankingConfig& rankingConfig);
    void InitRankingProfiles(
        const PlayerRankingProfileList& profiles, Guid localPlayerId, IRankingService& rankingService, int maxPlayers);

private:
    enum class Pin { None, Top, Bottom };

    void ConfigureTheme();
    void SetMedalPointsLabel(const std::vector<MedalItem>& medalPoints);
    void InitPlayerView(RankingEventPlayerView& view, int index, const PlayerRankingProfile& profile, bool isLocalPlayer);
    void ShowFromOwnRow(const std::vector<ObjectRef<RankingEventPlayerView>>& rows);
    const RankingRewardItem* RewardOf(int position) const;
    float RowHeight() const;

    void ShowPlayerTooltip(const SceneObject& ownRow);
    void ShowPrizeTooltip(int position, Vector3 worldPosition);
    void HideTooltip(ButtonController& overlay, KinomatorBase& panel);

    void PlayerScrollChanged();
    void UpdateFixLocalPlayerPosition(float edge);

    ObjectRef<SceneObject> NoPointsPanel;
    ObjectRef<SceneObject> ListPanel;
    ObjectRef<ScrollView> List;
    ObjectRef<RankingEventPlayerView> FixedRow;
    Template RowTemplate;
    Template WaitingTemplate;
    ObjectRef<TextController> GoldPoints;
    ObjectRef<TextController> SilverPoints;
    ObjectRef<TextController> BronzePoints;
    ObjectRef<DsImageSolid> Ground;
    ObjectRef<Graphic> Glow;
    std::vector<ObjectRef<Image>> CurrencyIcons;
    std::vector<ObjectRef<Image>> PodiumPrizes; // from the first place, as the next two
    std::vector<ObjectRef<ButtonController>> PodiumButtons;
    std::vector<ObjectRef<SceneObject>> PodiumPivots;
    ObjectRef<ButtonController> PrizeTooltipOverlay;
    ObjectRef<KinomatorBase> PrizeTooltip;
    ObjectRef<Rectangle> PrizeTooltipTip;
    ObjectRef<RankingEventPrizeController> PrizeController;
    ObjectRef<ButtonController> PlayerTooltipOverlay;
    ObjectRef<KinomatorBase> PlayerTooltip;

    RankingEventTheme Theme;
    std::vector<RankingRewardItem> RankingRewardItems;
    int LocalPlayerProfileIndex = -1;
    Pin Pinned = Pin::None;
    Tween PinSlide;
};

} // namespace Kwex::Valdor
