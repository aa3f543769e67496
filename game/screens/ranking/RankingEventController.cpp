#include "game/screens/ranking/RankingEventController.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/base/Require.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/widgets/ScrollView.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/screens/ranking/RankingEventPlayerView.h"
#include "game/screens/ranking/RankingEventPrizeController.h"
#include "game/services/ranking/IRankingService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Valdor {

static constexpr float SecondsBetweenRows = 0.04f;
static constexpr int StaggeredRows = 8; // about as many as are in view
static constexpr float PinSlideSeconds = 0.24f;
static constexpr float PrizeTooltipGap = 36; // from the middle of the prize

void RankingEventController::Describe(TypeBuilder<RankingEventController>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventController");
    type.Base<Component>();
    type.Required("NoPointsPanel", &RankingEventController::NoPointsPanel);
    type.Required("ListPanel", &RankingEventController::ListPanel);
    type.Required("List", &RankingEventController::List);
    type.Required("FixedRow", &RankingEventController::FixedRow);
    type.Required("RowTemplate", &RankingEventController::RowTemplate);
    type.Required("WaitingTemplate", &RankingEventController::WaitingTemplate);
    type.Required("GoldPoints", &RankingEventController::GoldPoints);
    type.Required("SilverPoints", &RankingEventController::SilverPoints);
    type.Required("BronzePoints", &RankingEventController::BronzePoints);
    type.Required("Ground", &RankingEventController::Ground);
    type.Required("Glow", &RankingEventController::Glow);
    type.Member("CurrencyIcons", &RankingEventController::CurrencyIcons);
    type.Member("PodiumPrizes", &RankingEventController::PodiumPrizes);
    type.Member("PodiumButtons", &RankingEventController::PodiumButtons);
    type.Member("PodiumPivots", &RankingEventController::PodiumPivots);
    type.Required("PrizeTooltipOverlay", &RankingEventController::PrizeTooltipOverlay);
    type.Required("PrizeTooltip", &RankingEventController::PrizeTooltip);
    type.Required("PrizeTooltipTip", &RankingEventController::PrizeTooltipTip);
    type.Required("PrizeController", &RankingEventController::PrizeController);
    type.Required("PlayerTooltipOverlay", &RankingEventController::PlayerTooltipOverlay);
    type.Required("PlayerTooltip", &RankingEventController::PlayerTooltip);
}
LIST_TYPE(RankingEventController);

void RankingEventController::Init(const RankingEventTheme& theme, const RankingConfig& rankingConfig)
{
    Theme = theme;
    RankingRewardItems = rankingConfig.RankingReward.Rewards;
    ConfigureTheme();
    SetMedalPointsLabel(rankingConfig.MedalPoints);
    for (int i = 0; i < std::ssize(PodiumButtons); i++)
        PodiumButtons[i]->SetClick([this, i] { ShowPrizeTooltip(i + 1, PodiumPivots.at(i)->Position()); });
    PrizeTooltipOverlay->SetClick([this] { HideTooltip(*PrizeTooltipOverlay, *PrizeTooltip); });
    PlayerTooltipOverlay->SetClick([this] { HideTooltip(*PlayerTooltipOverlay, *PlayerTooltip); });
}

void RankingEventController::ConfigureTheme()
{
    Ground->SetColor(Theme.SolidHeader);
    Ground->UpdateDesign();
    Glow->SetColour(Theme.ColorPrimary);
    for (const ObjectRef<Image>& icon : CurrencyIcons)
        icon->SetSprite(Theme.IconCurrency.Get());
    for (int i = 0; i < std::ssize(PodiumPrizes); i++)
        PodiumPrizes[i]->SetSprite(Theme.IconOfPlace(i + 1).Get());
}

void RankingEventController::SetMedalPointsLabel(const std::vector<MedalItem>& medalPoints)
{
    for (const MedalItem& medal : medalPoints) {
        const std::string points = fmt::format("+{}", medal.Stars);
        switch (medal.MedalType) {
        case MedalType::None:
            break;
        case MedalType::Bronze:
            BronzePoints->SetText(points);
            break;
        case MedalType::Silver:
            SilverPoints->SetText(points);
            break;
        case MedalType::Gold:
            GoldPoints->SetText(points);
            break;
        default:
            Require::ThrowOutOfRange("MedalType");
        }
    }
}

void RankingEventController::InitRankingProfiles(
    const PlayerRankingProfileList& profiles, Guid localPlayerId, IRankingService& rankingService, int maxPlayers)
{
    const auto& entries = profiles.PlayerRankingProfiles;
    const auto own = std::ranges::find_if(entries, [&](const auto& entry) { return entry->Id == localPlayerId; });
    const bool isListed = own != entries.end();
    LocalPlayerProfileIndex = isListed ? int(own - entries.begin()) : -1;
    if (isListed && (*own)->Points < 1)
        return NoPointsPanel->SetActive(true);

    ListPanel->SetActive(true);
    SceneObject& content = List->Content()->Owner();
    std::vector<ObjectRef<RankingEventPlayerView>> rows;
    for (int i = 0; i < std::ssize(entries); i++) {
        rows.push_back(Instantiate(RowTemplate, &content).Find<RankingEventPlayerView>());
        InitPlayerView(*rows.back(), i, *entries[i], i == LocalPlayerProfileIndex);
    }
    if (std::ssize(entries) < maxPlayers)
        Instantiate(WaitingTemplate, &content);
    ShowFromOwnRow(rows);
    FixedRow->Owner().SetActive(isListed);
    if (!isListed)
        return;

    InitPlayerView(*FixedRow, LocalPlayerProfileIndex, **own, true);
    List->Scrolled.Subscribe(*this, [this](Vector2) { PlayerScrollChanged(); });
    if (rankingService.GetFirstShowRankingList()) {
        ShowPlayerTooltip(rows[LocalPlayerProfileIndex]->Owner());
        rankingService.SetFirstShowRankingList(false);
    }
}

void RankingEventController::InitPlayerView(
    RankingEventPlayerView& view, int index, const PlayerRankingProfile& profile, bool isLocalPlayer)
{
    const auto showPrize = [this](int place, Vector3 at) { ShowPrizeTooltip(place, at); };
    view.Init(profile, index + 1, isLocalPlayer, showPrize, RewardOf(index + 1) != nullptr, Theme);
}

/// The own row is the topmost, as far as the list's end allows; from there the rows spring in.
void RankingEventController::ShowFromOwnRow(const std::vector<ObjectRef<RankingEventPlayerView>>& rows)
{
    List->Content()->LayOutNow();
    List->JumpTo(Vertical, RowHeight() * float(std::max(LocalPlayerProfileIndex, 0)));
    const int first = int(List->Offset().y / RowHeight());
    for (int i = first; i < std::min(first + StaggeredRows, int(rows.size())); i++)
        rows[i]->Kinomator->PlayAnimation(KinomationPreset::Intro, float(i - first) * SecondsBetweenRows);
}

const RankingRewardItem* RankingEventController::RewardOf(int position) const
{
    const auto reward = std::ranges::find(RankingRewardItems, position, &RankingRewardItem::Position);
    return reward == RankingRewardItems.end() ? nullptr : &*reward;
}

float RankingEventController::RowHeight() const
{
    return RowTemplate->Find<Rectangle>()->SizeDelta().y;
}

void RankingEventController::ShowPlayerTooltip(const SceneObject& ownRow)
{
    PlayerTooltipOverlay->SetActive(true);
    Rectangle& panel = Rectangle::Require(PlayerTooltip->Owner());
    const float x = panel.AnchoredPosition().x;
    const auto corners = Rectangle::Of(ownRow)->WorldCorners();
    panel.Owner().SetPosition(corners[1]); // on the upper edge, so that it hides nothing of the row
    panel.SetAnchoredPosition({x, panel.AnchoredPosition().y});
    PlayerTooltip->PlayAnimation(KinomationPreset::Intro);
}

/// It hangs below the prize, or stands above it where the screen ends too soon.
void RankingEventController::ShowPrizeTooltip(int position, Vector3 worldPosition)
{
    const RankingRewardItem* const reward = RewardOf(position);
    if (!reward)
        return;
    PrizeTooltipOverlay->SetActive(true);
    PrizeController->InitEventReward(*reward);
    Rectangle& panel = Rectangle::Require(PrizeTooltip->Owner());
    panel.LayOutNow();
    panel.Owner().SetPosition(worldPosition);
    const Vector3 prize = panel.Owner().LocalPosition();
    const bool hangs = prize.y - PrizeTooltipGap - panel.Size().y >= -panel.Above()->Size().y * panel.Above()->Pivot().y;
    const Vector2 tipSide{0.5f, hangs ? 1 : 0};
    panel.SetPivot(tipSide);
    panel.Owner().SetLocalPosition({prize.x, prize.y + (hangs ? -PrizeTooltipGap : PrizeTooltipGap), 0});
    PrizeTooltipTip->SetAnchors(tipSide, tipSide);
    PrizeTooltip->PlayAnimation(KinomationPreset::Intro);
}

void RankingEventController::HideTooltip(ButtonController& overlay, KinomatorBase& panel)
{
    panel.PlayAnimation(KinomationPreset::Outro, overlay, [&overlay] { overlay.SetActive(false); });
}

void RankingEventController::PlayerScrollChanged()
{
    const float rowTop = RowHeight() * float(LocalPlayerProfileIndex);
    const float offset = List->Offset().y;
    Pin pin = Pin::None;
    if (rowTop >= std::floor(offset + List->Viewport().Size().y))
        pin = Pin::Bottom;
    else if (rowTop + RowHeight() <= std::ceil(offset))
        pin = Pin::Top;
    if (std::exchange(Pinned, pin) == pin)
        return;
    if (pin == Pin::None)
        FixedRow->Kinomator->PlayAnimation(KinomationPreset::OutroNegative);
    else
        UpdateFixLocalPlayerPosition(pin == Pin::Top ? 1 : 0);
}

/// The edge is 0 for the bottom and 1 for the top.
void RankingEventController::UpdateFixLocalPlayerPosition(float edge)
{
    Rectangle& row = Rectangle::Require(FixedRow->Owner());
    row.SetAnchors({row.AnchorMin().x, edge}, {row.AnchorMax().x, edge});
    row.SetPivot({row.Pivot().x, edge});
    row.SetAnchoredPosition({row.AnchoredPosition().x, (edge - 0.5f) * RowHeight()});
    PinSlide.Kill();
    PinSlide = TweenAnchoredPosition(row, Axis::Y, 0, PinSlideSeconds).SetEase(Ease::OutBack);
    FixedRow->Kinomator->PlayAnimation(KinomationPreset::IntroPositive);
}

} // namespace Kwex::Valdor
