/*
 * Holds at most one letter flag on a spot of the playfield and reports pawns that step onto it.
 * The owner gives it an id and a callback, then spawns and removes flags as the letters change.
 */
#include "game/modes/flags/field/Ctf2FlagBaseController.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Valdor {

void Ctf2FlagBaseController::Describe(TypeBuilder<Ctf2FlagBaseController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2FlagBaseController");
    type.Base<BaseItemHolder>();
    type.Required("PositionToSpawn", &Ctf2FlagBaseController::PositionToSpawn);
    type.Required("FlagPrefab", &Ctf2FlagBaseController::FlagPrefab);
}
LIST_TYPE(Ctf2FlagBaseController);

void Ctf2FlagBaseController::Init(std::uint8_t id, Visit action)
{
    BaseId = id;
    PawnEnteredFlagBase = std::move(action);
}

bool Ctf2FlagBaseController::HasFlag() const
{
    return static_cast<bool>(Flag);
}

// Overwrites the reference without removing a flag that is already there, so call RemoveFlag
// first.
void Ctf2FlagBaseController::SpawnNewFlag(const std::string& letter, FlagSpawnCondition spawnCondition)
{
    Flag = Instantiate(FlagPrefab, &*PositionToSpawn).Find<Ctf2FlagController>();
    Flag->Init(letter, spawnCondition, TeamDefinition::Neutral);
}

// Needs a flag to be present. The reference is cleared before the flag is told to go, so HasFlag
// is false at once.
void Ctf2FlagBaseController::RemoveFlag()
{
    std::exchange(Flag, nullptr)->Remove();
}

void Ctf2FlagBaseController::OnTriggerEnter(const Touch& touch)
{
    // Touches that come before Init find no callback and are dropped.
    if (const auto pawn = PawnManager::GetPawnPlayedHere(touch.Other); pawn && PawnEnteredFlagBase)
        PawnEnteredFlagBase(*pawn, *this);
}

} // namespace Kwex::Valdor
