#pragma once
#include "game/Valdor.h"

namespace Orbis {
template <class T>
class TypeBuilder;
}

namespace Kwex::Valdor {

/// The effects that play on a pawn. The numbers travel: effect n is bit n - 1 of a pawn's effect flags.
enum class VfxType {
    Respawn = 1,
    KnockbackImpact,
    DeathShock,
    DeathDrown,
    DeathAcid,
    DeathFallCloud,
    DeathSnakePoof,
    DeathJkpCapture,
    Answering,
    BumperJump,
    CannonLoadNeutral,
    CannonLoadCorrect,
    CannonLoadWrong,
    CannonFireCorrect,
    CannonFireWrong,
    InWater,
    InMud,
    InJelly,
    SpeedBoost,
    TeleportFast,
    TeleportCorrect,
    TeleportWrong,
    Stun,
    Dash,
    VictoryCheer,
    GrassAppear,
    GrassDisappear,
    GrassGoSemitransparent,
    FlagGet,
    FlagDeliver,
    Knockdown,
    IceSlip,
    SkillInvulnerable,
};
void Describe(TypeBuilder<VfxType>& type);

inline constexpr int VfxTypeCount = int(VfxType::SkillInvulnerable);

enum class FootstepMaterial { General, Water };
void Describe(TypeBuilder<FootstepMaterial>& type);

} // namespace Kwex::Valdor
