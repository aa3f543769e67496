#include "game/match/GameCanvasEssentials.h"

#include "game/match/CanvasManager.h"
#include "game/match/SpectatorManager.h"
#include "game/match/clock/TimeSynchronizerManager.h"
#include "game/match/display/AnnouncementPanelController.h"
#include "game/match/display/ClassificationWindowController.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/match/display/GameModeGoalController.h"
#include "game/match/display/GamePlayerScoreController.h"
#include "game/match/display/LiveTimerController.h"
#include "game/match/display/MedalDisplayController.h"
#include "game/match/display/PerformanceDisplayController.h"
#include "game/match/display/QualificationBannerController.h"
#include "game/match/display/TurnWindowController.h"
#include "game/match/display/followers/UiInfoDisplayManager.h"
#include "game/match/display/loading/LoadingOverlayController.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/match/input/GamepadController.h"
#include "game/match/scene/UnstableConnectionOverlayController.h"

namespace Kwex::Valdor {

void GameCanvasEssentials::Describe(TypeBuilder<GameCanvasEssentials>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameCanvasEssentials");
    type.Base<Component>();
    type.Member("CanvasManager", &GameCanvasEssentials::CanvasManager);
    type.Member("GamepadController", &GameCanvasEssentials::GamepadController);
    type.Member("EndgameCountdownManager", &GameCanvasEssentials::EndgameCountdownManager);
    type.Member("UnstableConnectionOverlay", &GameCanvasEssentials::UnstableConnectionOverlay);
    type.Member("LoadingOverlay", &GameCanvasEssentials::LoadingOverlay);
    type.Member("SpectatorManager", &GameCanvasEssentials::SpectatorManager);
    type.Member("QualificationBannerController", &GameCanvasEssentials::QualificationBannerController);
    type.Member("MedalDisplayController", &GameCanvasEssentials::MedalDisplayController);
    type.Member("UiInfoDisplayManager", &GameCanvasEssentials::UiInfoDisplayManager);
    type.Member("PerformanceDisplayControllerList", &GameCanvasEssentials::PerformanceDisplayControllerList);
    type.Member("TimeSynchronizerManager", &GameCanvasEssentials::TimeSynchronizerManager);
    type.Member("ClassificationController", &GameCanvasEssentials::ClassificationController);
    type.Member("TurnWindowController", &GameCanvasEssentials::TurnWindowController);
    type.Member("AnnouncementPanelController", &GameCanvasEssentials::AnnouncementPanelController);
    type.Member("GameModeGoalController", &GameCanvasEssentials::GameModeGoalController);
    type.Member("TriviaViewManager", &GameCanvasEssentials::TriviaViewManager);
    type.Member("LiveTimerController", &GameCanvasEssentials::LiveTimerController);
    type.Member("GamePlayerScoreController", &GameCanvasEssentials::GamePlayerScoreController);
}
LIST_TYPE(GameCanvasEssentials);

ObjectRef<PerformanceDisplayController> GameCanvasEssentials::GetPerformanceDisplay(bool onBanner) const
{
    for (const ObjectRef<PerformanceDisplayController>& display : PerformanceDisplayControllerList)
        if (display->IsBannerDisplay == onBanner)
            return display;
    return nullptr;
}

void GameCanvasEssentials::OnCreated()
{
    Essentials = *this;
}

} // namespace Kwex::Valdor
