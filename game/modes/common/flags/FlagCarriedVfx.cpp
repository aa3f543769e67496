#include "game/modes/common/flags/FlagCarriedVfx.h"

#include "engine/animation/Animator.h"
#include "engine/animation/PictureTweens.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/effects/Trail.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"
#include "engine/text/Lettering.h"
#include "game/widgets/effects/Vfx.h"
#include "game/widgets/teams/TeamColorPalette.h"

namespace Kwex::Valdor {

void FlagCarriedVfx::Describe(TypeBuilder<FlagCarriedVfx>& type)
{
    type.Name("Kwex.Valdor.Vfx.TeamVfx.FlagCarriedVfx");
    type.Base<Component>();
    type.Required("Animator", &FlagCarriedVfx::Animator);
    type.Member("StringSpawn", &FlagCarriedVfx::StringSpawn);
    type.Member("StringDrop", &FlagCarriedVfx::StringDrop);
    type.Member("StringPlace", &FlagCarriedVfx::StringPlace);
    type.Required("VfxSpawn", &FlagCarriedVfx::VfxSpawn);
    type.Required("VfxDrop", &FlagCarriedVfx::VfxDrop);
    type.Required("VfxDeliveryFlagFade", &FlagCarriedVfx::VfxDeliveryFlagFade);
    type.Required("FlagTrail", &FlagCarriedVfx::FlagTrail);
    type.Required("Renderer", &FlagCarriedVfx::Renderer);
    type.Member("TextRenderer", &FlagCarriedVfx::TextRenderer);
    type.Required("MatchColors", &FlagCarriedVfx::MatchColors);
    type.Member("IndicatorCanvasGroup", &FlagCarriedVfx::IndicatorCanvasGroup);
}
LIST_TYPE(FlagCarriedVfx);

void FlagCarriedVfx::SwitchTeamColor(TeamDefinition team)
{
    const Colour main = MatchColors->GetMain(team);
    const Colour bright = Colour::FromVector(main.ToVector() * 2.f);
    FlagTrail->Colours = Gradient::Between(bright.WithAlpha(0.5f), main.WithAlpha(0));
    Renderer->OwnMaterial()->SetColour("_FlagColor", MatchColors->GetFlagColor(team));
    for (const ObjectRef<Lettering>& letter : TextRenderer)
        letter->SetColour(MatchColors->GetText(team));
}

void FlagCarriedVfx::PlaySpawnVfx()
{
    Animator->SetTrigger(StringSpawn);
    VfxSpawn->Play();
}

void FlagCarriedVfx::PlayDropVfx()
{
    Animator->SetTrigger(StringDrop);
    VfxDrop->Play();
}

void FlagCarriedVfx::PlayPlaceVfx()
{
    Animator->SetTrigger(StringPlace);
    if (!VfxDeliveryFlagFade)
        return; // it has been played, and is gone
    VfxDeliveryFlagFade->DetachFromParent(true);
    VfxDeliveryFlagFade->Play();
}

void FlagCarriedVfx::SetTransparency(float transparency)
{
    constexpr float FadeSeconds = 0.5f;
    Fade.Kill();
    Fade = TweenFloat(*this, Renderer->OwnMaterial(), "_Alpha", 1 - transparency, FadeSeconds);
    Renderer->CastsShadow = transparency <= 0;
    FlagTrail->IsEmitting = transparency < 1;
    for (const ObjectRef<Lettering>& letter : TextRenderer)
        letter->SetColour(letter->GetColour().WithAlpha(1 - transparency));
    if (IndicatorCanvasGroup)
        IndicatorCanvasGroup->SetAlpha(transparency == 1 ? 0 : 1);
}

} // namespace Kwex::Valdor
