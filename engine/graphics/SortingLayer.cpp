/*
 * Gives the type builder the enum's name and its values, in order from bottom to top.
 */
#include "engine/graphics/SortingLayer.h"

#include "engine/base/Type.h"

namespace Orbis {

void Describe(TypeBuilder<SortingLayer>& type)
{
    type.Name("Orbis.SortingLayer");
    type.Value<SortingLayer::Default>();
    type.Value<SortingLayer::UI>();
    type.Value<SortingLayer::Onboarding>();
}

} // namespace Orbis
