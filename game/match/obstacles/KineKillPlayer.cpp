/*
 * Answers a pawn that enters the volume with one call on that pawn, chosen by KillVfx, and keeps
 * no state of its own.
 */
#include "game/match/obstacles/KineKillPlayer.h"

#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<KineKillPlayer::KillVfxType>& type)
{
    type.Name("Kwex.Valdor.KineKillPlayer.KillVfxType");
    type.Value<KineKillPlayer::KillVfxType::None>();
    type.Value<KineKillPlayer::KillVfxType::Shock>();
    type.Value<KineKillPlayer::KillVfxType::Drown>();
}

void KineKillPlayer::Describe(TypeBuilder<KineKillPlayer>& type)
{
    type.Name("Kwex.Valdor.KineKillPlayer");
    type.Base<Component>();
    type.Member("KillVfx", &KineKillPlayer::KillVfx);
}
LIST_TYPE(KineKillPlayer);

void KineKillPlayer::OnTriggerEnter(const Touch& touch)
{
    // Touches that yield no pawn are ignored.
    const ObjectRef<PawnController> pawn = PlayerPart<PawnController>(touch);
    if (!pawn)
        return;
    // Each case returns, so only a value outside the enum reaches the throw below. A new kind
    // needs a case here and a line in Describe.
    switch (KillVfx) {
    case KillVfxType::None:
        return pawn->FallOffMap(true);
    case KillVfxType::Shock:
        return pawn->ShockTrigger();
    case KillVfxType::Drown:
        return pawn->FallIntoWater(true);
    }
    throw ArgumentError("KillVfxType is not supported");
}

} // namespace Kwex::Valdor
