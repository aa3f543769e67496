#pragma once
#include "engine/objects/Event.h"
#include "game/session/Words.h"
#include "game/session/components/GameStateValue.h"
#include "realtime/entities/BaseSystem.h"

namespace Kwex::Valdor {

/// Announces each phase of the round once, inside the tick that first reads it.
class GameStateSystem final : public BaseSystem {
public:
    GameStateValue GameState() const { return LastSeen; }
    void Update(TimeSpan dt) override;

    Event<GameStateValue> OnGameStateChanged;

private:
    GameStateValue LastSeen = GameStateValue::Connecting;
};

} // namespace Kwex::Valdor
