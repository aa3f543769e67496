#pragma once

#include "backend/data/Described.h"

// The shape of content/backend/modes.json, which explains its members.
namespace Kwex::Backend {

/// The courses have no more spawn points, and the screen after a round no more pedestals.
inline constexpr int MostPlayers = 16;
inline constexpr int MostPlaces = 12;

enum class GameKind { Race, Survival, Score, Teams };
BOOST_DESCRIBE_ENUM(GameKind, Race, Survival, Score, Teams)

/// With the numbers that travel.
enum class MedalKind : std::uint8_t { None = 0, Bronze = 10, Silver = 20, Gold = 30 };
BOOST_DESCRIBE_ENUM(MedalKind, None, Bronze, Silver, Gold)

struct MiniGame {
    std::string Name;
    std::string Short;
    GameKind Kind = GameKind::Race;
    TimeSpan Limit;
    int Players = 0;
    int Places = 0;

    /// Whether its record is a time, and no score.
    bool IsTimed() const { return Kind == GameKind::Race || Kind == GameKind::Survival; }
};
BOOST_DESCRIBE_STRUCT(MiniGame, (), (Name, Short, Kind, Limit, Players, Places))

struct ModeRound {
    int Qualify = 0;
    int CoinsIfEliminated = 0;
    std::vector<std::string> Games;
};
BOOST_DESCRIBE_STRUCT(ModeRound, (), (Qualify, CoinsIfEliminated, Games))

struct DumbnessRange {
    double Least = 0;
    double Most = 0;
};
BOOST_DESCRIBE_STRUCT(DumbnessRange, (), (Least, Most))

struct Mode {
    std::string Name;
    Words Title;
    Words Hint;
    bool Default = false;
    bool Tutorial = false;
    bool Weekly = false;
    bool Medals = true;
    int Players = 0;
    DumbnessRange Dumbness;
    int CoinsForWinner = 0;
    int CardColour = 0;
    TimeSpan Countdown;
    std::string Picture;
    std::vector<ModeRound> Rounds;
};
BOOST_DESCRIBE_STRUCT(Mode, (),
    (Name, Title, Hint, Default, Tutorial, Weekly, Medals, Players, Dumbness, CoinsForWinner, CardColour, Countdown, Picture,
        Rounds))

struct MedalPlaces {
    int Gold = 0;
    int Silver = 0;
    int Bronze = 0;
};
BOOST_DESCRIBE_STRUCT(MedalPlaces, (), (Gold, Silver, Bronze))

struct Playlist {
    std::vector<Mode> Modes;
    std::vector<MedalPlaces> Medals;
    std::vector<MiniGame> Games;

    /// By its name or its short one; throws NotFoundError.
    const MiniGame& GameNamed(std::string_view name) const;
    /// For who has qualified. Rounds count from 1.
    MedalKind MedalFor(const Mode& mode, int round, int place) const;
    /// None lies beyond the round's places.
    MedalPlaces MedalPlacesOf(const Mode& mode, int round) const;

    /// Throws where a mode names an unknown game, or asks for a field that no client can show.
    void Check() const;
};
BOOST_DESCRIBE_STRUCT(Playlist, (), (Modes, Medals, Games))

} // namespace Kwex::Backend
