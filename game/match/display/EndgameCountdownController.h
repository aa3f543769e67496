#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/modes/GameModeKinds.h"

namespace Orbis {
class Image;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

/// A window with the seconds that are left and a shrinking bar, which grows urgent.
class EndgameCountdownController final : public Component {
public:
    static void Describe(TypeBuilder<EndgameCountdownController>& type);

    /// Also shows the window.
    void UpdateTimer(TimeSpan totalTime, TimeSpan countdown);
    void ShowTimer();
    /// A countdown that has run out calls for attention before it leaves.
    void HideTimer(bool countdownFinished);
    bool IsShown() const { return HasRunIntro; }

    void SetTitleLabel(TextKey textKey);
    void HideTileLabel();
    void SetTimerLayout(CountdownTimerLayoutType layoutType);
    void ShowGoldenScore();

private:
    enum class AlertState { Normal, Warning, Alert };

    void ShowSeconds(int seconds);
    void ShowAlertState(float fraction);

    ObjectRef<KinomatorBase> TimerWindowKinomator;
    ObjectRef<KinomatorBase> TimerKinomator;
    ObjectRef<KinomatorBase> NumberKinomator;
    ObjectRef<KinomatorBase> FillKinomator;
    ObjectRef<Image> FillImage;
    ObjectRef<TextController> CounterLabel;
    ObjectRef<TextController> TitleTextController;
    ObjectRef<DsLayoutChanger> LayoutChangerTimerState;
    ObjectRef<DsLayoutChanger> LayoutTimerHeaderState;

    bool HasRunIntro = false;
    AlertState CurrentAlertState = AlertState::Normal;
    int CurrentSeconds = 0;
};

} // namespace Kwex::Valdor
