#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Orbis {
class Canvas;
}

namespace Kwex::Valdor {

class AnnouncementPanelController;
class CanvasManager;
class ClassificationWindowController;
class EndgameCountdownManager;
class GameModeGoalController;
class GamepadController;
class GamePlayerScoreController;
class LiveTimerController;
class LoadingOverlayController;
class MedalDisplayController;
class PerformanceDisplayController;
class QualificationBannerController;
class SpectatorManager;
class TimeSynchronizerManager;
class TriviaViewManager;
class TurnWindowController;
class UiInfoDisplayManager;
class UnstableConnectionOverlayController;

/// Where everything in a round finds the widgets of its display: `GameCanvasEssentials::Essentials->SpectatorManager`.
class GameCanvasEssentials final : public Component {
public:
    static void Describe(TypeBuilder<GameCanvasEssentials>& type);

    /// The one created last. Absent between rounds; a parting callback can still read it through Readable.
    inline static ObjectRef<GameCanvasEssentials> Essentials;

    /// The first on the banner, or the first that is not. May be absent.
    ObjectRef<PerformanceDisplayController> GetPerformanceDisplay(bool onBanner) const;

    /// Set by the scene while it loads.
    ObjectRef<Canvas> RootCanvas;

    ObjectRef<Valdor::CanvasManager> CanvasManager;
    ObjectRef<Valdor::GamepadController> GamepadController;
    ObjectRef<Valdor::EndgameCountdownManager> EndgameCountdownManager;
    ObjectRef<UnstableConnectionOverlayController> UnstableConnectionOverlay;
    ObjectRef<LoadingOverlayController> LoadingOverlay;
    ObjectRef<Valdor::SpectatorManager> SpectatorManager;
    ObjectRef<Valdor::QualificationBannerController> QualificationBannerController;
    ObjectRef<Valdor::MedalDisplayController> MedalDisplayController;
    ObjectRef<Valdor::UiInfoDisplayManager> UiInfoDisplayManager;
    std::vector<ObjectRef<PerformanceDisplayController>> PerformanceDisplayControllerList;
    ObjectRef<Valdor::TimeSynchronizerManager> TimeSynchronizerManager;
    ObjectRef<ClassificationWindowController> ClassificationController;
    ObjectRef<Valdor::TurnWindowController> TurnWindowController;
    ObjectRef<Valdor::AnnouncementPanelController> AnnouncementPanelController;
    ObjectRef<Valdor::GameModeGoalController> GameModeGoalController;
    ObjectRef<Valdor::TriviaViewManager> TriviaViewManager;
    ObjectRef<Valdor::LiveTimerController> LiveTimerController;
    ObjectRef<Valdor::GamePlayerScoreController> GamePlayerScoreController;

private:
    void OnCreated() override;
};

} // namespace Kwex::Valdor
