/*
 * Shows a text in the world as a drawn layer of its own. While enabled, it listens to the
 * typesetter's `Drawing` event, which leads to `Draw`. Changes only set `IsStale`, so several of
 * them before a drawing cost one rewrite of the quads.
 */
#include "engine/text/WorldLabel.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/graphics/Camera.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/LabelMesh.h"
#include "engine/text/Typesetter.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Orbis {

void WorldLabel::Describe(TypeBuilder<WorldLabel>& type)
{
    type.Name("Orbis.WorldLabel");
    type.Base<Component>();
    type.Base<Lettering>();
    type.Member("Colour", &WorldLabel::OwnColour);
    type.Member("Material", &WorldLabel::OwnMaterial);
    type.Member("Room", &WorldLabel::RoomSize);
    type.Member("SortingLayer", &WorldLabel::SortingLayer);
    type.Member("SortingOrder", &WorldLabel::SortingOrder);
}
LIST_TYPE(WorldLabel);

void WorldLabel::SetColour(Colour colour)
{
    // `exchange` returns the old colour; `|=` keeps a mark that an earlier change has set.
    IsStale |= std::exchange(OwnColour, colour) != colour;
}

void WorldLabel::SetMaterial(Ref<Material> material)
{
    OwnMaterial = material;
    IsStale = true;
}

std::optional<std::string> WorldLabel::LinkAt(Vector2 screenPoint, const Camera& camera)
{
    const std::optional<Vector2> point = camera.ScreenToLocal(screenPoint, ToWorld());
    return point ? UpdateNow().LinkAt(*point) : std::nullopt;
}

void WorldLabel::OnEnabled()
{
    IsStale = true; // the atlas may have been emptied meanwhile
    Layer.Holder = Owner();
    Layer.SetShown(true);
    Frames = Typesetter::Current().Drawing.Subscribe([this](bool isAtlasEmptied) { Draw(isAtlasEmptied); });
}

void WorldLabel::OnDisabled()
{
    Layer.SetShown(false);
    Frames.End();
}

Matrix WorldLabel::ToWorld() const
{
    // With an unscaled object, the default room of 400 by 100 units is 4 by 1 metres.
    return glm::scale(Owner().LocalToWorld(), Vector3{1 / UnitsPerMetre});
}

void WorldLabel::Draw(bool isAtlasEmptied)
{
    // Set before the early return, since the object can move while its text stays the same.
    Layer.World = ToWorld();
    Layer.Sorting = {SortingLayer, SortingOrder};
    // The exchange stands first so that the mark is cleared even when the atlas was emptied.
    if (!std::exchange(IsStale, false) && !isAtlasEmptied)
        return;
    Quads.Begin(TextArea());
    WriteLabelMesh(UpdateNow(), OwnColour, Typesetter::Current().Atlas, Quads);
    // Four vertices and six indices make a quad: 10 quads have 40 vertices and 60 indices.
    const std::size_t count = Quads.Vertices().size() / 4;
    Layer.SetVertices(Quads.Vertices());
    Layer.SetQuadIndices(count);
    const Ref<Material> look = OwnMaterial.Peek() ? OwnMaterial.Get() : CanvasSystem::Current().CommonMaterial();
    Layer.Runs.assign(1, {.Look = look, .IndexCount = std::uint32_t(count * 6)});
}

} // namespace Orbis
