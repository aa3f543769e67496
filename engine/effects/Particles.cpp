/*
 * Emits, moves and draws particles. Once a round has begun, each frame moves the particles in
 * flight, spawns those that fell due, removes the expired and writes one quad for each that is
 * left. ToWorld, Unit and Pull are refreshed at the start of that work, since moving, spawning and
 * drawing read them. A new particle is moved at once by the time since it was due, which makes up
 * for long frames. Play, Stop and Clear act on the emitters found from the object, not just on
 * this one.
 */
#include "engine/effects/Particles.h"

#include "engine/base/Authored.h"
#include "engine/base/Random.h"
#include "engine/base/TypeBuilder.h"
#include "engine/objects/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>
#include <array>

namespace Orbis {

namespace {

// Keeps a round longer than zero, which the fmod and the loop in Emit need in order to work and to
// end.
constexpr float ShortestRound = 0.01f;
// Takes the place of a ParticleLook in the vertices when there is a sprite.
constexpr float SpriteLook = -1;
constexpr std::array<Vector2, 4> Corners{{{-1, -1}, {-1, 1}, {1, 1}, {1, -1}}};

} // namespace

void Particles::Play()
{
    // A loop that is already emitting is left to run on. Other active emitters start their round
    // again, even in the middle of one, and keep what is in flight.
    for (const auto& emitter : Owner().FindAllBelow<Particles>())
        if (emitter->IsEnabled() && emitter->Owner().IsActive() && !(emitter->Loop && emitter->IsEmitting))
            emitter->BeginRound();
}

void Particles::Stop()
{
    // Particles in flight live out their time, so IsPlaying can stay true for a while.
    for (const auto& emitter : Owner().FindAllBelow<Particles>())
        emitter->IsEmitting = false;
}

void Particles::Clear()
{
    // Emission isn't touched: a running emitter goes on to fill the air again.
    for (const auto& emitter : Owner().FindAllBelow<Particles>())
        emitter->Flying.clear();
}

bool Particles::IsPlaying() const
{
    const auto isBusy = [](const auto& emitter) { return emitter->IsEmitting || !emitter->Flying.empty(); };
    return isBusy(this) || std::ranges::any_of(Owner().FindAllBelow<Particles>(), isBusy);
}

void Particles::OnEnabled()
{
    Effect::OnEnabled();
    if (PlayOnEnabled)
        BeginRound();
}

void Particles::OnDisabled()
{
    Effect::OnDisabled();
    // Unlike Stop, this also drops the particles in flight, so nothing old shows up when the
    // effect is enabled again.
    IsEmitting = false;
    Flying.clear();
}

void Particles::BeginRound()
{
    IsEmitting = true;
    // Without this mark, DestroyAtEnd would remove an object that is still waiting for its first
    // Play.
    HasPlayed = true;
    RoundTime = 0;
    Owed = 0;
}

void Particles::Advance(float seconds)
{
    if (IsEmitting || !Flying.empty()) {
        ToWorld = Owner().LocalToWorld();
        // Particles that stay in the world are simulated in world units, so lengths are scaled by
        // the object; the others get their scale from the layer's matrix.
        Unit = StaysInWorld ? UnitLength() : 1;
        // In the object's space the world's up is turned back by the object's rotation, so
        // particles fall down in the world however the object is tilted.
        Pull = -Gravity * Unit * (StaysInWorld ? Up : glm::inverse(Owner().Rotation()) * Up);
        // Moving comes before emitting, because Spawn already moves new particles by their own
        // age; the other way round they would move twice.
        for (Particle& particle : Flying)
            Move(particle, seconds);
        Emit(seconds);
        std::erase_if(Flying, [](const Particle& particle) { return particle.Age >= particle.Lifetime; });
    }
    // A layer still shown is drawn once more after the last particle is gone, because writing zero
    // quads is what hides it.
    if (!Flying.empty() || Layer.IsShown())
        Draw();
    // IsPlaying also asks the emitters below, so the object lasts until they are done.
    if (DestroyAtEnd && HasPlayed && !IsPlaying())
        Owner().Destroy();
}

void Particles::Emit(float seconds)
{
    const float length = std::max(Duration, ShortestRound);
    // Of a very long frame only the end counts: what was emitted earlier has gone by then.
    if (const float longestLife = std::max(Lifetime.Least, Lifetime.Most); Loop && seconds > longestLife)
        seconds = longestLife + std::fmod(seconds - longestLife, length);
    // Each pass covers the frame up to the end of a round. With a round of 1, a RoundTime of 0.9
    // and 0.3 seconds, it emits from 0.9 to 1 with 0.2 left over, then, if looping, from 0 to 0.2.
    while (IsEmitting && seconds > 0) {
        // Duration may have been shortened during the round, so the start is held within it.
        const float from = std::min(RoundTime, length);
        const bool isRoundOver = from + seconds >= length;
        RoundTime = isRoundOver ? length : from + seconds;
        seconds = isRoundOver ? seconds - (length - from) : 0;
        EmitBetween(from, RoundTime, seconds);
        if (isRoundOver) {
            // Reset only after emitting, since Spawn reads RoundTime for the start colour.
            RoundTime = 0;
            IsEmitting = Loop;
        }
    }
}

/// Each particle is as old as the moment it was due, so a stream is even at any frame rate.
void Particles::EmitBetween(float from, float to, float secondsSince)
{
    const auto hasRoom = [this] { return Count() < MaxCount; };
    for (const ParticleBurst& burst : Bursts)
        if (burst.Time >= from && burst.Time < to)
            for (int spawned = 0; spawned < burst.Count && hasRoom(); ++spawned)
                Spawn(secondsSince + to - burst.Time);

    const float rate = std::max(Rate * RateMultiplier, 0.0f);
    // With a rate of 10, 0.5 owed and a stretch of 0.25, 3 are owed, due 0.2, 0.1 and 0 seconds
    // before its end. At a rate of 0 nothing reaches 1, so the division isn't run.
    for (Owed += rate * (to - from); Owed >= 1 && hasRoom(); Owed -= 1)
        Spawn(secondsSince + (Owed - 1) / rate);
    // Whole particles that found no room are dropped, so they don't all burst out once there is
    // room; the fraction carries over.
    Owed -= std::floor(Owed);
}

void Particles::Spawn(float age)
{
    auto [place, direction] = Shape.Draw();
    if (StaysInWorld) {
        // A fourth component of 1 lets the object's position count and 0 leaves it out. The
        // direction keeps the object's scale, so Speed is in object units.
        place = ToWorld * Vector4(place, 1);
        direction = ToWorld * Vector4(direction, 0);
    }
    Flying.push_back({
        .Place = place,
        .Velocity = direction * Speed.Draw(),
        .Tint = StartColour.Evaluate(InverseLerp(0, Duration, RoundTime), Random::Range(0.0f, 1.0f)),
        .Age = 0,
        .Lifetime = Lifetime.Draw(),
        .Size = Size.Draw() * Unit,
        .Rotation = Rotation.Draw(),
        .Spin = Spin.Draw(),
        .Tumble = Tumble.Draw(),
        .Lot = Random::Range(0.0f, 1.0f),
    });
    // This also sets the age, so a particle already past its lifetime is erased at the end of the
    // same Advance.
    Move(Flying.back(), age);
}

void Particles::Move(Particle& particle, float seconds) const
{
    // Drag as it really decays, and the mean of both velocities: the path is the same at 30 and 60 frames a second.
    const float kept = std::exp(-Drag * seconds);
    // Without drag kept is 1 and the velocity gains exactly Pull * seconds.
    const Vector3 velocity = particle.Velocity * kept + Pull * (seconds * (1 + kept) / 2);
    particle.Place += (particle.Velocity + velocity) * (seconds / 2);
    particle.Velocity = velocity;
    particle.Age += seconds;
}

Colour Particles::ColourOf(const Particle& particle) const
{
    Colour colour = particle.Tint;
    if (ColourOverLifetime.Enabled)
        colour = colour * ColourOverLifetime.Colour.Evaluate(particle.Age / particle.Lifetime, particle.Lot);
    if (ColourBySpeed.Enabled) {
        // Velocities were scaled on spawning in the world, so the range has to be scaled too.
        const float along = InverseLerp(SpeedRange.x * Unit, SpeedRange.y * Unit, glm::length(particle.Velocity));
        colour = colour * ColourBySpeed.Colour.Evaluate(along, particle.Lot);
    }
    return colour;
}

void Particles::Draw()
{
    if (!Paint)
        Paint = MakeRef<Material>("Particle");
    // Even in the world the layer's origin is the emitter: layers are sorted by how far theirs is.
    const Vector3 origin = StaysInWorld ? Vector3(ToWorld[3]) : Vector3(0);
    // In the world the matrix only shifts, because the places already contain the object's
    // rotation and scale; the origin is taken off each vertex below to match.
    const auto vertices = WriteQuads(Flying.size(), Paint, StaysInWorld ? glm::translate(Matrix(1), origin) : ToWorld);
    if (vertices.empty())
        return;

    const Ref<Orbis::Sprite> sprite = Sprite.Get();
    Layer.Runs[0].MainTexture = sprite ? sprite->Texture() : nullptr;
    const Vector4 uv = sprite ? sprite->OuterUv() : Vector4(0, 0, 1, 1);
    // Size is the width, and the height follows the sprite's proportions.
    const float aspect = sprite ? sprite->Size().y / sprite->Size().x : 1;
    const float look = sprite ? SpriteLook : static_cast<float>(Look);

    auto vertex = vertices.begin();
    for (const Particle& particle : Flying) {
        const float growth = SizeOverLifetime.IsEmpty() ? 1 : SizeOverLifetime.Evaluate(particle.Age / particle.Lifetime);
        const float angle = glm::radians(particle.Rotation + particle.Spin * particle.Age);
        // Tumbling narrows the quad: at 60 degrees it has half its height and a shade of 0.9, and
        // past 90 degrees facing is negative and turns it over.
        const float facing = std::cos(glm::radians(particle.Tumble * particle.Age));
        const Vector2 across = Vector2(std::cos(angle), std::sin(angle)) * (particle.Size * growth / 2);
        // Swapping the parts and negating one turns the vector by a quarter, so the two sides stay
        // at right angles.
        const Vector2 upward = Vector2(-across.y, across.x) * (aspect * facing);
        const float shade = 0.8f + 0.2f * std::abs(facing); // paper catches less light when it is seen from its edge
        const auto colour = (ColourOf(particle) * Colour{shade, shade, shade, 1}).ToBytes();
        for (const Vector2 corner : Corners) {
            // All four corners get the particle's centre; their offsets travel in Uv[1].
            vertex->Position = particle.Place - origin;
            vertex->Colour = colour;
            vertex->Uv[0] = {corner.x < 0 ? uv.x : uv.z, corner.y < 0 ? uv.y : uv.w, look, Light};
            vertex->Uv[1] = {across * corner.x + upward * corner.y, corner};
            ++vertex;
        }
    }
}

void Particles::Describe(TypeBuilder<Particles>& type)
{
    type.Name("Orbis.Particles");
    type.Base<Effect>();
    type.Member("PlayOnEnabled", &Particles::PlayOnEnabled);
    type.Member("Loop", &Particles::Loop);
    type.Member("DestroyAtEnd", &Particles::DestroyAtEnd);
    type.Member("Duration", &Particles::Duration);
    type.Member("Rate", &Particles::Rate);
    type.Member("RateMultiplier", &Particles::RateMultiplier);
    type.Member("Bursts", &Particles::Bursts);
    type.Member("MaxCount", &Particles::MaxCount);
    type.Member("Shape", &Particles::Shape);
    type.Member("StaysInWorld", &Particles::StaysInWorld);
    type.Member("Lifetime", &Particles::Lifetime);
    type.Member("Speed", &Particles::Speed);
    type.Member("Size", &Particles::Size);
    type.Member("Rotation", &Particles::Rotation);
    type.Member("Spin", &Particles::Spin);
    type.Member("Tumble", &Particles::Tumble);
    type.Member("Gravity", &Particles::Gravity);
    type.Member("Drag", &Particles::Drag);
    type.Member("SizeOverLifetime", &Particles::SizeOverLifetime);
    type.Member("StartColour", &Particles::StartColour);
    type.Member("ColourOverLifetime", &Particles::ColourOverLifetime);
    type.Member("ColourBySpeed", &Particles::ColourBySpeed);
    type.Member("SpeedRange", &Particles::SpeedRange);
    type.Member("Look", &Particles::Look);
    type.Member("Sprite", &Particles::Sprite);
    type.Member("Light", &Particles::Light);
    type.Method("Play", &Particles::Play);
    type.Method("Stop", &Particles::Stop);
}
LIST_TYPE(Particles);

float ParticleRange::Draw() const
{
    // The ends may stand in either order, which is why Emit takes the larger of the two as the
    // longest life.
    return std::lerp(Least, Most, Random::Range(0.0f, 1.0f));
}

void ParticleRange::Describe(TypeBuilder<ParticleRange>& type)
{
    type.Name("Orbis.ParticleRange");
    type.Member("Least", &ParticleRange::Least);
    type.Member("Most", &ParticleRange::Most);
    type.ShortForm([](const Authored& text) {
        // A single number becomes both ends, so 3 is always 3, while a pair gives Least and then
        // Most.
        const Vector2 ends = text.IsNumber() ? Vector2(text.Number()) : text.Vector<2>();
        return ParticleRange{ends.x, ends.y};
    });
}

void ParticleBurst::Describe(TypeBuilder<ParticleBurst>& type)
{
    type.Name("Orbis.ParticleBurst");
    type.Member("Time", &ParticleBurst::Time);
    type.Required("Count", &ParticleBurst::Count);
}

void Describe(TypeBuilder<ParticleLook>& type)
{
    type.Name("Orbis.ParticleLook");
    type.Value<ParticleLook::Glow>();
    type.Value<ParticleLook::Disc>();
    type.Value<ParticleLook::Sparkle>();
    type.Value<ParticleLook::Paper>();
    type.Value<ParticleLook::Ring>();
    type.Value<ParticleLook::Puff>();
}

} // namespace Orbis
