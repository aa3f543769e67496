/*
 * Fills the ranking screen of an event with rows, podium, tooltips and a pinned copy of the
 * player's own row. Init must come first, since it stores the theme and gives the prize tooltip
 * the rewards that the rows ask for. InitRankingProfiles then either shows the panel for a player
 * without points or builds the list, scrolls to the player and lets the visible rows spring in.
 * Places follow from the order of the profiles, which isn't sorted here.
 */
#include "game/screens/ranking/RankingEventController.h"

#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/screens/ranking/RankingEventPlayerView.h"
#include "game/screens/ranking/RankingPinnedRow.h"
#include "game/screens/ranking/RankingPodium.h"
#include "game/screens/ranking/RankingTooltips.h"
#include "game/services/ranking/IRankingService.h"

#include <algorithm>

namespace Kwex::Valdor {

static constexpr float SecondsBetweenRows = 0.04f;
// The last of them starts 7 times 0.04, or 0.28 seconds, after the first. Rows further down are
// there without an intro.
static constexpr int StaggeredRows = 8; // about as many as are in view

void RankingEventController::Describe(TypeBuilder<RankingEventController>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventController");
    type.Base<Component>();
    type.Required("NoPointsPanel", &RankingEventController::NoPointsPanel);
    type.Required("ListPanel", &RankingEventController::ListPanel);
    type.Required("List", &RankingEventController::List);
    type.Required("RowTemplate", &RankingEventController::RowTemplate);
    type.Required("WaitingTemplate", &RankingEventController::WaitingTemplate);
    type.Required("Podium", &RankingEventController::Podium);
    type.Required("PinnedRow", &RankingEventController::PinnedRow);
    type.Required("PlayerTooltip", &RankingEventController::PlayerTooltip);
    type.Required("PrizeTooltip", &RankingEventController::PrizeTooltip);
}
LIST_TYPE(RankingEventController);

void RankingEventController::Init(const RankingEventTheme& theme, const RankingConfig& rankingConfig)
{
    // Kept as a member because the rows are built later, in InitRankingProfiles, and need it too.
    Theme = theme;
    PlayerTooltip->Init();
    PrizeTooltip->Init(rankingConfig.RankingReward.Rewards);
    Podium->Init(Theme, rankingConfig.MedalPoints, [this](int place, Vector3 at) { PrizeTooltip->ShowPrizeTooltip(place, at); });
}

void RankingEventController::InitRankingProfiles(
    const PlayerRankingProfileList& profiles, Guid localPlayerId, IRankingService& rankingService, int maxPlayers)
{
    const auto& entries = profiles.PlayerRankingProfiles;
    const auto own = std::ranges::find_if(entries, [&](const auto& entry) { return entry->Id == localPlayerId; });
    const bool isListed = own != entries.end();
    // Only a listed player without points ends here. One who isn't listed at all still sees the
    // list, but without a pinned row.
    if (isListed && (*own)->Points < 1)
        return NoPointsPanel->SetActive(true);

    ListPanel->SetActive(true);
    // With -1 no row in the loop is marked as the player's own.
    const int ownIndex = isListed ? int(own - entries.begin()) : -1;
    SceneObject& content = List->Content()->Owner();
    std::vector<ObjectRef<RankingEventPlayerView>> rows;
    for (int i = 0; i < std::ssize(entries); i++) {
        rows.push_back(Instantiate(RowTemplate, &content).Find<RankingEventPlayerView>());
        InitPlayerView(*rows.back(), i, *entries[i], i == ownIndex);
    }
    // One waiting entry closes the list as long as there is room for more players, however many
    // are missing.
    if (std::ssize(entries) < maxPlayers)
        Instantiate(WaitingTemplate, &content);
    // Without an own row the list starts at the top.
    ShowFrom(std::max(ownIndex, 0), rows);
    PinnedRow->FixedRow->Owner().SetActive(isListed);
    if (!isListed)
        return;

    // The pinned row is a second view of the same profile, so it needs the same index for its
    // place and prize.
    InitPlayerView(*PinnedRow->FixedRow, ownIndex, **own, true);
    PinnedRow->Follow(List, ownIndex, RowHeight());
    // Shown once, then the service is told. It comes after ShowFrom, so that the tooltip meets the
    // row where scrolling has left it.
    if (rankingService.GetFirstShowRankingList()) {
        PlayerTooltip->ShowPlayerTooltip(rows[ownIndex]->Owner());
        rankingService.SetFirstShowRankingList(false);
    }
}

void RankingEventController::InitPlayerView(
    RankingEventPlayerView& view, int index, const PlayerRankingProfile& profile, bool isLocalPlayer)
{
    const auto showPrize = [this](int place, Vector3 at) { PrizeTooltip->ShowPrizeTooltip(place, at); };
    // Places count from one and indices from zero; the reward is looked up by place.
    view.Init(profile, index + 1, isLocalPlayer, showPrize, PrizeTooltip->HasReward(index + 1), Theme);
}

/// That row is the topmost, as far as the list's end allows; from there the rows spring in.
void RankingEventController::ShowFrom(int index, const std::vector<ObjectRef<RankingEventPlayerView>>& rows)
{
    // The new rows must be laid out before the jump, or the list's length wouldn't include them
    // yet.
    List->Content()->LayOutNow();
    List->JumpTo(Vertical, RowHeight() * float(index));
    // Read back instead of using the index, as the jump may have stopped at the end. With 20 rows
    // of height 100 in a view of 800, row 15 asks for 1500 but the list stops at 1200, so the
    // intro begins at row 12.
    const int first = int(List->Offset().y / RowHeight());
    // The bound by the number of rows matters near the end, where fewer than eight may be left.
    for (int i = first; i < std::min(first + StaggeredRows, int(rows.size())); i++)
        rows[i]->Kinomator->PlayAnimation(KinomationPreset::Intro, float(i - first) * SecondsBetweenRows);
}

float RankingEventController::RowHeight() const
{
    // Taken from the template, so rows must all keep its height and lie without gaps for the
    // scrolling to hit them. It must not be zero, as ShowFrom divides by it.
    return RowTemplate->Find<Rectangle>()->SizeDelta().y;
}

} // namespace Kwex::Valdor
