/*
 * Puts a thin layer over the countdown window, so that callers need only this component. Nearly
 * every call goes straight through; the one state held here is whether golden score has been
 * shown.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/display/EndgameCountdownController.h"

namespace Kwex::Valdor {

class GameModeConfig;

/// What scenes and modes hold of the countdown. EndgameCountdownController tells how it behaves.
class EndgameCountdownManager final : public Component {
public:
    static void Describe(TypeBuilder<EndgameCountdownManager>& type);

    // Reads nothing but the timer layout from the configuration.
    void Init(const GameModeConfig& gameModeConfig) { SetTimerLayout(gameModeConfig); }
    void SetTimerLayout(const GameModeConfig& gameModeConfig);

    void UpdateTimer(TimeSpan totalTime, TimeSpan countdown) { EndgameCountdownController->UpdateTimer(totalTime, countdown); }
    void ShowTimer() { EndgameCountdownController->ShowTimer(); }
    void HideTimer(bool countdownFinished) { EndgameCountdownController->HideTimer(countdownFinished); }
    // Turns false as soon as HideTimer is called, even while the closing animation still plays.
    bool DisplayedTimer() const { return EndgameCountdownController->IsShown(); }
    void SetLabel(TextKey textKey) { EndgameCountdownController->SetTitleLabel(textKey); }
    void HideLabel() { EndgameCountdownController->HideTileLabel(); }
    void ShowGoldenScoreMode();

private:
    // The member has the name of its type, so the type needs the namespace in front.
    ObjectRef<Valdor::EndgameCountdownController> EndgameCountdownController;
    bool InGoldenScore = false;
};

} // namespace Kwex::Valdor
