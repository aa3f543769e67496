#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class CameraBrain;
class CanvasGroup;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TextController;

/// The popups and fades that the timelines' signals call.
class TimelineCinematicView final : public Component {
public:
    static void Describe(TypeBuilder<TimelineCinematicView>& type);

    void Setup(CanvasGroup& hudCanvasGroup);

    void ShowGameStartPopup();
    void ShowRoundStartPopup(const std::string& roundText);
    void ShowGameEndPopup();
    void ShowTeam(int teamIndex);
    void HideUi(float time) { FadeHud(0, time); }
    void ShowUi(float time) { FadeHud(1, time); }
    void SetCameraBlendTime(float time);

private:
    void FadeHud(float alpha, float time);

    ObjectRef<KinomatorBase> KinomatorText;
    ObjectRef<TextController> RoundText;
    ObjectRef<KinomatorBase> KinomatorTeam;
    ObjectRef<DsLayoutChanger> LayoutTeam;

    ObjectRef<CanvasGroup> HudCanvasGroup;
    ObjectRef<CameraBrain> Brain;
    Tween Fade;
};

} // namespace Kwex::Valdor
