/*
 * Keeps the drawn layer that an effect fills each frame. Enabling ties the layer to its object and
 * joins the system that advances effects; disabling hides it. WriteQuads sizes the buffers, sets
 * up a single run and takes space and camera from the canvas above, then hands out the vertices to
 * fill.
 */
#include "engine/effects/Effect.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Canvas.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

void Effect::OnEnabled()
{
    Layer.Holder = Owner();
    Engine::Get<Effects>().Add(*this);
}

void Effect::OnDisabled()
{
    Layer.SetShown(false);
}

std::span<LayerVertex> Effect::WriteQuads(std::size_t count, const Ref<Material>& look, const Matrix& toWorld)
{
    // Comes before the early return, so asking for no quads is how an effect hides itself.
    Layer.SetShown(count > 0);
    Layer.ResizeVertices(count * 4);
    if (count == 0)
        return {};

    FollowCanvas();
    Layer.World = toWorld;
    Layer.Sorting = {SortingLayer, SortingOrder};
    Layer.SetQuadIndices(count);
    Layer.Runs.resize(1);
    Layer.Runs[0].Look = look;
    // Each quad is two triangles: 10 quads have 40 vertices and 60 indices.
    Layer.Runs[0].IndexCount = static_cast<std::uint32_t>(count * 6);
    return Layer.EditVertices(0, count * 4);
}

float Effect::UnitLength() const
{
    // Measures the object's x axis in the world, so scale along y or z has no influence.
    return glm::length(Vector3(Owner().LocalToWorld()[0]));
}

void Effect::FollowCanvas()
{
    const ObjectRef<Canvas> canvas = Owner().FindAbove<Canvas>();
    // Without a canvas, or on one in the world, the layer has no viewer of its own.
    const bool isOnScreen = canvas && canvas->Mode() != CanvasMode::World;
    Layer.Space = !isOnScreen ? LayerSpace::World : canvas->IsOverlay() ? LayerSpace::Overlay : LayerSpace::Camera;
    Layer.Viewer = isOnScreen ? canvas->GetCamera() : nullptr;
}

void Effect::Describe(TypeBuilder<Effect>& type)
{
    type.Name("Orbis.Effect");
    type.Base<Component>();
    type.Member("SortingLayer", &Effect::SortingLayer);
    type.Member("SortingOrder", &Effect::SortingOrder);
}

} // namespace Orbis
