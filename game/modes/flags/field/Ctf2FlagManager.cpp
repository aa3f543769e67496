/*
 * Mirrors the server's pool of letters on the flag bases and turns a pawn's step onto a base into
 * a grab request. Init numbers the bases and must come before the first Sync, which compares each
 * base with its letter and changes only those that differ. Touching a flag doesn't move it here:
 * the base keeps it until a later Sync brings another letter or a blank.
 */
#include "game/modes/flags/field/Ctf2FlagManager.h"

#include "engine/base/Text.h"
#include "engine/objects/SceneObject.h"
#include "framework/logging/Log.h"
#include "game/modes/flags/Ctf2Player.h"
#include "game/modes/flags/Ctf2PlayerManager.h"
#include "game/modes/flags/field/Ctf2FlagBaseController.h"
#include "game/modes/flags/field/Ctf2FlagController.h"
#include "game/pawns/PawnController.h"
#include "game/session/components/CommandType.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

// An unchanged letter returns early, so repeated syncs neither rebuild the flag nor replay its
// effect. From "A" to "B" the old flag goes and the new one counts as exchanged; from "A" to a
// blank the base ends up empty, and a "B" after that counts as freshly spawned.
static void ShowLetterOn(Ctf2FlagBaseController& base, const std::string& letter)
{
    const bool hadFlag = base.HasFlag();
    if (hadFlag && base.Flag->Letter == letter)
        return;
    if (hadFlag)
        base.RemoveFlag();
    if (!IsBlank(letter))
        base.SpawnNewFlag(letter, hadFlag ? FlagSpawnCondition::SlotExchanged : FlagSpawnCondition::SlotSpawned);
}

void Ctf2FlagManager::Describe(TypeBuilder<Ctf2FlagManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2FlagManager");
    type.Base<Component>();
    type.Required("FlagsBaseHolder", &Ctf2FlagManager::FlagsBaseHolder);
}
LIST_TYPE(Ctf2FlagManager);

void Ctf2FlagManager::Init(const Ref<IOrbisSyncSystem>& syncSystem)
{
    Output = syncSystem->GetSystem<ServerOutputSystem>();
    PlayerManager = Owner().Find<Ctf2PlayerManager>();
    FlagBases = FlagsBaseHolder->FindAllBelow<Ctf2FlagBaseController>();
    // The id is the base's index in the pool, so the order in which the bases are found must match
    // the server's. It is a single byte, which limits a scene to 256 bases.
    std::uint8_t id = 0;
    for (const ObjectRef<Ctf2FlagBaseController>& base : FlagBases)
        base->Init(id++, std::bind_front(&Ctf2FlagManager::OnPlayerEnteredFlagBase, this));
}

void Ctf2FlagManager::Sync(const std::vector<std::string>& pool)
{
    // On a mismatch no base is changed at all. The check also keeps the lookup by BaseId below
    // within the pool.
    if (pool.size() != FlagBases.size())
        return Log::E(this,
            InvalidOperationError(fmt::format(
                "Quantidade incorreta de bandeiras.\n\"PindoLettersPool\": \"{}\"\n\"Bases de bandeiras na cena\": \"{}\".",
                pool.size(), FlagBases.size())));
    for (const ObjectRef<Ctf2FlagBaseController>& base : FlagBases)
        ShowLetterOn(*base, pool[base->BaseId]);
}

void Ctf2FlagManager::ShowAllFlagsIndicatorHighlight(int seconds)
{
    for (const ObjectRef<Ctf2FlagBaseController>& base : FlagBases)
        if (base->HasFlag())
            base->Flag->ShowHighlight(seconds);
}

void Ctf2FlagManager::OnPlayerEnteredFlagBase(PawnController& pawn, Ctf2FlagBaseController& base)
{
    const Ctf2Player* const player = PlayerManager->FindPlayer(pawn);
    // Pawns without a player, empty bases and players already qualified or eliminated send
    // nothing.
    if (!player || base.IsEmpty() || player->Qualified || player->Eliminated)
        return;
    Output->SendCommand(CommandType::Grab, base.BaseId, player->ServerId);
}

} // namespace Kwex::Valdor
