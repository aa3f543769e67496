// How files describe a Rectangle.
#include "engine/base/Authored.h"
#include "engine/canvas/ContentFitter.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

namespace {

struct AxisWords {
    std::string_view Low;
    std::string_view High;
    std::string_view Middle;
    std::string_view Length;
};
// Indexed by axis, so the horizontal words must come first.
constexpr AxisWords Words[] = {{"Left", "Right", "X", "Width"}, {"Bottom", "Top", "Y", "Height"}};

// A number, list or object is read as margins, and true means none. False is an error, since there
// is no opposite of filling to fall back on.
Edges ReadMargins(const Authored& fill)
{
    Edges margins;
    if (fill.IsNumber() || fill.IsList() || fill.IsObject())
        ReadAuthored(fill, TypeOf<Edges>(), &margins);
    else if (!fill.Flag())
        fill.Fail("true, or margins");
    return margins;
}

} // namespace

void Rectangle::Describe(TypeBuilder<Rectangle>& type)
{
    type.Name("Orbis.Rectangle");
    type.Base<Component>();
    type.Shorthand({"Left", "Right", "Top", "Bottom", "Fill", "X", "Y", "Width", "Height", "Size", "Fit"}, &Rectangle::ReadPlace);
    type.Member("AnchorMin", &Rectangle::LowAnchor);
    type.Member("AnchorMax", &Rectangle::HighAnchor);
    type.Member("Pivot", &Rectangle::PivotShare);
    type.Member("AnchoredPosition", &Rectangle::FromAnchors);
    type.Member("SizeDelta", &Rectangle::ExtraSize);
    type.Member("SizeInGroup", &Rectangle::SizeInGroup);
    type.Member("Carries", &Rectangle::Carries);
}
LIST_TYPE(Rectangle);

/// What the text leaves out stays as it is, so that whoever uses a template only says what differs.
void Rectangle::ReadPlace(const Authored& text)
{
    // Comes first because Fill and ReadAxis derive the anchored position from the pivot.
    if (const auto pivot = text.Find("Pivot"))
        ReadAuthored(*pivot, TypeOf<Vector2>(), &PivotShare);
    if (const auto fill = text.Find("Fill"))
        Fill(ReadMargins(*fill));
    if (const auto fit = text.Find("Fit")) {
        const std::string& sides = fit->Text();
        if (sides != "Width" && sides != "Height" && sides != "Both" && sides != "None")
            fit->Fail("one of Width, Height, Both, None");
        const auto modeOf = [&](std::string_view side) {
            return sides == side || sides == "Both" ? FitMode::PreferredSize : FitMode::Unconstrained;
        };
        const ObjectRef<ContentFitter> known = Owner().Find<ContentFitter>();
        ContentFitter& fitter = known ? *known : Owner().Add<ContentFitter>();
        fitter.SetHorizontalFit(modeOf("Width"));
        fitter.SetVerticalFit(modeOf("Height"));
    }
    // Looked up again rather than taken from above, so that a fitter the object already had counts
    // even where the text has no "Fit".
    const ObjectRef<ContentFitter> fitter = Owner().Find<ContentFitter>();
    ReadAxis(text, Horizontal, fitter && fitter->HorizontalFit() != FitMode::Unconstrained);
    ReadAxis(text, Vertical, fitter && fitter->VerticalFit() != FitMode::Unconstrained);
}

void Rectangle::ReadAxis(const Authored& text, int axis, bool fits)
{
    // The content decides along this axis, so an earlier asked size is dropped; a length in the
    // text sets it again below.
    if (fits)
        SizeInGroup[axis] = -1;
    const AxisWords& words = Words[axis];
    const auto low = text.Find(words.Low);
    const auto high = text.Find(words.High);
    const auto middle = text.Find(words.Middle);
    std::optional<float> length;
    if (const auto size = text.Find("Size"))
        length = size->IsNumber() ? size->Number() : size->Vector<2>()[axis];
    // Read after "Size", so the axis's own word wins over it.
    if (const auto own = text.Find(words.Length))
        length = own->Number();

    float& pivot = PivotShare[axis];
    // Two opposite edges fix the size, so a length or middle is ignored. Distances 10 and 30 with
    // pivot 0.5 give an extra size of -40 and a position of 10 - 20 = -10.
    if (low && high) {
        LowAnchor[axis] = 0;
        HighAnchor[axis] = 1;
        ExtraSize[axis] = -(low->Number() + high->Number());
        FromAnchors[axis] = low->Number() + ExtraSize[axis] * pivot;
        return;
    }
    if (!low && !high && !middle && !length)
        return;

    // A new length alone keeps the edge that the rectangle is pinned to.
    const bool wasStretched = LowAnchor[axis] != HighAnchor[axis];
    float pin = wasStretched ? 0.5f : LowAnchor[axis];
    // The inverse of the last line: pinned at 0 with pivot 0.5, length 100 and position 60, the
    // edge is 10 away. A new length of 200 then gives position 10 + 100 = 110, and the edge stays
    // at 10.
    float distance = wasStretched ? 0 : FromAnchors[axis] - (pivot - pin) * ExtraSize[axis];
    if (low || high || middle) {
        // The lower edge wins over the upper one, and either over the middle. Distances from the
        // upper edge run inwards, hence the minus below.
        pin = low ? 0 : high ? 1 : 0.5f;
        distance = low ? low->Number() : high ? -high->Number() : middle->Number();
    }
    if (length)
        ExtraSize[axis] = SizeInGroup[axis] = *length;
    // With the pivot on the pinned edge, a size that the fitter changes later grows away from it.
    // A pivot named in the text is kept.
    if (fits && !text.Has("Pivot"))
        pivot = pin;
    LowAnchor[axis] = HighAnchor[axis] = pin;
    FromAnchors[axis] = distance + (pivot - pin) * ExtraSize[axis];
}

} // namespace Orbis
