#pragma once

#include "engine/animation/Gradient.h"

namespace Orbis {

enum class ParticleColourMode {
    Constant,     ///< Colour
    Gradient,     ///< Gradient, along the way
    TwoColours,   ///< each particle has its own place between Colour and OtherColour
    TwoGradients, ///< likewise between Gradient and OtherGradient
    Random        ///< each particle has its own place on Gradient
};
void Describe(TypeBuilder<ParticleColourMode>& type);

/// How particles get a colour: at their start, over their life or by their speed.
/// Content may write a constant as just the colour, and a gradient as just the list of its colours.
struct ParticleColour {
    static void Describe(TypeBuilder<ParticleColour>& type);

    static ParticleColour From(Orbis::Colour colour) { return {.Colour = colour}; }
    static ParticleColour From(Orbis::Gradient gradient)
    {
        return {.Mode = ParticleColourMode::Gradient, .Gradient = std::move(gradient)};
    }

    /// Both from 0 to 1: how far along the way, and the number that the particle drew.
    Orbis::Colour Evaluate(float along, float lot) const;

    ParticleColourMode Mode = ParticleColourMode::Constant;
    Orbis::Colour Colour{1, 1, 1, 1};
    Orbis::Colour OtherColour{1, 1, 1, 1};
    Orbis::Gradient Gradient{};
    Orbis::Gradient OtherGradient{};
};

/// A colour that multiplies the start colour while it is switched on.
struct ParticleColourModule {
    static void Describe(TypeBuilder<ParticleColourModule>& type);

    bool Enabled = false;
    ParticleColour Colour;
};

} // namespace Orbis
