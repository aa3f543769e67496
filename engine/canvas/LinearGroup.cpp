/*
 * Measures and places the children of a row or column. Measuring folds what the children ask for
 * into one total, and arranging computes that total again to divide the real length by it. Along
 * the group's direction the children share the length; across it each gets the full room for
 * itself. Both ways end in PutInto, which aligns and writes the child.
 */
#include "engine/canvas/LinearGroup.h"

#include "engine/canvas/Rectangle.h"

namespace Orbis {

void LinearGroup::Describe(TypeBuilder<LinearGroup>& type)
{
    type.Name("Orbis.LinearGroup");
    type.Base<LayoutGroup>();
    type.Member("Spacing", &LinearGroup::Gap);
    type.Member("ReverseArrangement", &LinearGroup::Reversed);
    type.Member("ChildControlWidth", &LinearGroup::ControlsWidth);
    type.Member("ChildControlHeight", &LinearGroup::ControlsHeight);
    type.Member("ChildScaleWidth", &LinearGroup::ScalesWidth);
    type.Member("ChildScaleHeight", &LinearGroup::ScalesHeight);
    type.Member("ChildForceExpandWidth", &LinearGroup::ExpandsWidth);
    type.Member("ChildForceExpandHeight", &LinearGroup::ExpandsHeight);
}

void HorizontalGroup::Describe(TypeBuilder<HorizontalGroup>& type)
{
    type.Name("Orbis.HorizontalGroup");
    type.Base<LinearGroup>();
}
LIST_TYPE(HorizontalGroup);

void VerticalGroup::Describe(TypeBuilder<VerticalGroup>& type)
{
    type.Name("Orbis.VerticalGroup");
    type.Base<LinearGroup>();
}
LIST_TYPE(VerticalGroup);

// The absolute value lets a mirrored child, with a scale of -1, take as much room as an unmirrored
// one.
float LinearGroup::ScaleOf(const Rectangle& child, int axis) const
{
    return UsesScale(axis) ? std::abs(child.Owner().LocalScale()[axis]) : 1;
}

/// In the child's own units.
Sizes LinearGroup::Ask(const Rectangle& child, int axis) const
{
    // A child whose size isn't controlled asks for exactly what it has, as minimum and as
    // preference, so a lack of room can't shrink its share.
    Sizes sizes = ControlsSize(axis) ? AskedBy(child, axis) : Sizes{child.Size()[axis], child.Size()[axis], 0};
    // Raises only those that ask for less: 0 becomes 1, while a child that asks for 3 keeps its
    // threefold share.
    if (ForcesExpand(axis))
        sizes.Flexible = std::max(sizes.Flexible, 1.f);
    return sizes;
}

Sizes LinearGroup::Total(const std::vector<Rectangle*>& members, int axis) const
{
    const bool isAlong = axis == Direction();
    // Along the direction the children add up; across it the largest one decides.
    const auto count = [&](float& total, float one) { total = isAlong ? total + one : std::max(total, one); };
    Sizes total{0, 0, 0};
    for (const Rectangle* const child : members) {
        const Sizes sizes = Ask(*child, axis);
        const float scale = ScaleOf(*child, axis);
        count(total.Min, sizes.Min * scale);
        count(total.Preferred, sizes.Preferred * scale);
        count(total.Flexible, sizes.Flexible * scale);
    }
    // Three children have two gaps. The test for an empty list matters, as size() - 1 is unsigned
    // and would wrap round to a huge number.
    const float fixed = Padding().Along(axis) + (isAlong && !members.empty() ? Gap * float(members.size() - 1) : 0);
    return {total.Min + fixed, total.Preferred + fixed, total.Flexible};
}

Sizes LinearGroup::Measure(int axis)
{
    return Total(Members(), axis);
}

void LinearGroup::Arrange(int axis)
{
    // Turns the list itself round, as Members hands out a reference. Measure needn't do so, since
    // sums and maxima don't depend on the order.
    std::vector<Rectangle*>& members = Members();
    if (Reversed)
        std::ranges::reverse(members);
    if (axis == Direction())
        ArrangeAlong(members, axis);
    else
        ArrangeAcross(members, axis);
}

void LinearGroup::ArrangeAlong(const std::vector<Rectangle*>& members, int axis) const
{
    const Sizes total = Total(members, axis);
    const float length = Place().Size()[axis];
    const float spare = std::max(length - total.Preferred, 0.f);
    // Spare room of 100 and flexible values of 1 and 3 give a growth of 25, so the children gain
    // 25 and 75. Total weighs these values by scale, so the scaled gains add up to the spare room.
    const float growth = total.Flexible > 0 ? spare / total.Flexible : 0;
    // How far the children get from minimum to preference: totals of 100 and 200 in a length of
    // 150 give 0.5. Padding and gaps are in all three numbers and cancel out.
    const float share = InverseLerp(total.Min, total.Preferred, length);
    // Flexible children use up the spare room, so alignment shifts the whole row only when there
    // are none.
    float start = Padding().Start(axis) + (total.Flexible > 0 ? 0 : spare * ShareOf(ChildAlignment(), axis));
    for (Rectangle* const child : members) {
        const Sizes sizes = Ask(*child, axis);
        const float size = sizes.Min + (sizes.Preferred - sizes.Min) * share + sizes.Flexible * growth;
        const float room = size * ScaleOf(*child, axis);
        PutInto(*child, axis, start, room, size);
        start += room + Gap;
    }
}

void LinearGroup::ArrangeAcross(const std::vector<Rectangle*>& members, int axis) const
{
    const float room = Place().Size()[axis] - Padding().Along(axis);
    for (Rectangle* const child : members) {
        const Sizes sizes = Ask(*child, axis);
        // With a minimum of 50 and a preference of 80, a room of 60 gives 60, but a room of 40
        // gives 50 and the child sticks out.
        const float size = std::max(sizes.Min, sizes.Flexible > 0 ? room : std::min(room, sizes.Preferred));
        PutInto(*child, axis, Padding().Start(axis), room, size);
    }
}

/// Aligns a child within the room that begins at `start`.
void LinearGroup::PutInto(Rectangle& child, int axis, float start, float room, float size) const
{
    // A child that keeps its size may be smaller than its share, and is then aligned within it.
    const float own = ControlsSize(axis) ? size : child.Size()[axis];
    const float scale = ScaleOf(child, axis);
    // Only the start is rounded, not the size: 41 units centred in 100 would begin at 29.5 and
    // begin at 30 instead.
    child.SetFromStart(axis, std::round(start + (room - own * scale) * ShareOf(ChildAlignment(), axis)), own, scale);
}

} // namespace Orbis
