#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/widgets/ranking/RankingEventTheme.h"

namespace Orbis {
class ScrollView;
}

namespace Kwex::Valdor {

class IRankingService;
class PlayerRankingProfile;
class PlayerRankingProfileList;
class RankingConfig;
class RankingEventPlayerView;
class RankingPinnedRow;
class RankingPlayerTooltip;
class RankingPodium;
class RankingPrizeTooltip;

/// The board of the ranking screen. Around it stand the podium, the own row's twin and the tooltips, which are told what they show.
class RankingEventController final : public Component {
public:
    static void Describe(TypeBuilder<RankingEventController>& type);

    void Init(const RankingEventTheme& theme, const RankingConfig& rankingConfig);
    void InitRankingProfiles(
        const PlayerRankingProfileList& profiles, Guid localPlayerId, IRankingService& rankingService, int maxPlayers);

private:
    void InitPlayerView(RankingEventPlayerView& view, int index, const PlayerRankingProfile& profile, bool isLocalPlayer);
    void ShowFrom(int index, const std::vector<ObjectRef<RankingEventPlayerView>>& rows);
    float RowHeight() const;

    ObjectRef<SceneObject> NoPointsPanel;
    ObjectRef<SceneObject> ListPanel;
    ObjectRef<ScrollView> List;
    Template RowTemplate;
    Template WaitingTemplate;
    ObjectRef<RankingPodium> Podium;
    ObjectRef<RankingPinnedRow> PinnedRow;
    ObjectRef<RankingPlayerTooltip> PlayerTooltip;
    ObjectRef<RankingPrizeTooltip> PrizeTooltip;

    RankingEventTheme Theme;
};

} // namespace Kwex::Valdor
