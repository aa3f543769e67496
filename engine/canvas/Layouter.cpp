#include "engine/canvas/Layouter.h"

#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/Rectangle.h"

#include <climits>

namespace Orbis {

namespace {

/// Fitters in groups that leave sizes alone need a round for each level. The limit stops parts that contradict each other.
constexpr int MostRounds = 16;

/// Finds the value that counts among an object's parts.
struct Bid {
    void Offer(float value, int priority)
    {
        if (value < 0 || priority < Priority)
            return;
        Value = priority > Priority ? value : std::max(Value, value);
        Priority = priority;
    }

    float Value = 0;
    int Priority = INT_MIN;
};

} // namespace

bool Layouter::Arranges(const Rectangle& place)
{
    return std::ranges::any_of(
        place.Parts, [](const CanvasPart* part) { return part->Arranges() != CanvasPart::Arranging::Nothing; });
}

bool Layouter::IsInGroup(const Rectangle& place)
{
    const Rectangle* const above = place.Above();
    return above && above->OwnLayout && std::ranges::none_of(place.Parts, &CanvasPart::IgnoresLayout);
}

bool Layouter::IsSizedByGroup(const Rectangle& place, int axis)
{
    return IsInGroup(place) && place.Above()->OwnLayout->ControlsSize(axis);
}

void Layouter::Enter(ListsByDepth& lists, Rectangle& place)
{
    std::size_t depth = 0;
    for (const Rectangle* above = place.Above(); above; above = above->Above())
        depth++;
    if (lists.size() <= depth)
        lists.resize(depth + 1);
    lists[depth].emplace_back(place);
    IsMarked = true;
}

void Layouter::MarkMeasured(Rectangle& place, int axis)
{
    // Nobody reads the sizes of a rectangle that stands free: most changes end here.
    if (place.Layout.ToMeasure[axis] || !(IsInGroup(place) || Arranges(place)))
        return;
    place.Layout.ToMeasure[axis] = true;
    Enter(ToMeasure[axis], place);
}

void Layouter::MarkArranged(Rectangle& place, int axis)
{
    if (place.Layout.ToArrange[axis] || !Arranges(place))
        return;
    place.Layout.ToArrange[axis] = true;
    Enter(ToArrange[axis], place);
}

void Layouter::MarkWhole(Rectangle& place)
{
    for (const int axis : {Horizontal, Vertical}) {
        MarkMeasured(place, axis);
        MarkArranged(place, axis);
    }
}

void Layouter::MarkResized(Rectangle& place)
{
    // Other writes wait, as the next may undo them: moving one anchor after the other changes no size in the end.
    if (IsRunning)
        NoteSize(place);
    else if (!std::exchange(place.Layout.IsResized, true))
        Resized.emplace_back(place);
}

void Layouter::NoteSize(Rectangle& place)
{
    bool isNew = false;
    for (const int axis : {Horizontal, Vertical}) {
        if (std::abs(place.Size()[axis] - place.Layout.Size[axis]) <= Rectangle::Noise)
            continue;
        isNew = true;
        place.Layout.Size[axis] = place.Size()[axis];
        MarkArranged(place, axis);
        if (axis == Horizontal && std::ranges::any_of(place.Parts, &CanvasPart::HeightFollowsWidth))
            MarkMeasured(place, Vertical);
        // A group has to hear of every size that it hasn't written itself.
        if (IsInGroup(place) && !(IsRunning && IsSizedByGroup(place, axis))) {
            MarkMeasured(*place.Above(), axis);
            MarkArranged(*place.Above(), axis);
        }
    }
    if (isNew && !std::exchange(place.Layout.ToTell, true))
        ToTell.emplace_back(place);
}

void Layouter::Run()
{
    if (IsRunning)
        return;
    for (const ObjectRef<Rectangle>& place : Resized)
        if (place) {
            place->Layout.IsResized = false;
            NoteSize(*place);
        }
    Resized.clear();

    IsRunning = true;
    for (int round = 0; round < MostRounds && std::exchange(IsMarked, false); round++) {
        RunAxis(Horizontal);
        RunAxis(Vertical);
    }
    IsRunning = false;
}

/// The lists grow while they are worked off, hence the indices.
void Layouter::RunAxis(int axis)
{
    const auto workOff = [&](ListsByDepth& lists, std::size_t depth, void (Layouter::*work)(Rectangle&, int)) {
        for (std::size_t i = 0; i < lists[depth].size(); i++)
            if (const ObjectRef<Rectangle> place = lists[depth][i])
                Guard([&] { (this->*work)(*place, axis); });
        lists[depth].clear();
    };
    for (std::size_t depth = ToMeasure[axis].size(); depth-- > 0;)
        workOff(ToMeasure[axis], depth, &Layouter::Measure);
    for (std::size_t depth = 0; depth < ToArrange[axis].size(); depth++)
        workOff(ToArrange[axis], depth, &Layouter::Arrange);
}

Sizes Layouter::Ask(const Rectangle& place, int axis)
{
    Bid min;
    Bid preferred;
    Bid flexible;
    // The rectangle's own wish stands above graphics and groups, and below layout elements.
    if (const float wish = place.SizeInGroup[axis]; wish >= 0) {
        min.Offer(wish, 1);
        preferred.Offer(wish, 1);
        flexible.Offer(0, 1);
    }
    for (CanvasPart* const part : place.Parts) {
        const Sizes sizes = part->Measure(axis);
        const int priority = 2 * part->LayoutPriority();
        min.Offer(sizes.Min, priority);
        preferred.Offer(sizes.Preferred, priority);
        flexible.Offer(sizes.Flexible, priority);
    }
    return {min.Value, std::max(min.Value, preferred.Value), flexible.Value};
}

Sizes Layouter::LastAsked(const Rectangle& place, int axis)
{
    return place.Layout.Asked[axis];
}

void Layouter::Measure(Rectangle& place, int axis)
{
    if (!std::exchange(place.Layout.ToMeasure[axis], false) || !place.Home)
        return;
    Measured++;
    const Sizes sizes = Ask(place, axis);
    if (std::exchange(place.Layout.Asked[axis], sizes) == sizes)
        return;
    MarkArranged(place, axis);
    if (IsSizedByGroup(place, axis)) {
        MarkMeasured(*place.Above(), axis);
        MarkArranged(*place.Above(), axis);
    }
}

void Layouter::Arrange(Rectangle& place, int axis)
{
    if (!std::exchange(place.Layout.ToArrange[axis], false) || !place.Home)
        return;
    Arranged++;
    for (CanvasPart* const part : place.Parts)
        if (part->Arranges() == CanvasPart::Arranging::Itself)
            part->Arrange(axis);
    // The children get their turn now, so the size that a fitter has just written needs no further one.
    place.Layout.ToArrange[axis] = false;
    if (CanvasPart* const group = place.OwnLayout)
        group->Arrange(axis);
}

void Layouter::TellResized()
{
    for (std::size_t i = 0; i < ToTell.size(); i++)
        if (const ObjectRef<Rectangle> place = ToTell[i])
            place->Resized();
    // Only now, so that a listener which changes the size again can't keep this going.
    for (const ObjectRef<Rectangle>& place : ToTell)
        if (place)
            place->Layout.ToTell = false;
    ToTell.clear();
}

} // namespace Orbis
