#include "tests/stage/TextFaults.h"

#include "engine/canvas/Box.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

namespace {

// In canvas units.
constexpr float SmallestLegible = 16;
constexpr float Slack = 2;

std::string PathOf(const SceneObject& object)
{
    const SceneObject* const parent = object.Parent();
    return parent ? PathOf(*parent) + "/" + object.Name : object.Name;
}

bool IsInk(const TextBlock::PlacedGlyph& glyph)
{
    return !glyph.IsSpace && !glyph.IsNewline;
}

/// From the baselines to the height of capitals.
std::optional<Rect> InkOf(const TextBlock& text)
{
    constexpr float capital = 0.7f;
    std::optional<Rect> ink;
    for (const TextBlock::PlacedGlyph& glyph : text.Placed())
        if (IsInk(glyph)) {
            const Rect area = Rect::At(glyph.Pen, Vector2{glyph.Advance, capital} * text.DrawnSize());
            ink = ink ? ink->Joined(area) : area;
        }
    return ink;
}

/// Clusters count UTF-16 units, of which one may hold a few.
bool IsCut(const TextBlock& text)
{
    constexpr std::size_t longestCluster = 2;
    const std::size_t last = text.Text().Plain.find_last_not_of(u" \n");
    return last != std::u16string::npos
        && std::ranges::none_of(text.Placed(), [&](const auto& glyph) { return glyph.Cluster + longestCluster > last; });
}

bool TearsWord(const TextBlock& text)
{
    const auto isTorn = [](const auto& before, const auto& after) {
        return after.Pen.y < before.Pen.y && IsInk(before) && IsInk(after) && !after.MayBeginLine;
    };
    return std::ranges::adjacent_find(text.Placed(), isTorn) != text.Placed().end();
}

class Reader {
public:
    explicit Reader(const Canvas& canvas) : Screen(canvas.Root().Place().Area()) {}

    void Read(const SceneObject& object, bool scrolls = false)
    {
        if (!object.IsActive())
            return;
        if (const auto mask = object.Find<Mask>(); mask && mask->IsRunning())
            Open = Open.Cut(mask->Place().ToCanvas().Apply(mask->Opening()));
        scrolls = scrolls || object.Find<ScrollView>();
        if (const auto label = object.Find<Label>(); label && label->IsRunning() && label->InheritedAlpha() > 0)
            Read(*label, scrolls);
        for (const auto& child : object.ChildrenInPlace()) {
            const Rect open = Open;
            Read(*child, scrolls);
            Open = open;
        }
    }

    std::vector<std::string> Faults;

private:
    void Read(Label& label, bool scrolls)
    {
        const TextBlock& text = label.UpdateNow();
        const std::optional<Rect> ink = InkOf(text);
        const Affine place = label.Place().ToCanvas();
        const float size = text.DrawnSize() * glm::length(place.Y);
        if (!ink || size < 1) // one of no size is hidden
            return;
        const Rect seen = place.Apply(*ink);
        if (!seen.Overlaps(Open))
            return;
        const auto add = [&](const char* fault) {
            Faults.push_back(fmt::format("{}: \"{}\" at {}", fault, label.Text(), PathOf(label.Owner())));
        };
        if (label.Style().ReadsMarkup && IsCut(text)) // what players wrote may be cut
            add("cut");
        if (TearsWord(text))
            add("torn");
        if (size < SmallestLegible)
            add("tiny");
        if (!scrolls && !Holds(Screen, seen))
            add("beyond the screen");
        if (const auto plate = label.Owner().FindAbove<Box>())
            if (const Rect ground = plate->Place().ToCanvas().Apply(plate->Place().Area());
                ground.Overlaps(seen) && !Holds(ground, seen))
                add("beyond its plate");
        if (StandsOnNeighbour(label, seen))
            add("on its neighbour");
    }

    static bool Holds(const Rect& outer, const Rect& inner) { return outer.Grown(Slack).Joined(inner) == outer.Grown(Slack); }

    /// A neighbour is a text beside it, or the plate of one.
    static bool StandsOnNeighbour(const Label& label, const Rect& seen)
    {
        const SceneObject* const parent = label.Owner().Parent();
        if (!parent)
            return false;
        return std::ranges::any_of(parent->ChildrenInPlace(), [&](const auto& neighbour) {
            if (&*neighbour == &label.Owner() || !neighbour->IsActive() || neighbour->ChildrenInPlace().size() > 2)
                return false;
            const ObjectRef<Label> other = neighbour->template FindBelow<Label>();
            if (!other || other->Text().empty() || other->InheritedAlpha() == 0)
                return false;
            const ObjectRef<Box> plate = neighbour->template Find<Box>();
            const std::optional<Rect> ink = plate ? plate->Place().Area() : InkOf(other->UpdateNow());
            const Affine place = plate ? plate->Place().ToCanvas() : other->Place().ToCanvas();
            return ink && place.Apply(*ink).Grown(-Slack).Overlaps(seen);
        });
    }

    Rect Screen;
    Rect Open = Screen;
};

} // namespace

std::vector<std::string> FindTextFaults(const Canvas& canvas)
{
    Reader reader(canvas);
    reader.Read(canvas.Owner());
    return reader.Faults;
}

} // namespace Orbis
