/*
 * Shows the outcome of a round and tells the match flow when the show is over. Once the scene has
 * appeared, it offers the exit button to a player who isn't among the qualified and starts a
 * routine that fills the stand, waits and reports. The wait ends by time or by a stop request on
 * the source shared with the exit button. The report follows in both cases, and also when filling
 * the stand has thrown an exception.
 */
#include "engine/base/Guid.h"
#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "game/Valdor.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Sounds.h"
#include "game/domain/player/Player.h"
#include "game/flow/MatchFlowController.h"
#include "game/match/ExitGameButtonController.h"
#include "game/screens/qualification/QualificationPlayerManager.h"
#include "game/screens/qualification/QualificationSceneData.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/BaseValdorScene.h"

#include <algorithm>
#include <stop_token>

namespace Kwex::Valdor {

/// Between two rounds: who goes on, and who is taken away.
class QualificationScene final : public BaseValdorSceneOf<QualificationSceneData> {
public:
    static void Describe(TypeBuilder<QualificationScene>& type);

    void OnBackClick() override { ExitGameButton->OnBackClick(); }

private:
    // Counted from the moment the stand is filled, so slow loading of looks doesn't shorten the
    // show.
    static constexpr double ShowSeconds = 12;

    Task<> ValdorWillAppear() override
    {
        AudioManager::Instance()->PlayMusic(Music::Matchmaking);
        return CompletedTask();
    }

    Task<> DidAppear() override
    {
        const Guid self = GetService<IAccountService>()->PlayerLocal()->Id;
        // Only the list of the qualified is searched, so a player who is in neither list counts as
        // out and gets the button.
        const bool isQualified = std::ranges::any_of(
            SceneData()->RoundResult->Qualified, [&](const auto& player) { return player->PlayerId == self; });
        // Set up even when it is about to be hidden, because OnBackClick passes the click on
        // regardless.
        ExitGameButton->Init(*GetPersistentObject<MatchFlowController>(), Cancellation);
        ExitGameButton->Owner().SetActive(!isQualified);
        // The routine goes on by itself; DidAppear completes at once and doesn't hold up the scene
        // for the show.
        StartRoutine(RunShow());
        return CompletedTask();
    }

    Routine RunShow()
    {
        try {
            co_await QualificationPlayerManager->PopulatePlayers(SceneData()->RoundResult);
        } catch (const std::exception&) {
            Log::E(this, std::current_exception()); // the flow still waits for the report
        }
        const RoutineWait end = RealSeconds(ShowSeconds);
        // Checked again and again, so a stop request cuts the wait short instead of letting the
        // full time run.
        co_await Until([&] { return end.IsOver() || Cancellation.stop_requested(); });
        GetPersistentObject<MatchFlowController>()->OnEndedAnimation();
    }

    ObjectRef<Valdor::QualificationPlayerManager> QualificationPlayerManager;
    ObjectRef<ExitGameButtonController> ExitGameButton;
    // Stop sources and their tokens share one state, so a request made through the button's side
    // is seen in RunShow.
    std::stop_source Cancellation;
};

void QualificationScene::Describe(TypeBuilder<QualificationScene>& type)
{
    type.Name("Kwex.Valdor.Controller.QualificationScene");
    type.Base<BaseValdorScene>();
    type.Required("QualificationPlayerManager", &QualificationScene::QualificationPlayerManager);
    type.Required("ExitGameButton", &QualificationScene::ExitGameButton);
}
LIST_TYPE(QualificationScene);

} // namespace Kwex::Valdor
