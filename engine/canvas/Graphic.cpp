/*
 * Keeps a drawn component in step with the canvas mesh that holds its quads. Setters change a
 * member and mark the vertices, the layout or the mesh's order; WriteMesh is asked for the quads
 * later. Enabling joins the graphic to its rectangle, disabling takes it out again, and
 * destruction evicts it from the mesh.
 */
#include "engine/canvas/Graphic.h"

#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

void Graphic::Describe(TypeBuilder<Graphic>& type)
{
    type.Name("Orbis.Graphic");
    type.Base<CanvasPart>();
    type.Member("Colour", &Graphic::OwnColour);
    type.Member("Material", &Graphic::OwnMaterial);
    type.Member("RaycastTarget", &Graphic::RaycastTarget);
    type.Member("RaycastPadding", &Graphic::RaycastPadding);
    type.Member("Maskable", &Graphic::Maskable);
}

// A hidden graphic can still hold its slot, so without this the mesh would keep a tenant that is
// gone.
Graphic::~Graphic()
{
    if (Slot.Mesh)
        Slot.Mesh->Evict(*this);
}

Ref<Material> Graphic::GetMaterial() const
{
    return OwnMaterial.Get();
}

void Graphic::SetMaterial(Ref<Material> material)
{
    if (material == GetMaterial())
        return;
    OwnMaterial = std::move(material);
    MarkMaterial();
}

Ref<Texture> Graphic::MainTexture() const
{
    return nullptr;
}

void Graphic::SetMaskable(bool isMaskable)
{
    if (std::exchange(Maskable, isMaskable) != isMaskable && Slot.Mesh)
        Slot.Mesh->MarkOrder();
}

float Graphic::InheritedAlpha() const
{
    return Place().InheritedAlpha();
}

void Graphic::WriteMesh(MeshWriter& mesh)
{
    mesh.AddPicture(mesh.Area(), {0, 0, 1, 1}, OwnColour);
}

void Graphic::MarkVertices()
{
    // Set even when the graphic isn't running and there is no Home to tell, so that the change
    // isn't forgotten.
    IsStale = true;
    if (const Rectangle* const place = RunningPlace())
        place->Home->Vertices.MarkStale(*this);
}

/// The mesh looks at both whenever it takes the vertices, and only changes its runs if they are others.
void Graphic::MarkMaterial()
{
    MarkVertices();
}

void Graphic::MarkAll()
{
    MarkVertices();
    MarkLayout();
}

void Graphic::SetFixedSize(Vector2 size)
{
    Rectangle& place = Place();
    // With the anchors at one point the size delta is the whole size, whatever the parent
    // measures.
    place.SetAnchorMax(place.AnchorMin());
    place.SetSizeDelta(size);
    MarkAll();
}

void Graphic::OnMembersChanged()
{
    CanvasPart::OnMembersChanged();
    // Which member is another isn't known here. It may be Maskable, so the order is marked as well
    // as the vertices.
    MarkVertices();
    if (Slot.Mesh)
        Slot.Mesh->MarkOrder();
}

void Graphic::OnEnabled()
{
    CanvasPart::OnEnabled();
    Place().Join(*this);
}

void Graphic::OnDisabled()
{
    // Null when the owner has no rectangle; then there is nothing to leave.
    if (Rectangle* const place = Rectangle::Of(Owner()))
        place->Leave(*this);
    CanvasPart::OnDisabled();
}

} // namespace Orbis
