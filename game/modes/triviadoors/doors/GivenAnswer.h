/*
 * Carries one answer from a door to its listeners: the question and door are filled in beforehand,
 * the giver when a pawn goes through.
 */
#pragma once
#include "game/pawns/PossessorMode.h"

#include <cstdint>
#include <string>

namespace Kwex::Valdor {

/// A pawn has gone through a door.
struct GivenAnswer {
    bool IsLocalPlayer() const { return PossessorMode == Valdor::PossessorMode::LocalPlayer; }
    std::string ToString() const;

    // Stays 0 for an Npc.
    std::uint32_t ServerPlayerId = 0;
    std::string TriviaHint;
    std::string DoorHint;
    int TriviaIndex = 0;
    int DoorIndex = 0;
    bool IsCorrect = false;
    Valdor::PossessorMode PossessorMode = Valdor::PossessorMode::None;
};

} // namespace Kwex::Valdor
