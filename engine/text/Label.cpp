/*
 * Puts lettering on the canvas as a graphic: it tells the layout its size, writes its glyphs as a
 * mesh and finds links under a point. Changes to the lettering mark both mesh and layout, and
 * UpdateNow supplies the current text when either a mesh or a link is wanted.
 */
#include "engine/text/Label.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Box.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Material.h"
#include "engine/text/LabelMesh.h"
#include "engine/text/Typesetter.h"

namespace Orbis {

void Label::Describe(TypeBuilder<Label>& type)
{
    type.Name("Orbis.Label");
    type.Base<Graphic>();
    type.Base<Lettering>();
}
LIST_TYPE(Label);

void Label::SetMaterial(Ref<Material> material)
{
    Graphic::SetMaterial(std::move(material));
}

std::optional<std::string> Label::LinkAt(Vector2 screenPoint)
{
    // Where the screen point has no counterpart on the label's plane there is no link either.
    const std::optional<Vector2> point = Place().ScreenToLocal(screenPoint);
    return point ? UpdateNow().LinkAt(*point) : std::nullopt;
}

void Label::MatchGround()
{
    if (!FollowsGround())
        return;
    // Without a box above, the lettering stays as it was.
    if (const ObjectRef<Box> box = Owner().FindAbove<Box>())
        FollowGround(box->Role());
}

Sizes Label::Measure(int axis)
{
    // The height depends on where lines break, so the width must be settled before this axis is
    // asked for. Below, 20.3 becomes 21, while 20.0004 stays 20 thanks to the small allowance for
    // rounding.
    const float length = axis == Horizontal ? Shaped().PreferredWidth() : Shaped().PreferredHeight(Place().Size().x);
    // Whole units, so that a digit of another width seldom stirs the layout.
    return {.Min = 0, .Preferred = std::ceil(length - 0.001f)};
}

void Label::WriteMesh(MeshWriter& mesh)
{
    WriteLabelMesh(UpdateNow(), GetColour(), Typesetter::Current().Atlas, mesh);
}

void Label::OnMembersChanged()
{
    Graphic::OnMembersChanged();
    MarkLettering();
}

void Label::OnEnabled()
{
    Graphic::OnEnabled();
    MatchGround();
}

Rect Label::TextArea() const
{
    return Place().Area();
}

void Label::OnLetteringChanged()
{
    MarkVertices();
    MarkLayout();
}

} // namespace Orbis
