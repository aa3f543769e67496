/*
 * Keeps six particle emitters and a comet's trail running, then recolours, stops and restarts some
 * of them. OnCreated moves the comet and sets off the bursts over and over, independent of the
 * steps in Play. Emitter finds each one by a name that serves both for the card and for the object
 * on its stage.
 */
#include "engine/animation/ObjectTweens.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "tests/scenes/Steps.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

class EffectsSteps final : public Steps {
public:
    static void Describe(TypeBuilder<EffectsSteps>& type)
    {
        type.Name("Tests.EffectsSteps");
        type.Base<Steps>();
    }

private:
    Particles& Emitter(std::string_view name) const
    {
        return At<Particles>(fmt::format("Page/Canvas/Cards/{0}/Stage/{0}", name));
    }

    void OnCreated() override
    {
        SceneObject& comet = Emitter("Comet").Owner();
        // The doubled angle makes a lying figure of eight: a quarter turn gives (120, 0), an
        // eighth about (85, 70).
        const auto fly = [&comet](float turn) { comet.SetLocalPosition({120 * std::sin(turn), 70 * std::sin(2 * turn), 0}); };
        // One loop is exactly a full turn at even speed, so the comet passes from the end of a
        // loop to the next without a jump.
        Tween::To(comet, [] { return 0.0f; }, fly, glm::two_pi<float>(), 2).SetEase(Ease::Linear).SetLoops(Tween::Endless);
        CallRepeatedly(0.7, 1, [this] {
            for (const char* name : {"Confetti", "Pop", "Dust"})
                Emitter(name).Play();
        });
    }

    Task<> Play() override
    {
        Trail& trail = *Emitter("Comet").Owner().Find<Trail>();
        co_await Step("all play");
        for (const char* name : {"Confetti", "Sparkles", "Pop", "Dust", "Comet", "Coins"})
            Expect(Emitter(name).IsPlaying(), fmt::format("{} plays", name));
        Expect(trail.Drawing().IsShown(), "the comet has a trail");

        co_await Step("other colours");
        Emitter("Sparkles").StartColour = ParticleColour::From(Colour::FromHex(0xFF7DB8));
        trail.Colours = Gradient::Between(Colour::FromHex(0x83F0BE), Colour::FromHex(0x4FC0FF, 0));
        trail.WidthMultiplier = 1.5f;

        co_await Step("sparkles and trail die away");
        Emitter("Sparkles").Stop();
        trail.IsEmitting = false;
        // Stopping ends only the supply, so the step waits for what is still to be seen. The
        // condition may refer to the local trail, because the coroutine stays suspended here until
        // the wait is over.
        co_await WaitUntil([&] { return !Emitter("Sparkles").IsPlaying() && !trail.Drawing().IsShown(); }, "both are gone");

        co_await Step("and come back");
        Emitter("Sparkles").Play();
        trail.IsEmitting = true;
    }
};

LIST_TYPE(EffectsSteps);

} // namespace
} // namespace Orbis
