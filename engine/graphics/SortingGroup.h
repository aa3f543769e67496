#pragma once
#include "engine/graphics/SortingLayer.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// Gives all transparent things of the world on its object and below one layer and order. Among each other they keep
/// their own. Of groups within groups the outermost counts.
class SortingGroup final : public Component {
public:
    static void Describe(TypeBuilder<SortingGroup>& type);

    Orbis::SortingLayer SortingLayer = Orbis::SortingLayer::Default;
    int SortingOrder = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Orbis
