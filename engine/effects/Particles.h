#pragma once

#include "engine/animation/Curve.h"
#include "engine/assets/AssetRef.h"
#include "engine/effects/Effect.h"
#include "engine/effects/EmitterShape.h"
#include "engine/effects/ParticleColour.h"
#include "engine/graphics/Sprite.h"

namespace Orbis {

/// What a particle without a sprite looks like. The shader knows these numbers.
enum class ParticleLook { Glow, Disc, Sparkle, Paper, Ring, Puff };
void Describe(TypeBuilder<ParticleLook>& type);

/// Each particle draws its own value from this. Content writes [least, most] or one number.
struct ParticleRange {
    static void Describe(TypeBuilder<ParticleRange>& type);

    float Draw() const;

    float Least = 0;
    float Most = 0;
};

/// Many particles at once, at a time within each round of the emitter.
struct ParticleBurst {
    static void Describe(TypeBuilder<ParticleBurst>& type);

    float Time = 0;
    int Count = 0;
};

/// An emitter and the small pictures that fly from it, in game time. Switching it off clears it.
/// Play, Stop and Clear reach the emitters on all objects below too, so an effect is a tree with one handle.
class Particles final : public Effect {
public:
    static void Describe(TypeBuilder<Particles>& type);

    /// Starts a round; particles of the last one fly on. A loop that is running goes on undisturbed.
    void Play();
    /// Emits no more; what flies lives to its end.
    void Stop();
    /// Takes away what flies.
    void Clear();

    /// While this emitter or one below emits or has particles.
    bool IsPlaying() const;
    int Count() const { return static_cast<int>(Flying.size()); }

    bool PlayOnEnabled = true;
    bool Loop = true;
    bool DestroyAtEnd = false; ///< the object, once it has played and is no longer playing
    float Duration = 1;        ///< of a round
    float Rate = 0;            ///< particles a second
    float RateMultiplier = 1;
    std::vector<ParticleBurst> Bursts;
    int MaxCount = 500;
    EmitterShape Shape;
    bool StaysInWorld = false; ///< particles are left behind when the object moves

    ParticleRange Lifetime{1, 1};
    ParticleRange Speed{1, 1};
    ParticleRange Size{0.2f, 0.2f};
    ParticleRange Rotation; ///< degrees
    ParticleRange Spin;     ///< degrees a second
    ParticleRange Tumble;   ///< degrees a second around its long side, as paper falls
    float Gravity = 0;      ///< towards the world's bottom, in units a second squared
    float Drag = 0;         ///< per second
    Curve SizeOverLifetime; ///< a factor; 1 if empty

    ParticleColour StartColour;
    ParticleColourModule ColourOverLifetime;
    ParticleColourModule ColourBySpeed;
    Vector2 SpeedRange{0, 1}; ///< the speeds at the two ends of ColourBySpeed

    ParticleLook Look = ParticleLook::Glow;
    AssetRef<Orbis::Sprite> Sprite; ///< shown in place of Look
    float Light = 0;                ///< 0 covers what is behind, 1 only brightens it

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void Advance(float seconds) override;

private:
    struct Particle {
        Vector3 Place;
        Vector3 Velocity;
        Colour Tint;
        float Age;
        float Lifetime;
        float Size;
        float Rotation;
        float Spin;
        float Tumble;
        float Lot;
    };

    void BeginRound();
    void Emit(float seconds);
    void EmitBetween(float from, float to, float secondsSince);
    void Spawn(float age);
    void Move(Particle& particle, float seconds) const;
    void Draw();
    Colour ColourOf(const Particle& particle) const;

    std::vector<Particle> Flying;
    Ref<Material> Paint;
    Matrix ToWorld{1};
    Vector3 Pull{0}; // gravity, in the space that particles fly in
    float Unit = 1;  // one unit of the object, in that space
    float RoundTime = 0;
    float Owed = 0; // the part of a particle that the rate has added up to
    bool IsEmitting = false;
    bool HasPlayed = false;
};

} // namespace Orbis
