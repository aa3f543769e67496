#pragma once
#include "game/session/Words.h"
#include "game/session/components/GameStateValue.h"
#include "realtime/entities/BaseSystem.h"

#include <optional>

namespace Kwex::Valdor {

class IAnalyticsSystemListener {
public:
    virtual ~IAnalyticsSystemListener() = default;
    virtual void OnRoundOpen() = 0;
};

/// What the usage reports want to know of a round. It runs until it has announced the opening: once, and not before the first
/// tick that knows the local player.
class AnalyticsSystem final : public BaseSystem {
public:
    void RegisterListener(Ref<IAnalyticsSystemListener> listener) { Listener = std::move(listener); }
    void RemoveListener() { Listener = nullptr; }

    bool LocalPlayerStartedAsSpectator() const { return StartedAsSpectator.value_or(false); }
    int GetCurrentActivePlayersAmount() const;
    int GetPlayersStartedPlaying() const; // those with a verdict
    int GetSpectatorsAmount() const;      // those without one

    // Both throw before the first snapshot.
    GameStateValue GetGameStateValue() const;
    TimeSpan GetGameStateTime() const;

    void Update(TimeSpan dt) override;

private:
    Ref<IAnalyticsSystemListener> Listener;
    std::optional<bool> StartedAsSpectator; // as the first tick that knew the player had it
};
using IAnalyticsSystem = AnalyticsSystem;

} // namespace Kwex::Valdor
