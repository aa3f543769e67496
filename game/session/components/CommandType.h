#pragma once
#include <cstdint>

namespace Kwex::Valdor {

/// What client and server tell each other about an entity, once.
enum class CommandType : std::uint8_t {
    Unknown = 0,
    Destroy = 1, // from the server
    Eliminate = 2,
    Qualify = 3,
    GetCoin = 4,     // with the coin's id
    CrossDoor = 5,   // with the door's id
    CrossPortal = 6, // with the portal's id
    Tag = 7,         // with the index of the tagged player
    Score = 8,
    PindoAnswer = 9, // with the category and the answer
    Capture = 10,
    Grab = 11,                // with the id of the flag's base
    Tackle = 12,              // with the index of the player run into
    Correct = 13,             // from the server
    Wrong = 14,               // from the server
    CaptureConfirmation = 17, // from the server
    Hit = 18,
    On = 19,  // with the id of a monster that spawns
    Off = 20, // with the id of a monster that hits a player
};

} // namespace Kwex::Valdor
