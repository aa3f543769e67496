#pragma once
#include "engine/base/Shared.h"
#include "game/Valdor.h"

#include <string>

namespace Kwex::Valdor {

/// One word category of the round, shared by its two cards.
class PindoCategory final : public Shared {
public:
    PindoCategory(std::uint8_t index, std::string name) : Index(index), Name(std::move(name)) {}

    std::string ToString() const;

    const std::uint8_t Index; ///< in the server's list
    const std::string Name;
    std::string Answer;    ///< what the local player has typed
    bool Answered = false; ///< closed for the local team
    bool LocalPlayerAnswered = false;
};

} // namespace Kwex::Valdor
