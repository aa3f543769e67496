#include "backend/data/Playlist.h"

#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

const MiniGame& Playlist::GameNamed(std::string_view name) const
{
    for (const MiniGame& game : Games) {
        if (game.Name == name || game.Short == name)
            return game;
    }
    throw Orbis::NotFoundError(
        fmt::format("There is no game \"{}\"; there are {}.", name, Orbis::Join(Orbis::Select(Games, &MiniGame::Short), ", ")));
}

MedalKind Playlist::MedalFor(const Mode& mode, int round, int place) const
{
    const MedalPlaces places = MedalPlacesOf(mode, round);
    if (place <= places.Gold)
        return MedalKind::Gold;
    if (place <= places.Silver)
        return MedalKind::Silver;
    return place <= places.Bronze ? MedalKind::Bronze : MedalKind::None;
}

MedalPlaces Playlist::MedalPlacesOf(const Mode& mode, int round) const
{
    const MedalPlaces& places = Medals.at(round - 1);
    const int last = mode.Medals ? mode.Rounds.at(round - 1).Qualify : 0;
    return {std::min(places.Gold, last), std::min(places.Silver, last), std::min(places.Bronze, last)};
}

void Playlist::Check() const
{
    const auto require = [](bool holds, const std::string& who, const std::string& what) {
        if (!holds)
            throw Orbis::DataError(fmt::format("modes.json: {} needs {}.", who, what));
    };
    const auto requireField = [&](const std::string& who, int players, int places) {
        require(players >= 2 && players <= MostPlayers, who, fmt::format("2 to {} players", MostPlayers));
        require(places >= 1 && places <= MostPlaces, who, fmt::format("1 to {} who qualify", MostPlaces));
    };
    for (const MiniGame& game : Games) {
        requireField(game.Name, game.Players, game.Places);
        require(game.Limit > TimeSpan(), game.Name, "a time limit");
    }
    for (const Mode& mode : Modes) {
        require(!mode.Rounds.empty() && mode.Rounds.size() <= Medals.size(), mode.Name, "rounds, and Medals an entry for each");
        const auto [least, most] = mode.Dumbness;
        require(0 <= least && least <= most && most <= 1, mode.Name, "a range of dumbness within 0 and 1");
        for (const ModeRound& round : mode.Rounds) {
            requireField(mode.Name, mode.Players, round.Qualify);
            require(!round.Games.empty(), mode.Name, "games for each round");
            for (const std::string& game : round.Games)
                require(
                    FindBy(Games, &MiniGame::Name, game) != nullptr, mode.Name, fmt::format("an entry for {} in Games", game));
        }
    }
}

} // namespace Kwex::Backend
