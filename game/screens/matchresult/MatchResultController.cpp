/*
 * Stages the end of a match step by step: dress the character, bring in the road bar, give the
 * verdict, play the result area, move the road, then let the icons fly and open what follows. Init
 * comes before Show, because it stores the winner flag the verdict reads and sets up the child
 * controllers. Show wraps Perform, so that a cancel or an error still leads to the home button.
 * IsAlive is asked again after the look has loaded and after the area has played, since this
 * object may be gone by then.
 */
#include "game/screens/matchresult/MatchResultController.h"

#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/audio/AudioManager.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/pawns/characters/CharacterResult.h"
#include "game/screens/ShareButtonController.h"
#include "game/screens/TryLoadLook.h"
#include "game/screens/matchresult/ResultAreaController.h"
#include "game/services/match/IMatchService.h"
#include "game/services/share/ShareType.h"
#include "game/widgets/ranking/RankingEventTheme.h"
#include "game/widgets/topbar/LumoRoadBarController.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

// Counts from the moment the last medal has sent its icons: PlayUfoAnimations returns without
// waiting for them to land.
static constexpr TimeSpan FlightOfIcons = TimeSpan::FromSeconds(2);

void MatchResultController::Describe(TypeBuilder<MatchResultController>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchResultController");
    type.Base<Component>();
    type.Required("ResultAreaController", &MatchResultController::ResultAreaController);
    type.Required("CharacterResultController", &MatchResultController::CharacterResultController);
    type.Required("ShareButton", &MatchResultController::ShareButton);
    type.Required("Confetti", &MatchResultController::Confetti);
    type.Required("SfxVictory", &MatchResultController::SfxVictory);
    type.Required("SfxDefeat", &MatchResultController::SfxDefeat);
}
LIST_TYPE(MatchResultController);

void MatchResultController::Init(const Ref<MatchResult>& matchResult, const RankingEventTheme& theme)
{
    IsWinner = matchResult->IsWinner();
    ResultAreaController->Init(*matchResult, theme);
    CharacterResultController->Init();
    ShareButton->Init(ShareType::EndGameReward);
}

Task<> MatchResultController::Show(bool isShowImmediately)
{
    try {
        co_return co_await Perform(isShowImmediately);
    } catch (const CancelledError&) {
    } catch (const std::exception&) {
        if (IsAlive())
            Log::E(this, std::current_exception());
    }
    // Reached after success, cancel and error alike. It also covers the run where ShowAfterUfos
    // made an ad offer and left the home button closed.
    if (IsAlive())
        ResultAreaController->ShowWayHome();
}

Task<> MatchResultController::Perform(bool isShowImmediately)
{
    (void)co_await TryLoadLook(CharacterResultController, GetService<IMatchService>()->LastPartyUpdate()->PlayerSlot->Custom);
    // The loader's answer is dropped, so the show goes on whether or not the look came.
    if (!IsAlive())
        co_return;
    const ObjectRef<LumoRoadBarController> road = GetPersistentObject<TopBarController>()->LumoRoadBarController;
    road->ShowOrHide({.Enabled = true, .DisableOpenLumoRoad = true});
    // Skips the verdict, its sound and confetti, the road's movement and the icons.
    if (isShowImmediately)
        co_return co_await ResultAreaController->ShowImmediately();

    // Has to come before AnimateProgressBar: the bar stands at its old state while the area plays,
    // and so has a way to go afterwards.
    road->ResetToOldState();
    ShowVerdict();
    co_await ResultAreaController->Show();
    if (!IsAlive())
        co_return;
    co_await road->AnimateProgressBar();
    co_await ResultAreaController->PlayUfoAnimations();
    co_await Delay(FlightOfIcons, Lifetime());
    co_await ResultAreaController->ShowAfterUfos();
}

void MatchResultController::ShowVerdict()
{
    if (IsWinner)
        CharacterResultController->Victory();
    else
        CharacterResultController->Defeat();
    Confetti->SetActive(IsWinner);
    AudioManager::Instance()->PlaySfx((IsWinner ? SfxVictory : SfxDefeat).Get());
}

} // namespace Kwex::Valdor
