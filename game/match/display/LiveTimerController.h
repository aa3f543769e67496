/*
 * Declares the race clock, which gets its time from its synchronizable base and its start and stop
 * from events.
 */
#pragma once
#include "engine/objects/Event.h"
#include "game/match/LocalGameState.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class GameModeConfig;
class TextController;

/// The time run so far, in races only.
class LiveTimerController final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<LiveTimerController>& type);

    void Init(const GameModeConfig& gameModeConfig);
    void Hide();

private:
    void OnStep() override;
    // Drops the subscriptions, whose handlers hold a plain pointer to this. Init is what makes
    // them, so it has to run again before the clock reacts to events.
    void OnDisabled() override { Subscriptions.clear(); }
    void OnGameStateChanged(LocalGameState state);
    void ShowTime(TimeSpan time);

    ObjectRef<TextController> TimerText;
    ObjectRef<KinomatorBase> Kinomator;

    std::vector<Subscription> Subscriptions;
    TimeSpan IntroTime;
    bool UpdateTimer = false;
};

} // namespace Kwex::Valdor
