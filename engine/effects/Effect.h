#pragma once

#include "engine/graphics/DrawnLayer.h"
#include "engine/host/AdvancingSystem.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// What particles, trails and lines share: a drawn layer with its sorting. Lengths are in the units of the object, so an effect
/// on a canvas is written in canvas units, and is seen by that canvas's camera alone.
class Effect : public Component {
public:
    static void Describe(TypeBuilder<Effect>& type);

    /// As of the last frame.
    const DrawnLayer& Drawing() const { return Layer; }

    Orbis::SortingLayer SortingLayer = Orbis::SortingLayer::Default;
    int SortingOrder = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    /// Once a frame, after the late update.
    virtual void Advance(float seconds) = 0;

    /// Room for the vertices of this frame, four around each quad; with none the effect isn't drawn.
    std::span<LayerVertex> WriteQuads(std::size_t count, const Ref<Material>& look, const Matrix& toWorld);

    /// The world length of one unit of the object.
    float UnitLength() const;

    DrawnLayer Layer;

private:
    using Effects = AdvancingSystem<Effect, FramePhase::Effects>;
    friend Effects;

    void FollowCanvas();
};

} // namespace Orbis
