#include "game/pawns/looks/VfxType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<VfxType>& type)
{
    type.Name("Kwex.Valdor.VfxType");
    type.Value<VfxType::Respawn>();
    type.Value<VfxType::KnockbackImpact>();
    type.Value<VfxType::DeathShock>();
    type.Value<VfxType::DeathDrown>();
    type.Value<VfxType::DeathAcid>();
    type.Value<VfxType::DeathFallCloud>();
    type.Value<VfxType::DeathSnakePoof>();
    type.Value<VfxType::DeathJkpCapture>();
    type.Value<VfxType::Answering>();
    type.Value<VfxType::BumperJump>();
    type.Value<VfxType::CannonLoadNeutral>();
    type.Value<VfxType::CannonLoadCorrect>();
    type.Value<VfxType::CannonLoadWrong>();
    type.Value<VfxType::CannonFireCorrect>();
    type.Value<VfxType::CannonFireWrong>();
    type.Value<VfxType::InWater>();
    type.Value<VfxType::InMud>();
    type.Value<VfxType::InJelly>();
    type.Value<VfxType::SpeedBoost>();
    type.Value<VfxType::TeleportFast>();
    type.Value<VfxType::TeleportCorrect>();
    type.Value<VfxType::TeleportWrong>();
    type.Value<VfxType::Stun>();
    type.Value<VfxType::Dash>();
    type.Value<VfxType::VictoryCheer>();
    type.Value<VfxType::GrassAppear>();
    type.Value<VfxType::GrassDisappear>();
    type.Value<VfxType::GrassGoSemitransparent>();
    type.Value<VfxType::FlagGet>();
    type.Value<VfxType::FlagDeliver>();
    type.Value<VfxType::Knockdown>();
    type.Value<VfxType::IceSlip>();
    type.Value<VfxType::SkillInvulnerable>();
}

void Describe(TypeBuilder<FootstepMaterial>& type)
{
    type.Name("Kwex.Valdor.FootstepMaterial");
    type.Value<FootstepMaterial::General>();
    type.Value<FootstepMaterial::Water>();
}

} // namespace Kwex::Valdor
