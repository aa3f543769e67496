#pragma once
#include "game/session/components/GameStateValue.h"
#include "game/session/components/ServerComponent.h"

namespace Kwex::Valdor::Ecs {

struct GameState final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    GameStateValue Value = GameStateValue::Connecting;
    TimeSpan ElapsedTimeAfterLastStateChange;
};

struct ServerTime final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    TimeSpan TimeSinceStart;
};

struct RoundRules final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::uint8_t TotalInGamePlayers = 0;
    std::uint8_t NumberOfPlayersToQualify = 0;
    bool IsFinalRound = false;
};

struct Seed final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::uint8_t Value = 0;
};

struct EndgameCountdown final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    TimeSpan Countdown; // what is left
    TimeSpan TotalTime;
};

/// Beside an EndgameCountdown, once that is to be shown.
struct VisibleTag final : BaseComponent {};

/// Beside the RoundRules of a race.
struct QualificationProgress final : BaseComponent {
    int TotalToQualify = 0;
    int Qualified = 0;
};

/// Beside the RoundRules of a survival round.
struct EliminationProgress final : BaseComponent {
    int TotalToEliminated = 0;
    int Eliminated = 0;
};

} // namespace Kwex::Valdor::Ecs
