/*
 * Fades a single number of a mesh's material, for a snake that flashes and a tile that glows. Both
 * views go through MvwFadingView, whose one tween is stopped before a new value or fade takes
 * over.
 */
#include "game/modes/snakes/MvwViews.h"

#include "engine/animation/PictureTweens.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"

namespace Kwex::Valdor {

void MvwFadingView::Describe(TypeBuilder<MvwFadingView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Mvw.MvwFadingView");
    type.Base<Component>();
    type.Member("TweenDuration", &MvwFadingView::TweenDuration);
    type.Member("FlashCurve", &MvwFadingView::FlashCurve);
    type.Member("FadeProperty", &MvwFadingView::FadeProperty);
}

void MvwFadingView::SetFade(Drawable& mesh, float value)
{
    // A fade still running would overwrite the value set here.
    Fading.Kill();
    mesh.OwnMaterial()->SetFloat(ShaderWord(FadeProperty), value);
}

void MvwFadingView::FadeTo(Drawable& mesh, float value)
{
    Fading.Kill();
    Fading = TweenFloat(*this, mesh.OwnMaterial(), ShaderWord(FadeProperty), value, TweenDuration).SetEase(FlashCurve);
}

void MvwSnakeView::Describe(TypeBuilder<MvwSnakeView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Mvw.MvwSnakeView");
    type.Base<MvwFadingView>();
    type.Required("ParticlesAttackGlow", &MvwSnakeView::ParticlesAttackGlow);
    type.Required("SnakeMesh", &MvwSnakeView::SnakeMesh);
}
LIST_TYPE(MvwSnakeView);

void MvwSnakeView::OnEnabled()
{
    // An attack leaves the number at 1, so a snake that is enabled again has to be put back to
    // dark.
    SetFade(*SnakeMesh, 0);
}

void MvwSnakeView::SnakeAttack()
{
    ParticlesAttackGlow->Play();
    // Without this a second attack would fade from 1 to 1 and show no flash.
    SetFade(*SnakeMesh, 0);
    FadeTo(*SnakeMesh, 1);
}

void MvwTortoiseTileView::Describe(TypeBuilder<MvwTortoiseTileView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Mvw.MvwTortoiseTileView");
    type.Base<MvwFadingView>();
    type.Required("TileMesh", &MvwTortoiseTileView::TileMesh);
}
LIST_TYPE(MvwTortoiseTileView);

void MvwTortoiseTileView::Glow(bool isOn)
{
    // Turning off a tile that is already dark does no harm, so callers need not know its state.
    FadeTo(*TileMesh, isOn ? 1 : 0);
}

} // namespace Kwex::Valdor
