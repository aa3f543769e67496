/*
 * Works out a particle's colour from how far along it is and the number it drew. The mode decides
 * which fields take part; the others are ignored. Content may also use a short form, in which the
 * kind of value written chooses the mode.
 */
#include "engine/effects/ParticleColour.h"

#include "engine/base/Authored.h"
#include "engine/base/TypeBuilder.h"

namespace Orbis {

namespace {

// Text is taken as a constant colour and anything else as a gradient; the remaining fields keep
// their defaults.
ParticleColour ReadShortForm(const Authored& text)
{
    ParticleColour colour;
    if (text.IsText())
        ReadAuthored(text, TypeOf<Colour>(), &colour.Colour);
    else
        ReadAuthored(text, TypeOf<Gradient>(), &colour.Gradient);
    colour.Mode = text.IsText() ? ParticleColourMode::Constant : ParticleColourMode::Gradient;
    return colour;
}

} // namespace

Colour ParticleColour::Evaluate(float along, float lot) const
{
    switch (Mode) {
    case ParticleColourMode::Gradient:
        return Gradient.Evaluate(along);
    case ParticleColourMode::TwoColours:
        // A lot of 0.25 gives three quarters of Colour and one quarter of OtherColour, wherever
        // the particle is on its way.
        return Lerp(Colour, OtherColour, lot);
    case ParticleColourMode::TwoGradients:
        // Both gradients are read at the same point before mixing, so the colour changes along the
        // way while the particle's share of each stays put.
        return Lerp(Gradient.Evaluate(along), OtherGradient.Evaluate(along), lot);
    case ParticleColourMode::Random:
        // The lot takes the place of the way, so the colour doesn't change as the particle ages.
        return Gradient.Evaluate(lot);
    default:
        return Colour;
    }
}

void ParticleColour::Describe(TypeBuilder<ParticleColour>& type)
{
    type.Name("Orbis.ParticleColour");
    type.ShortForm(&ReadShortForm);
    type.Member("Mode", &ParticleColour::Mode);
    type.Member("Colour", &ParticleColour::Colour);
    type.Member("OtherColour", &ParticleColour::OtherColour);
    type.Member("Gradient", &ParticleColour::Gradient);
    type.Member("OtherGradient", &ParticleColour::OtherGradient);
}

void ParticleColourModule::Describe(TypeBuilder<ParticleColourModule>& type)
{
    type.Name("Orbis.ParticleColourModule");
    type.Member("Enabled", &ParticleColourModule::Enabled);
    type.Member("Colour", &ParticleColourModule::Colour);
}

void Describe(TypeBuilder<ParticleColourMode>& type)
{
    type.Name("Orbis.ParticleColourMode");
    type.Value<ParticleColourMode::Constant>();
    type.Value<ParticleColourMode::Gradient>();
    type.Value<ParticleColourMode::TwoColours>();
    type.Value<ParticleColourMode::TwoGradients>();
    type.Value<ParticleColourMode::Random>();
}

} // namespace Orbis
