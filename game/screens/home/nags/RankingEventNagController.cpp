/*
 * Shows the ranking event as one of four layouts and decides what a click on it does. Init stores
 * the action, Show brings the button in with its layout, and RefreshLayout can be called again
 * whenever the ranking changes. Layout and click both use the same two checks, unlocked and under
 * way, in the same order. A party update triggers the first Show once the first match is no longer
 * due.
 */
#include "game/screens/home/nags/RankingEventNagController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/services/account/IAccountService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/services/ranking/IRankingService.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/CountDownTo.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TooltipController.h"
#include "game/widgets/ranking/RankingEventTheme.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static bool IsRankingUnlocked()
{
    return GetService<IAccountService>()->PlayerLocal()->Feature->IsRankingUnlocked();
}

// False both before the start and after the finish, so an event that is over looks the same as one
// still to come.
static bool IsRankingUnderWay()
{
    const Ref<IRankingService> ranking = GetService<IRankingService>();
    return ranking->IsRankingStarted() && !ranking->IsRankingFinished();
}

void RankingEventNagController::Describe(TypeBuilder<RankingEventNagController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.RankingEventNagController");
    type.Base<BasePartyUpdatableController>();
    type.Required("ButtonController", &RankingEventNagController::ButtonController);
    type.Required("EndCountdownText", &RankingEventNagController::EndCountdownText);
    type.Required("LayoutChanger", &RankingEventNagController::LayoutChanger);
    type.Required("Kinomator", &RankingEventNagController::Kinomator);
    type.Required("ParentCanvasForAlphaCheck", &RankingEventNagController::ParentCanvasForAlphaCheck);
    type.Required("ParticleParent", &RankingEventNagController::ParticleParent);
    type.Required("Tooltip", &RankingEventNagController::Tooltip);
    type.Required("Image", &RankingEventNagController::Image);
    type.Required("RankingThemeManager", &RankingEventNagController::RankingThemeManager);
}
LIST_TYPE(RankingEventNagController);

void RankingEventNagController::Init(std::function<void()> onClick)
{
    Open = std::move(onClick);
    // The button gets HandleClick instead of the caller's action, so that a locked or idle ranking
    // answers with a tooltip.
    ButtonController->SetClick([this] { HandleClick(); });
}

void RankingEventNagController::Show()
{
    RefreshLayout();
    Kinomator->PlayAnimation(KinomationPreset::Intro);
    Showing = true;
}

void RankingEventNagController::RefreshLayout()
{
    const Ref<PlayerRanking> standing = GetService<IRankingService>()->PlayerRanking();
    Image->SetSprite(RankingThemeManager->GetTheme(standing->Theme).Symbol.Get());
    // Stopped before the early returns, or an old countdown would go on writing its text under
    // another layout, and a second refresh would run two at once.
    Countdown.Stop();
    // The lock is checked first: a player without the feature sees "Locked" even while the event
    // runs.
    if (!IsRankingUnlocked())
        return LayoutChanger->ChangeTo("Locked");
    if (!IsRankingUnderWay())
        return LayoutChanger->ChangeTo("ComingSoon");
    LayoutChanger->ChangeTo(standing->IsJoined ? "Joined" : "NotJoined");
    // A countdown runs for players who have joined; the other layouts start none.
    if (standing->IsJoined)
        Countdown = StartRoutine(CountDownTo(GetService<IConfigService>()->Config()->RankingConfig->End, EndCountdownText));
}

// Checks the state again at the click, as the layout may be older. If the event ended since the
// last refresh, the button can still look joined, yet the click gives the "soon" tooltip.
void RankingEventNagController::HandleClick()
{
    if (!IsRankingUnlocked())
        Tooltip->Show(TextKey::locked_feature_tooltip,
            {fmt::to_string(GetService<ILumoRoadService>()->GetLevelForReward(Feature::Ranking))});
    else if (!IsRankingUnderWay())
        Tooltip->Show(TextKey::star_leaderboard_soon_tooltip);
    else
        Open();
}

void RankingEventNagController::SetInteractable(bool enable)
{
    ButtonController->SetInteractable(enable);
}

void RankingEventNagController::UpdateInternalData(const PartyUpdate&)
{
    // Showing keeps later party updates from playing the intro again. They don't refresh the
    // layout either; that takes a call to RefreshLayout.
    if (!Showing && !GetService<IOnboardingService>()->ShouldStartFirstMatch())
        Show();
}

void RankingEventNagController::OnUpdate()
{
    // Particles are switched, not faded: at an alpha of 0.1 they are fully on, and at 0 they are
    // off.
    ParticleParent->SetActive(ParentCanvasForAlphaCheck->InheritedAlpha() > 0);
}

} // namespace Kwex::Valdor
