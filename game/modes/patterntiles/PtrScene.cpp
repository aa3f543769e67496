/*
 * Sets up the scene of the pattern tiles. A static row ties two session types to PtrSceneData,
 * which works out the course's name once, when it is made. After loading, PtrScene hands the sync
 * system to the seed and analytics managers.
 */
#include "game/modes/patterntiles/PtrScene.h"

#include "game/match/GameSceneFactory.h"
#include "game/modes/common/CourseName.h"
#include "game/modes/common/seeds/SeedManager.h"
#include "game/modes/patterntiles/PtrManagers.h"
#include "game/modes/patterntiles/PtrTurnManager.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<PtrSceneData> PtrRow{SessionType::Ptr, SessionType::Ptrc};

// The base comes first, so CourseName can already read the round's setup from it.
PtrSceneData::PtrSceneData(RoundSetup setup)
    : BaseMultiplayerGameSceneData(std::move(setup)), Course(CourseName(*this, {SessionType::Ptr, SessionType::Ptrc}))
{
}

void PtrScene::Describe(TypeBuilder<PtrScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrScene");
    type.Base<BaseMultiplayerGameScene>();
    type.Required("TurnManager", &PtrScene::TurnManager);
    type.Required("SeedManager", &PtrScene::SeedManager);
    type.Required("AnalyticsManager", &PtrScene::AnalyticsManager);
    type.Required("DebugStep", &PtrScene::DebugStep);
}
LIST_TYPE(PtrScene);

Task<> PtrScene::GameDidLoad()
{
    // The managers are initialised only after the base has finished loading.
    co_await BaseMultiplayerGameScene::GameDidLoad();
    SeedManager->Init(OrbisSyncSystem);
    AnalyticsManager->Init(OrbisSyncSystem);
}

void PtrScene::EcsDidUpdate()
{
    // The text is put together only while the display runs.
    if (DebugStep->IsRunning())
        DebugStep->SetText(TurnManager->ToString());
}

} // namespace Kwex::Valdor
