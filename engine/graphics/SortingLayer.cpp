#include "engine/graphics/SortingLayer.h"

#include "engine/base/Type.h"

namespace Orbis {

void Describe(TypeBuilder<SortingLayer>& type)
{
    type.Name("Orbis.SortingLayer");
    type.Value("Default", SortingLayer::Default);
    type.Value("UI", SortingLayer::UI);
    type.Value("Onboarding", SortingLayer::Onboarding);
}

} // namespace Orbis
