/*
 * Holds what the session's entities say about results: medals, records, scores and who is through
 * or out. Most of these components fill themselves from a server packet in UpdateProperties, while
 * the tags say all they have to by being present.
 */
#pragma once
#include "game/domain/match/PlayerMatchResult.h"
#include "game/session/components/ServerComponent.h"
#include "game/session/components/TeamDefinition.h"

#include <map>

namespace Kwex::Valdor::Ecs {

struct Qualified final : ServerTag {};
struct Eliminated final : ServerTag {};

struct Medal final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    MedalType ResultType = MedalType::None;
    std::string Label;
};

struct TimeRecord final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    TimeSpan Value;
    // The type is qualified because the member has the same name and hides it inside the struct.
    Valdor::RecordType RecordType = Valdor::RecordType::Unknown;
};

struct ScoreRecord final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::uint8_t Value = 0;
    Valdor::RecordType RecordType = Valdor::RecordType::Unknown;
};

/// Everyone's score, the best first.
struct GamePlayerScore final : BaseComponent {
    void UpdateProperties(FieldReader& packet);
    bool AtLeastOnePlayerScored() const;

    // Runs parallel to Score: the entries at one position belong to the same player, so reorder or
    // resize both together.
    std::vector<std::uint8_t> PlayerIndex;
    std::vector<std::uint16_t> Score;
};

/// One player's line of the GamePlayerScore.
struct PlayerScore final : BaseComponent {
    int Score = 0;
    int Position = 0; // from 0
    int Index = 0;
};

struct GameTeamScore final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::map<TeamDefinition, int> Scores; // where one team has scored, the other is there too
};

struct GameWinningScore final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::uint8_t Value = 0;
};

/// The next point wins.
struct GoldenScore final : ServerTag {};

} // namespace Kwex::Valdor::Ecs
