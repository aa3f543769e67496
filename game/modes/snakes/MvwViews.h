/*
 * Declares the shared fade and the two views built on it, each of which drives one mesh of its
 * own.
 */
#pragma once
#include "engine/animation/Curve.h"
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Drawable;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

/// Lights a mesh up through one number of its material.
class MvwFadingView : public Component {
public:
    static void Describe(TypeBuilder<MvwFadingView>& type);

protected:
    // Sets the value at once and ends a running fade.
    void SetFade(Drawable& mesh, float value);
    void FadeTo(Drawable& mesh, float value);

private:
    // In seconds, and the same for lighting up and going dark.
    float TweenDuration = 0.3f;
    Curve FlashCurve;
    // Must be the name of a property in the mesh's shader.
    std::string FadeProperty = "_Fade";
    // The latest fade, kept so that the next can stop it.
    Tween Fading;
};

class MvwSnakeView final : public MvwFadingView {
public:
    static void Describe(TypeBuilder<MvwSnakeView>& type);

    void SnakeAttack();

private:
    void OnEnabled() override;

    ObjectRef<Particles> ParticlesAttackGlow;
    ObjectRef<Drawable> SnakeMesh;
};

class MvwTortoiseTileView final : public MvwFadingView {
public:
    static void Describe(TypeBuilder<MvwTortoiseTileView>& type);

    void Glow(bool isOn);

private:
    ObjectRef<Drawable> TileMesh;
};

} // namespace Kwex::Valdor
