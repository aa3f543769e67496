#include "game/pawns/looks/PawnVfxController.h"

#include "engine/animation/Animator.h"
#include "engine/base/Checked.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"
#include "engine/sound/AudioSource.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/abilities/AbilityConfig.h"
#include "game/pawns/characters/SocketsController.h"
#include "game/pawns/looks/FootstepReceiver.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxConfigManager.h"
#include "game/pawns/looks/VfxPawn.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {
namespace {

std::size_t PlaceInPool(VfxType type)
{
    if (int(type) < 1 || int(type) > VfxTypeCount)
        throw ArgumentError(fmt::format("There is no effect of the number {}.", int(type)));
    return std::size_t(type) - 1;
}

} // namespace

void PawnVfxController::Describe(TypeBuilder<PawnVfxController>& type)
{
    type.Name("Kwex.Valdor.PawnVfxController");
    type.Base<Component>();
    type.Required("PawnController", &PawnVfxController::PawnController);
    type.Required("AnimatorController", &PawnVfxController::AnimatorController);
    type.Required("List", &PawnVfxController::List);
    type.Required("Look", &PawnVfxController::Look);
    type.Member("VfxFootsteps", &PawnVfxController::VfxFootsteps);
    type.Member("VfxFootstepsWater", &PawnVfxController::VfxFootstepsWater);
    type.Member("VfxFootstepsIceSlip", &PawnVfxController::VfxFootstepsIceSlip);
    type.Required("VfxAudioSource", &PawnVfxController::VfxAudioSource);
    type.Required("VfxAbilityUse", &PawnVfxController::VfxAbilityUse);
    type.Required("ParticleAbilitySprite", &PawnVfxController::ParticleAbilitySprite);
    type.Member("LayerIdDefault", &PawnVfxController::LayerIdDefault);
    type.Member("LayerIdCharacters", &PawnVfxController::LayerIdCharacters);
    type.Member("DebugReference", &PawnVfxController::DebugReference);
}
LIST_TYPE(PawnVfxController);

void PawnVfxController::Init()
{
    const SocketsController& model = *AnimatorController->SocketsController;
    for (const ObjectRef<Drawable>& renderer : model.Owner().FindAllBelow<Drawable>())
        Surfaces.push_back({renderer, nullptr});
    if (!Usual)
        Usual = Look.Get();
    model.Animator->Owner().FindOrAdd<FootstepReceiver>().Init(*this);
    if (IsSeeThrough)
        ShowSolidity();
    ShowMaterials();
}

void PawnVfxController::PlayVfx(VfxType type)
{
    ObjectRef<Vfx>& effect = VfxsInPool[PlaceInPool(type)];
    if (!effect)
        effect = MakeVfx(type);
    VfxPawn::PlayOn(*effect, *this);
}

Vfx& PawnVfxController::MakeVfx(VfxType type)
{
    const Template* const source = List->Find(type);
    if (!source)
        throw NotFoundError(fmt::format("The catalogue of effects lacks \"{}\".", NameOf(type)));
    Vfx& effect = *Instantiate(*source, &Owner()).Find<Vfx>();
    effect.SetupPawnAudioPlayer(VfxAudioSource, PawnController->IsLocalPlayer());
    return effect;
}

void PawnVfxController::StopVfx(VfxType type)
{
    if (const ObjectRef<Vfx>& effect = VfxsInPool[PlaceInPool(type)])
        effect->Stop();
}

void PawnVfxController::Postpone(VfxType type)
{
    if (const auto changing = VfxsInPool[PlaceInPool(type)].As<VfxPawn>())
        changing->Postpone();
}

void PawnVfxController::Ban(VfxType type)
{
    Banned |= GetEcsVfxType(type);
    if (const ObjectRef<Vfx>& effect = VfxsInPool[PlaceInPool(type)])
        effect->Owner().Destroy();
}

bool PawnVfxController::IsPlaying(VfxType type) const
{
    const ObjectRef<Vfx>& effect = VfxsInPool[PlaceInPool(type)];
    return effect && effect->IsPlaying;
}

void PawnVfxController::PlayAbilityUseVfx(const Ref<AbilityConfig>& ability)
{
    if (!ability)
        return;
    ParticleAbilitySprite->Sprite = ability->Icon;
    VfxAbilityUse->Play();
}

Routine PawnVfxController::RespawnAfterRespawnTime()
{
    co_await Seconds(PawnController->GameplayConfig->RespawnTime);
    PlayVfx(VfxType::Respawn);
}

void PawnVfxController::PlayFootstep(int foot)
{
    if (!FootstepsShowing || Transparency() > 0) // each step on the ground switches them on again, also in the grass
        return;
    const auto& onGround = CurrentFootstepMaterial == FootstepMaterial::Water ? VfxFootstepsWater : VfxFootsteps;
    At(IsSlippingOnIce ? VfxFootstepsIceSlip : onGround, foot)->Play();
}

void PawnVfxController::SetTransparency(float transparency, float duration, Colour transitionColor)
{
    Fade.Complete();
    const auto show = [this, transparency, transitionColor, fromColour = Emission](float fromAlpha, float share) {
        Alpha = std::lerp(fromAlpha, 1 - transparency, share);
        Emission = share == 1 ? transitionColor : Lerp(fromColour, transitionColor, share);
        ShowMaterials();
    };
    Fade = Tween::Along(*this, [this] { return Alpha; }, show, duration);
    IsSeeThrough = transparency > 0;
    ShowSolidity();
}

void PawnVfxController::ShowSolidity()
{
    for (const Surface& surface : Surfaces) {
        surface.Renderer->CastsShadow = !IsSeeThrough;
        if (PawnController->IsLocalPlayer())
            surface.Renderer->Owner().Layer = IsSeeThrough ? LayerIdDefault : LayerIdCharacters;
    }
}

void PawnVfxController::SetInvulnerability(bool isOn)
{
    if (std::exchange(IsInvulnerable, isOn) == isOn)
        return;
    ShowMaterials();
    PawnController->ShowShield(isOn);
}

void PawnVfxController::LeaveCrowd(bool isOut)
{
    Usual = Look.Get();
    if (isOut) {
        Usual = Usual->Copy();
        Usual->SetKeyword("_CROWD", false);
    }
    for (Surface& surface : Surfaces)
        surface.Changed = nullptr;
    ShowMaterials();
}

void PawnVfxController::ShowMaterials()
{
    const bool looksAsUsual = Alpha == 1 && Emission == Colour::Black() && !IsInvulnerable;
    for (Surface& surface : Surfaces) {
        if (looksAsUsual) {
            surface.Renderer->SetSharedMaterial(Usual);
            continue;
        }
        if (!surface.Changed) {
            surface.Changed = Usual->Copy();
            surface.Changed->SetInt("_CanBeTransparent", 1);
        }
        surface.Changed->SetFloat("_Alpha", Alpha);
        surface.Changed->SetColour("_EmissionColor", Emission);
        surface.Changed->SetInt("_Invulnerable", IsInvulnerable);
        surface.Renderer->SetSharedMaterial(surface.Changed);
    }
}

void PawnVfxController::SetAnimatorSpeed(float rate)
{
    AnimatorController->SetAnimatorSpeed(rate);
}

void PawnVfxController::HideVisualElements(bool hide)
{
    AnimatorController->HideVisualElements(hide);
}

EcsVfxType PawnVfxController::GetEcsVfxType(VfxType type)
{
    if (type == VfxType::GrassAppear || type == VfxType::GrassDisappear || type == VfxType::GrassGoSemitransparent)
        return EcsVfxType::None;
    return EcsVfxType(std::uint64_t(1) << PlaceInPool(type));
}

EcsVfxType PawnVfxController::GetFlags() const
{
    EcsVfxType flags{};
    for (int number = 1; number <= VfxTypeCount; number++)
        if (IsPlaying(VfxType(number)))
            flags |= GetEcsVfxType(VfxType(number));
    return flags;
}

void PawnVfxController::SetFlags(EcsVfxType networkFlags)
{
    for (int number = 1; number <= VfxTypeCount; number++) {
        const auto type = VfxType(number);
        const EcsVfxType flag = GetEcsVfxType(type);
        if (flag == EcsVfxType::None)
            continue;
        if (!HasFlag(networkFlags, flag) || HasFlag(Banned, flag))
            StopVfx(type);
        else if (List->Find(type))
            PlayVfx(type);
    }
}

} // namespace Kwex::Valdor
