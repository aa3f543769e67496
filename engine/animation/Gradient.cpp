/*
 * Gives a colour for a time from two separate lists of keys, one for colour and one for alpha,
 * whose times need not match. Evaluate looks up each list with the same ValueAt and puts the
 * results together. Between and the short form fill both lists from whole colours, so that their
 * alpha is not lost.
 */
#include "engine/animation/Gradient.h"

#include "engine/base/Authored.h"
#include "engine/base/TypeBuilder.h"

#include <algorithm>

namespace Orbis {

namespace {

using Orbis::Lerp;

// Stands before ValueAt because a template finds a function for plain floats only if it is
// declared earlier.
float Lerp(float from, float to, float share)
{
    return from + (to - from) * share;
}

template <class Key, class Value>
Value ValueAt(const std::vector<Key>& keys, Value Key::* value, float time, bool isStepped)
{
    // The keys must not be empty, which Evaluate checks first. As the key found is strictly later
    // than the time, the division below has a positive divisor.
    const auto next = std::ranges::find_if(keys, [time](const Key& key) { return key.Time > time; });
    if (next == keys.begin())
        return keys.front().*value;
    const Key& from = *(next - 1);
    if (next == keys.end() || isStepped)
        return from.*value;
    return Lerp(from.*value, (*next).*value, (time - from.Time) / (next->Time - from.Time));
}

Gradient ReadShortGradient(const Authored& text)
{
    Gradient gradient;
    const std::vector<Authored> items = text.Items();
    for (std::size_t index = 0; index < items.size(); ++index) {
        Colour colour;
        ReadAuthored(items[index], TypeOf<Colour>(), &colour);
        // Three colours stand at 0, 0.5 and 1. For a single colour the time makes no difference,
        // since one key holds on both sides.
        const float time = InverseLerp(0, float(items.size() - 1), float(index));
        gradient.Colours.push_back({time, colour});
        gradient.Alphas.push_back({time, colour.A});
    }
    return gradient;
}

} // namespace

Gradient Gradient::Between(Colour from, Colour to)
{
    return {.Colours = {{0, from}, {1, to}}, .Alphas = {{0, from.A}, {1, to.A}}};
}

Colour Gradient::Evaluate(float time) const
{
    Colour colour = Colours.empty() ? Colour{1, 1, 1, 1} : ValueAt(Colours, &ColourKey::Colour, time, IsStepped);
    // Replaces the alpha that came with the colour keys, so it has to follow the colour lookup.
    colour.A = Alphas.empty() ? 1 : ValueAt(Alphas, &AlphaKey::Alpha, time, IsStepped);
    return colour;
}

void Gradient::Describe(TypeBuilder<Gradient>& type)
{
    type.Name("Orbis.Gradient");
    type.ShortForm(&ReadShortGradient);
    type.Member("Colours", &Gradient::Colours);
    type.Member("Alphas", &Gradient::Alphas);
    type.Member("IsStepped", &Gradient::IsStepped);
}

void ColourKey::Describe(TypeBuilder<ColourKey>& type)
{
    type.Name("Orbis.ColourKey");
    type.Member("Time", &ColourKey::Time);
    type.Member("Colour", &ColourKey::Colour);
}

void AlphaKey::Describe(TypeBuilder<AlphaKey>& type)
{
    type.Name("Orbis.AlphaKey");
    type.Member("Time", &AlphaKey::Time);
    type.Member("Alpha", &AlphaKey::Alpha);
}

} // namespace Orbis
