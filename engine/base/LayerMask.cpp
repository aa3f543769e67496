#include "engine/base/LayerMask.h"

#include "engine/base/Authored.h"
#include "engine/base/Type.h"

namespace Orbis {

static LayerMask ReadLayerMask(const Authored& text)
{
    if (text.IsText() && text.Text() == "All")
        return LayerMask::All();
    LayerMask mask;
    for (const Authored& layer : text.Items()) {
        if (!LayerMask::All().Has(layer.Integer()))
            layer.Fail("a layer from 0 to 31");
        mask = mask | LayerMask::Only(layer.Integer());
    }
    return mask;
}

void LayerMask::Describe(TypeBuilder<LayerMask>& type)
{
    type.Name("Orbis.LayerMask");
    type.Member("Bits", &LayerMask::Bits);
    type.ShortForm(&ReadLayerMask);
}

} // namespace Orbis
