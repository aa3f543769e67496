#pragma once

#include "backend/switches/Command.h"

#include <span>

namespace Kwex::Backend {

class Server;
struct Player;

/// A switch at work.
struct Turn {
    Backend::Server& Server;
    Backend::Command Command;
    std::string Answer;
};

struct Switch {
    std::string_view Name;
    std::string_view Arguments;
    std::string_view Meaning;
    void (*Run)(Turn&);
};

// These take the next word, and throw where it names nobody.
Player& Who(Turn& turn);
Player& WhichCompanion(Turn& turn);

/// Those of matches, rounds and their datagrams.
std::span<const Switch> RoundSwitches();
/// Those of the flag rounds and their words.
std::span<const Switch> FlagSwitches();

} // namespace Kwex::Backend
