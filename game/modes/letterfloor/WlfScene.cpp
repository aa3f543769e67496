/*
 * Ties the letter floor's two session types to their scene data, and starts the analytics when the
 * scene has loaded. The course name is worked out once, when the data is made, and then serves as
 * the scene's name.
 */
#include "game/modes/letterfloor/WlfScene.h"

#include "game/match/GameSceneFactory.h"
#include "game/match/analytics/SectionAnalyticsManager.h"
#include "game/modes/common/CourseName.h"
#include "game/modes/letterfloor/WlfManagers.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<WlfSceneData> WlfRow{SessionType::Wlf, SessionType::Wlfn};

// The setup has been moved into the base, so the name is read from *this, which the base has
// filled by then.
WlfSceneData::WlfSceneData(RoundSetup setup)
    : BaseMultiplayerGameSceneData(std::move(setup)), Course(CourseName(*this, {SessionType::Wlf, SessionType::Wlfn}))
{
}

void WlfScene::Describe(TypeBuilder<WlfScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfScene");
    type.Base<BaseMultiplayerGameScene>();
    type.Required("SectionAnalyticsManager", &WlfScene::SectionAnalyticsManager);
    type.Required("PlayerAnalyticsManager", &WlfScene::PlayerAnalyticsManager);
}
LIST_TYPE(WlfScene);

Task<> WlfScene::GameDidLoad()
{
    // The base finishes its own loading before either analytics manager is given the sync system.
    co_await BaseMultiplayerGameScene::GameDidLoad();
    SectionAnalyticsManager->Init(OrbisSyncSystem);
    PlayerAnalyticsManager->Init(OrbisSyncSystem);
}

} // namespace Kwex::Valdor
