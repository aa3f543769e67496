/*
 * Declares a component whose public calls each take at most one simple value. Its references come
 * from two sources: the first four are registered as required in Describe, while Hud and Brain are
 * filled by Setup.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class CameraBrain;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class CanvasManager;
class TextController;

/// The popups and fades that the timelines' signals call.
class TimelineCinematicView final : public Component {
public:
    static void Describe(TypeBuilder<TimelineCinematicView>& type);

    void Setup(CanvasManager& hud);

    void ShowGameStartPopup();
    void ShowRoundStartPopup(const std::string& roundText);
    void ShowGameEndPopup();
    // Counts from 1: team 1 has its own layout, and any other number gets the second one.
    void ShowTeam(int teamIndex);
    void HideUi(float time);
    void ShowUi(float time);
    void SetCameraBlendTime(float time);

private:
    ObjectRef<KinomatorBase> KinomatorText;
    ObjectRef<TextController> RoundText;
    ObjectRef<KinomatorBase> KinomatorTeam;
    ObjectRef<DsLayoutChanger> LayoutTeam;

    // Empty until Setup has run.
    ObjectRef<CanvasManager> Hud;
    ObjectRef<CameraBrain> Brain;
};

} // namespace Kwex::Valdor
