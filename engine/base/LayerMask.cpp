/*
 * Reads layers as files write them. Layers::Read takes one, by name or number; ReadLayerMask joins
 * several into a mask, and Describe makes it the type's short form.
 */
#include "engine/base/LayerMask.h"

#include "engine/base/Authored.h"
#include "engine/base/Layers.h"
#include "engine/base/Type.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace Orbis {

int Layers::Read(const Authored& text)
{
    // A name's place in Names is its number. An unknown name gives the place behind the last, 14,
    // which the next line refuses.
    const int layer = text.IsText() ? static_cast<int>(std::ranges::find(Names, text.Text()) - Names.begin()) : text.Integer();
    if (text.IsText() ? layer == std::ssize(Names) : !LayerMask::All().Has(layer))
        text.Fail(fmt::format("a layer from 0 to 31, or one of {}", fmt::join(Names, ", ")));
    return layer;
}

static LayerMask ReadLayerMask(const Authored& text)
{
    if (text.IsText() && text.Text() == "All")
        return LayerMask::All();
    LayerMask mask;
    for (const Authored& layer : text.Items())
        mask = mask | LayerMask::Only(Layers::Read(layer));
    return mask;
}

void LayerMask::Describe(TypeBuilder<LayerMask>& type)
{
    type.Name("Orbis.LayerMask");
    type.Member("Bits", &LayerMask::Bits);
    type.ShortForm(&ReadLayerMask);
}

} // namespace Orbis
