#include "game/pawns/looks/VfxType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<VfxType>& type)
{
    type.Name("Kwex.Valdor.VfxType");
    type.Value("Respawn", VfxType::Respawn);
    type.Value("KnockbackImpact", VfxType::KnockbackImpact);
    type.Value("DeathShock", VfxType::DeathShock);
    type.Value("DeathDrown", VfxType::DeathDrown);
    type.Value("DeathAcid", VfxType::DeathAcid);
    type.Value("DeathFallCloud", VfxType::DeathFallCloud);
    type.Value("DeathSnakePoof", VfxType::DeathSnakePoof);
    type.Value("DeathJkpCapture", VfxType::DeathJkpCapture);
    type.Value("Answering", VfxType::Answering);
    type.Value("BumperJump", VfxType::BumperJump);
    type.Value("CannonLoadNeutral", VfxType::CannonLoadNeutral);
    type.Value("CannonLoadCorrect", VfxType::CannonLoadCorrect);
    type.Value("CannonLoadWrong", VfxType::CannonLoadWrong);
    type.Value("CannonFireCorrect", VfxType::CannonFireCorrect);
    type.Value("CannonFireWrong", VfxType::CannonFireWrong);
    type.Value("InWater", VfxType::InWater);
    type.Value("InMud", VfxType::InMud);
    type.Value("InJelly", VfxType::InJelly);
    type.Value("SpeedBoost", VfxType::SpeedBoost);
    type.Value("TeleportFast", VfxType::TeleportFast);
    type.Value("TeleportCorrect", VfxType::TeleportCorrect);
    type.Value("TeleportWrong", VfxType::TeleportWrong);
    type.Value("Stun", VfxType::Stun);
    type.Value("Dash", VfxType::Dash);
    type.Value("VictoryCheer", VfxType::VictoryCheer);
    type.Value("GrassAppear", VfxType::GrassAppear);
    type.Value("GrassDisappear", VfxType::GrassDisappear);
    type.Value("GrassGoSemitransparent", VfxType::GrassGoSemitransparent);
    type.Value("FlagGet", VfxType::FlagGet);
    type.Value("FlagDeliver", VfxType::FlagDeliver);
    type.Value("Knockdown", VfxType::Knockdown);
    type.Value("IceSlip", VfxType::IceSlip);
    type.Value("SkillInvulnerable", VfxType::SkillInvulnerable);
}

void Describe(TypeBuilder<FootstepMaterial>& type)
{
    type.Name("Kwex.Valdor.FootstepMaterial");
    type.Value("General", FootstepMaterial::General);
    type.Value("Water", FootstepMaterial::Water);
}

} // namespace Kwex::Valdor
