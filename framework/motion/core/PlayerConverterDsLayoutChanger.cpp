/*
 * Animates a change from the current layout of a layout changer to another one. The target
 * layout's objects are paired with their entries in the current one, and an `ObjectChange` for
 * each pair writes timelines with start and end values while it is being constructed. The
 * collected timelines then go to the shared converter for animation data. Picture swaps and sizes
 * inside layout groups bypass those timelines and go straight into the sequence, so their times
 * are divided by the time scale here. A running turn count staggers the objects.
 */
#include "engine/animation/ObjectTweens.h"
#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/Rectangle.h"
#include "framework/design/DsLogger.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/design/layouts/ConfigParameters.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/core/KinomationToTween.h"
#include "framework/motion/core/PlayerConverters.h"

namespace Kwex::Tamber {

namespace {

using Value = TimelineValue;

Value ValueOf(bool flag)
{
    return {.ValueBool = flag};
}

Value ValueOf(float number)
{
    return {.ValueFloat = number};
}

// Fills both vector fields, so that a reader of either finds the value: (3, 4) is also stored as
// (3, 4, 0).
Value ValueOf(Vector2 vector)
{
    return {.ValueVector3 = {vector, 0}, .ValueVector2 = vector};
}

Value ValueOf(Vector3 vector)
{
    return {.ValueVector3 = vector};
}

Value ValueOf(const DsColorComponent& colour)
{
    return {.FillColor = Held(colour)};
}

Value ValueOf(const DsSolidComponent& shape)
{
    return {.DsSolidPreset = Held(shape)};
}

Value ValueOf(const DsTextComponent& style)
{
    return {.DsTextPreset = Held(style)};
}

/// A kind of parameter as the two layouts have it. Where the one that is left lacks it, both are the target's.
template <class Record>
struct Change {
    const Record* From = nullptr;
    const Record* To = nullptr;

    // The target decides. A kind that only the layout being left has is not animated.
    explicit operator bool() const { return To; }
};

/// Writes the timelines that take one object from one layout to another.
class ObjectChange {
public:
    // The order of the calls matters: the picture steps come first because `AddSwap` sets the flag
    // that `IsLeftToSwap` reads when scale and fade are added. A rectangle goes before a
    // transform, and just one of them is used. Besides filling `Data`, this already puts calls and
    // tweens into the sequence.
    ObjectChange(const KinomationToTween& tweens, const KinomStep& step, const DsLayoutConfigParameters& layout,
        const ObjectParameter& from, const ObjectParameter& to, float delay)
        : Tweens(tweens), Step(step), Setup(step.Setup), Layout(layout), From(from), To(to), Delay(delay)
    {
        Data.Obj = to.Obj;
        AddImage();
        AddSprite();
        AddSolidAndText();
        if (const auto rectangle = ChangeOf(&ObjectParameter::DsLayoutParamRectTransform))
            AddRectangle(rectangle);
        else if (const auto transform = ChangeOf(&ObjectParameter::DsLayoutParamTransform))
            AddTransform(transform);
        AddCanvasGroup();
        AddLayoutElement();
    }

    /// Whether the objects after it start later. One with a picture always counts, changed or not.
    bool TakesATurn() const { return !Data.TimelineDataList.empty() || HasNoSpecialSpriteAnimation; }

    // Moved out by the caller once the constructor has filled it. Its times are not yet divided by
    // the time scale.
    ObjectAnimationData Data;

private:
    template <class Record>
    Change<Record> ChangeOf(std::vector<Record> ObjectParameter::* kind) const
    {
        const Record* const from = ValidParamOf(From.*kind);
        const Record* const to = ValidParamOf(To.*kind);
        return {from ? from : to, to};
    }

    // The layout's ignore flags apply to the entry marked `IsSelf`; the other objects take the
    // change in full.
    bool Keeps(bool DsLayoutConfigParameters::* flag) const { return To.IsSelf && Layout.*flag; }

    /// The timeline of a swap takes the place of the ordinary one.
    bool IsLeftToSwap(ImageChangeType type) const { return Setup.ImageChangeType == type && !HasNoSpecialSpriteAnimation; }

    // The delay counts from the start of the timeline, not from the end of the segment before, as
    // the two halves of a swap show.
    TimelineSegment SegmentTo(Value end, float delay, float duration) const
    {
        return {std::move(end), delay, duration, Setup.EaseType, {}};
    }

    void Add(DataType type, Value start, TimelineSegment segment)
    {
        Data.TimelineDataList.push_back({type, true, true, {}, std::move(start), {std::move(segment)}});
    }

    void Add(DataType type, Value start, Value end)
    {
        Add(type, std::move(start), SegmentTo(std::move(end), Delay, Setup.SpDuration));
    }

    // `pick` may be a pointer to a member or a function of the record, as `std::invoke` takes
    // both.
    template <class Record, class Pick>
    void Add(DataType type, Change<Record> change, Pick pick)
    {
        Add(type, ValueOf(std::invoke(pick, *change.From)), ValueOf(std::invoke(pick, *change.To)));
    }

    // A flag has no values in between, so it gets a segment without delay or duration, which does
    // not wait for the object's turn.
    template <class Record>
    void AddAtOnce(DataType type, Change<Record> change, bool Record::* flag)
    {
        Add(type, ValueOf(change.From->*flag), SegmentTo(ValueOf(change.To->*flag), 0, 0));
    }

    void AddImage()
    {
        const auto image = ChangeOf(&ObjectParameter::DsLayoutParamDsImage);
        if (!image)
            return;
        AddSwap(image.From->ImageComponent, image.To->ImageComponent);
        // The target's scheme decides. None and PresetsRGB are accepted but get no colour
        // timeline.
        const ColorScheme scheme = image.To->ColorScheme;
        if (scheme == ColorScheme::Presets)
            Add(DataType::DsImageColor, image, &DsLayoutParamDsImage::Color1ColorComponent);
        else if (scheme != ColorScheme::None && scheme != ColorScheme::PresetsRGB)
            throw ArgumentError("ColorScheme is none of None, Presets and PresetsRGB.");
    }

    void AddSprite()
    {
        const auto sprite = ChangeOf(&ObjectParameter::DsLayoutParamDsSpriteRenderer);
        if (!sprite)
            return;
        AddSwap(sprite.From->ImageComponent, sprite.To->ImageComponent);
        if (sprite.To->OverrideColor)
            Add(DataType::DsSpriteColor, sprite, &DsLayoutParamDsSpriteRenderer::ColorComponent);
        // The size is animated only if the target's draw mode is other than Simple.
        if (sprite.To->DrawMode != SpriteDrawMode::Simple)
            Add(DataType::SpriteSize, sprite, &DsLayoutParamDsSpriteRenderer::Size);
    }

    void AddSolidAndText()
    {
        if (const auto solid = ChangeOf(&ObjectParameter::DsLayoutParamDsSolid)) {
            // Fill and outline share one timeline, so one value has to carry both; `ValueOf` for a
            // colour would fill the first alone.
            const auto coloursOf = [](const DsLayoutParamDsSolid& record) {
                return Value{.FillColor = Held(record.FillColorComponent), .OutlineColor = Held(record.OutlineColorComponent)};
            };
            Add(DataType::DsImageSolidColor, coloursOf(*solid.From), coloursOf(*solid.To));
            Add(DataType::DsImageSolidPreset, solid, &DsLayoutParamDsSolid::SolidComponent);
        }
        if (const auto text = ChangeOf(&ObjectParameter::DsLayoutParamDsText)) {
            Add(DataType::DsTextColor, text, &DsLayoutParamDsText::DsColorComponent);
            Add(DataType::DsTextPreset, text, &DsLayoutParamDsText::DsTextComponent);
        }
    }

    void AddRectangle(Change<DsLayoutParamRectTransform> rectangle)
    {
        using Record = DsLayoutParamRectTransform;
        const bool moves = !Keeps(&DsLayoutConfigParameters::IgnorePosition);
        // x stands for the width and y for the height, matching the axes of the sizes they are
        // mixed with.
        const glm::bvec2 keeps{Keeps(&DsLayoutConfigParameters::IgnoreWidth), Keeps(&DsLayoutConfigParameters::IgnoreHeight)};
        if (moves)
            Add(DataType::AnchoredPosition, rectangle, &Record::AnchoredPosition);
        if (!glm::all(keeps))
            AddSize(rectangle, keeps);
        AddAnglesAndScale(rectangle);
        // Anchors, pivot and corners would all move the rectangle, so they are left out when its
        // position is to be ignored.
        if (!moves)
            return;
        Add(DataType::AnchorMin, rectangle, &Record::AnchorMin);
        Add(DataType::AnchorMax, rectangle, &Record::AnchorMax);
        Add(DataType::AnchorPivot, rectangle, &Record::Pivot); // before the corners, which it would shift
        if (glm::any(keeps))
            return; // the corners would bring back the size that is to be ignored
        Add(DataType::AnchorOffsetMin, rectangle, &Record::OffsetMin);
        Add(DataType::AnchorOffsetMax, rectangle, &Record::OffsetMax);
    }

    // `keeps` marks the axes that hold their live size. With a live size of (200, 80), a target of
    // (300, 120) and the width kept, the end is (200, 120). The start is then the live size too,
    // so that the kept axis stands still from the first moment.
    void AddSize(Change<DsLayoutParamRectTransform> change, glm::bvec2 keeps)
    {
        Rectangle& rectangle = *change.To->Param;
        const Vector2 live = rectangle.SizeDelta();
        Add(DataType::SizeDelta, ValueOf(glm::any(keeps) ? live : change.From->SizeDelta),
            ValueOf(glm::mix(change.To->SizeDelta, live, keeps)));
        // The asked size is tweened only for objects that belong to this step.
        if (FindBy(Step.Objects, &ObjInfoAndComponents::Transform, To.Obj))
            TweenAskedSize(rectangle, glm::mix(change.To->SizeInGroup, rectangle.AskedSize(), keeps));
    }

    /// Inside a layout group it is this size that counts. A negative one, which leaves it to the content, has no way to it.
    void TweenAskedSize(Rectangle& rectangle, Vector2 end) const
    {
        if (rectangle.AskedSize() == end)
            return;
        // An axis with a negative start or end jumps straight to its end. From (100, -1) to (200,
        // 50), half way gives 150 for x but already 50 for y. The others are held at 0 or above,
        // as an ease that overshoots could make them negative, which has another meaning.
        const auto show = [&rectangle, end](Vector2 start, float share) {
            const glm::bvec2 jumps = glm::lessThan(glm::min(start, end), Vector2(0));
            rectangle.SetAskedSize(glm::mix(glm::max(glm::mix(start, end, share), 0.f), end, jumps));
        };
        // This tween skips the timelines and so is scaled here. With a time scale of 2, a delay of
        // 0.4 and a duration of 1 become 0.2 and 0.5. The time scale must not be zero.
        const float pace = 1 / Setup.KinomationAttrs.TimeScale;
        const Tween tween
            = Tween::Along(rectangle, [&rectangle] { return rectangle.AskedSize(); }, show, Setup.SpDuration * pace);
        // `CreateTween` reads just the ease from the segment; start and length come from the
        // scaled values.
        Tweens.CreateTween(SegmentTo({}, Delay, Setup.SpDuration), Delay * pace, Setup.Loops, tween);
    }

    void AddTransform(Change<DsLayoutParamTransform> transform)
    {
        if (!Keeps(&DsLayoutConfigParameters::IgnorePosition))
            Add(DataType::Position, transform, &DsLayoutParamTransform::Position);
        AddAnglesAndScale(transform);
    }

    template <class Record>
    void AddAnglesAndScale(Change<Record> place)
    {
        if (!Keeps(&DsLayoutConfigParameters::IgnoreRotation))
            Add(DataType::Rotation, place, &Record::LocalEulerAngles);
        if (!Keeps(&DsLayoutConfigParameters::IgnoreScale) && !IsLeftToSwap(ImageChangeType::Scale))
            Add(DataType::Scale, place, &Record::Scale);
    }

    void AddCanvasGroup()
    {
        const auto group = ChangeOf(&ObjectParameter::DsLayoutParamCanvasGroup);
        if (!group)
            return;
        // The alpha takes its time, whereas the two flags below switch at once.
        if (!IsLeftToSwap(ImageChangeType::Fade))
            Add(DataType::Fade, group, &DsLayoutParamCanvasGroup::Alpha);
        AddAtOnce(DataType::Interactable, group, &DsLayoutParamCanvasGroup::Interactable);
        AddAtOnce(DataType::CanvasBlock, group, &DsLayoutParamCanvasGroup::BlocksRaycast);
    }

    void AddLayoutElement()
    {
        using Record = DsLayoutParamLayoutElement;
        const auto element = ChangeOf(&ObjectParameter::DsLayoutParamLayoutElement);
        if (!element)
            return;
        // Two separate numbers of the record are joined here, as the timeline takes one vector.
        Add(DataType::LayoutElementFlexibleSize, element,
            [](const Record& sizes) { return Vector2(sizes.FlexibeWidth, sizes.FlexibeHeight); });
        Add(DataType::LayoutElementMinSize, element,
            [](const Record& sizes) { return Vector2(sizes.MinWidth, sizes.MinHeight); });
        Add(DataType::LayoutElementPreferredSize, ValueOf(PreferredSize(From, *element.From)),
            ValueOf(PreferredSize(To, *element.To)));
        AddAtOnce(DataType::LayoutElementIgnoreLayout, element, &Record::IgnoreLayout);
        // The cast picks the overload: an int would fit the bool and the float version of
        // `ValueOf` equally well.
        Add(DataType::LayoutElementLayoutPriority, element,
            [](const Record& sizes) { return static_cast<float>(sizes.LayoutPriority); });
    }

    /// A negative size is left to the group; a tween needs the number.
    static Vector2 PreferredSize(const ObjectParameter& entry, const DsLayoutParamLayoutElement& element)
    {
        Vector2 size{element.PreferredWidth, element.PreferredHeight};
        // The group is measured now, while the timelines are written. A preferred width of -1 in a
        // group that measures 240 becomes 240; without a valid group the negative number stays.
        if (const auto* const group = ValidParamOf(entry.DsLayoutParamLayoutGroup))
            for (const int axis : {0, 1})
                if (size[axis] < 0)
                    size[axis] = group->Param->Measure(axis).Preferred;
        return size;
    }

    // Compares the sprites and picks how the new one appears. The same sprite needs no swap, and
    // Default replaces it at time 0, so in both cases the flag leaves the ordinary scale and fade
    // timelines in place.
    void AddSwap(const DsImageComponent& from, const DsImageComponent& to)
    {
        if (from.GetSprite() == to.GetSprite()) {
            HasNoSpecialSpriteAnimation = true;
            return;
        }
        switch (Setup.ImageChangeType) {
        case ImageChangeType::Default:
            HasNoSpecialSpriteAnimation = true;
            return ChangeDsImageSprite(0);
        case ImageChangeType::Scale:
            return SwapAtNothing(DataType::Scale, ValueOf(ScaleAfterSwap()));
        case ImageChangeType::Fade:
            return SwapAtNothing(DataType::Fade, ValueOf(AlphaAfterSwap()));
        }
        // Reached only with a value outside the three cases, as each of them returns.
        throw ArgumentError("ImageChangeType is none of Default, Scale and Fade.");
    }

    // Runs to an empty value in the first half and to `after` in the second, with the new picture
    // set in between. With a duration of 1 and a delay of 0.4, the halves start at 0.4 and 0.9,
    // and the picture changes at 0.9. Unlike `Add`, it gives no start value.
    void SwapAtNothing(DataType type, Value after)
    {
        const float half = Setup.SpDuration / 2;
        Data.TimelineDataList.push_back({.DataType = type,
            .Absolute = true,
            .TimelineSegmentList = {SegmentTo({}, Delay, half), SegmentTo(std::move(after), Delay + half, half)}});
        ChangeDsImageSprite(Delay + half);
    }

    // The second half has to end on the target's own scale, since the ordinary scale timeline is
    // left out. Without a record of either kind, the object's present scale is used.
    Vector3 ScaleAfterSwap() const
    {
        if (const auto* const rectangle = ValidParamOf(To.DsLayoutParamRectTransform))
            return rectangle->Scale;
        const auto* const transform = ValidParamOf(To.DsLayoutParamTransform);
        return transform ? transform->Scale : To.Obj->LocalScale();
    }

    // Prefers the alpha of the canvas group, then that of the image's first colour, then the
    // sprite's; with none of these it ends fully opaque.
    float AlphaAfterSwap() const
    {
        if (const auto* const group = ValidParamOf(To.DsLayoutParamCanvasGroup))
            return group->Alpha;
        if (const auto* const image = ValidParamOf(To.DsLayoutParamDsImage))
            return image->Color1ColorComponent.GetColor().A;
        const auto* const sprite = ValidParamOf(To.DsLayoutParamDsSpriteRenderer);
        return sprite ? sprite->ColorComponent.GetColor().A : 1;
    }

    void ChangeDsImageSprite(float time) const
    {
        if (const auto* const sprite = ValidParamOf(To.DsLayoutParamDsSpriteRenderer))
            Show(sprite->Param, sprite->ImageComponent, time);
        else if (const auto* const image = ValidParamOf(To.DsLayoutParamDsImage))
            Show(image->Param, image->ImageComponent, time);
    }

    template <class Element>
    void Show(ObjectRef<Element> element, const DsImageComponent& picture, float time) const
    {
        // Captures copies, because the call comes when this `ObjectChange` and the layout records
        // are gone. The element itself may be gone by then too, hence the test.
        const auto show = [element, picture] {
            if (!element)
                return;
            element->SetSprite(picture);
            element->UpdateDesign();
        };
        Tweens.SetupCustomCallback(show, time / Setup.KinomationAttrs.TimeScale);
    }

    // These refer to objects of the caller, among them layouts that live only as long as
    // `SetupDsLayoutChanger` runs, so an `ObjectChange` must not be kept beyond it.
    const KinomationToTween& Tweens;
    const KinomStep& Step;
    const KinomationSetup& Setup;
    const DsLayoutConfigParameters& Layout;
    const ObjectParameter& From;
    const ObjectParameter& To;
    // Start of this object's turn in seconds, before the time scale.
    float Delay;
    // Set by `AddSwap` when a picture was found that needs no swap by scale or fade.
    bool HasNoSpecialSpriteAnimation = false;
};

} // namespace

void PlayerConverterDsLayoutChanger::SetupDsLayoutChanger(const KinomationToTween& tweens, const KinomStep& step)
{
    const KinomationSetup& setup = step.Setup;
    if (!setup.DsLayoutChanger)
        return;
    DsLayoutChanger& changer = *setup.DsLayoutChanger;
    const std::vector<std::string> names = changer.GetLayoutNameList();
    if (setup.LayoutIndex >= std::ssize(names))
        return DsLogger::EditorWaning("Layout index maior que lista de layouts.");
    // Either lookup may come back empty. Without a current layout the target is not even looked
    // up, and nothing is animated.
    const auto current = changer.GetConfigParameterByLayoutName(std::string(changer.GetCurrentLayoutName()));
    const auto target = current ? changer.GetConfigParameterByLayoutName(At(names, setup.LayoutIndex)) : std::nullopt;
    if (!target)
        return;

    std::vector<ObjectAnimationData> list;
    float turns = 0;
    // Goes by the target's list, so an object that only the current layout knows is left as it is.
    for (const ObjectParameter& to : target->ObjectParameterList) {
        const ObjectParameter* const from = FindBy(current->ObjectParameterList, &ObjectParameter::Obj, to.Obj);
        // An object new to the layout is paired with itself, so its start and end values agree.
        // With a delay of 0.1, objects start at 0, 0.1, 0.2 and so on; one that takes no turn
        // leaves its slot to the next.
        ObjectChange change(tweens, step, *target, from ? *from : to, to, setup.Delay * turns);
        if (change.TakesATurn())
            turns++;
        list.push_back(std::move(change.Data));
    }
    // Comes after the loop, as it needs the start values of the complete list.
    if (setup.ForceSetInitialState)
        PlayerConverterAnimationDataList::SetupInitialState(list, step, false);
    PlayerConverterAnimationDataList::SetupAnimationByAnimationDataList(tweens, list, step, setup.Loops);
}

} // namespace Kwex::Tamber
