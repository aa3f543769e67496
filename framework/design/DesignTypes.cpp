/*
 * Enters the design system's component types in the type registry it is given: the bag with its
 * items, the elements, and the layout parts.
 */
#include "framework/design/DesignTypes.h"

#include "engine/base/TypeRegistry.h"
#include "framework/design/bag/Bag.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/elements/DsImage.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/elements/DsToggle.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/design/layouts/DsLayoutHelper.h"
#include "framework/design/layouts/DsLayoutIgnore.h"

namespace Kwex::Tamber {

void AddDesignTypes(TypeRegistry& types)
{
    types.Add<Bag, BagItem>();
    // DsBase describes itself too but stays out of this list: it leaves CheckAndUpdate pure, so no
    // object can be just that.
    types.Add<DsButton, DsImage, DsImageSolid, DsSpriteRenderer, DsText, DsToggle>();
    types.Add<DsLayoutChanger, DsLayoutHelper, DsLayoutIgnore>();
}

} // namespace Kwex::Tamber
