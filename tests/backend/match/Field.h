#pragma once

#include "backend/match/rules/GameList.h"
#include "engine/base/Files.h"

namespace Kwex::Backend {

inline const Content& ShippedContent()
{
    static const Content content(Orbis::FindProgramHome() / "content/backend");
    return content;
}

/// A player's id, and token too, is their letter sixteen times.
inline Guid IdOfLetter(char letter)
{
    Guid id;
    id.Bytes.fill(static_cast<std::uint8_t>(letter));
    return id;
}

/// The first round of the classic mode, with a letter for each player in the order of their indices. Capitals are humans,
/// who carry a banana of level 3; small letters are bots, the dumber the later in the alphabet. After a "+" come spectators.
inline RoundSetup SetUpField(std::string_view game, std::string_view field, int places)
{
    const Content& content = ShippedContent();
    const MiniGame& played = content.Playlist.GameNamed(game);
    RoundSetup setup{content, content.DefaultMode(), played, RulesFor(played), content.Matches, TimeSpan::FromSeconds(100)};
    setup.Places = places;
    setup.Seed = 0x12a;
    auto* list = &setup.Players;
    for (const char letter : field) {
        if (letter == '+') {
            list = &setup.Spectators;
            continue;
        }
        Entrant& entrant = list->emplace_back(Entrant{.Id = IdOfLetter(letter), .Name = {letter}, .Skin = 4, .Colour = 7});
        entrant.IsBot = letter >= 'a';
        if (entrant.IsBot)
            entrant.Dumbness = (letter - 'a') / 32.0;
        else
            entrant.Abilities = {{"Banana", 1, 3}};
    }
    return setup;
}

} // namespace Kwex::Backend
