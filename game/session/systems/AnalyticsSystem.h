#pragma once
#include "game/session/Words.h"
#include "game/session/components/GameStateValue.h"
#include "realtime/entities/BaseSystem.h"

namespace Kwex::Valdor {

class IAnalyticsSystemListener {
public:
    virtual ~IAnalyticsSystemListener() = default;
    virtual void OnRoundOpen() = 0;
};

/// What the usage reports want to know of a round. It runs once, in the first tick that knows the local player.
class AnalyticsSystem final : public BaseSystem {
public:
    void RegisterListener(Ref<IAnalyticsSystemListener> listener) { Listener = std::move(listener); }
    void RemoveListener() { Listener = nullptr; }

    bool LocalPlayerStartedAsSpectator() const { return StartedAsSpectator; }
    int GetCurrentActivePlayersAmount() const;
    int GetPlayersStartedPlaying() const; // those with a verdict
    int GetSpectatorsAmount() const;      // those without one

    // Both throw before the first snapshot.
    GameStateValue GetGameStateValue() const;
    TimeSpan GetGameStateTime() const;

    void Update(TimeSpan dt) override;

private:
    Ref<IAnalyticsSystemListener> Listener;
    bool StartedAsSpectator = false;
};
using IAnalyticsSystem = AnalyticsSystem;

} // namespace Kwex::Valdor
