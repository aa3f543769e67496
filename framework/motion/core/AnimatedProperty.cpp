/*
 * Translates a timeline's data type into the setters and tween makers that drive an object's
 * components. Of is the entry: it switches on the type and turns to small builders, which pair a
 * carrier with a Set function and, where values in between make sense, a TweenTo function. The
 * builders for a single component share one convention: a missing component gives an entry without
 * a carrier and with empty functions, so callers test Carrier before they call anything. Values
 * arrive already absolute from KinomationConverter.
 */
#include "framework/motion/core/AnimatedProperty.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/animation/PictureTweens.h"
#include "engine/base/Rounding.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Material.h"
#include "engine/text/Lettering.h"
#include "framework/design/elements/DsImage.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/design/elements/DsText.h"
#include "framework/motion/core/KinomLogger.h"

namespace Kwex::Tamber {

namespace {

using Properties = std::vector<AnimatedProperty>;
using Value = TimelineValue;

// Binds the setter to the component by reference and leaves TweenTo empty, which makes AddSegments
// schedule one callback at the segment's end instead of a tween.
template <class T>
AnimatedProperty Switched(const ObjectRef<T>& component, void (*set)(T&, const Value&))
{
    if (!component)
        return {};
    return {component.template As<Object>(), std::bind_front(set, std::ref(*component)), {}};
}

/// `field` picks the property's part of a value.
template <class T, class Field, class Get, class Set>
AnimatedProperty Tweened(const ObjectRef<T>& component, Field field, Get get, Set set)
{
    if (!component)
        return {};
    const ObjectRef<Object> carrier = component.template As<Object>();
    // The two functions keep a plain reference to the component, so they must not run once it is
    // gone; Carrier is what a caller can test for that. std::invoke lets the getter and setter be
    // member functions, data members or lambdas alike.
    const auto read = [&target = *component, get] { return std::invoke(get, target); };
    const auto write = [&target = *component, set](const auto& value) { std::invoke(set, target, value); };
    return {carrier, [=](const Value& value) { write(std::invoke(field, value)); },
        [=](const Value& end, float seconds) { return Tween::To(*carrier, read, write, std::invoke(field, end), seconds); }};
}

// Anchored position, size delta and sprite size are stored in the three-part vector but drive
// two-part properties, so (3, 4, 5) becomes (3, 4).
Vector2 Flat(const Value& value)
{
    return value.ValueVector3;
}

/// One axis of a vector, which leaves the others to other timelines.
template <class T, class Get, class Set>
AnimatedProperty AxisOf(const ObjectRef<T>& component, int axis, Get get, Set set)
{
    // The whole vector is read again at every write. With the position at (10, 20), an x tween
    // that reaches 40 writes (40, 20), and a y timeline that runs at the same time keeps its own
    // progress.
    const auto setAxis = [=](T& target, float value) {
        auto whole = std::invoke(get, target);
        whole[axis] = value;
        std::invoke(set, target, whole);
    };
    return Tweened(component, &Value::ValueFloat, [=](T& target) { return std::invoke(get, target)[axis]; }, setAxis);
}

AnimatedProperty LocalPositionOf(const ObjectRef<SceneObject>& object)
{
    return Tweened(object, &Value::ValueVector3, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition);
}

// Falls back on the same axis of the local position when there is no rectangle. The empty entry
// ahead of the fallback makes SetupKinomation log the absent rectangle.
Properties AnchoredAxisOf(const ObjInfoAndComponents& object, int axis)
{
    if (object.RectTransform)
        return {AxisOf(object.RectTransform, axis, &Rectangle::AnchoredPosition, &Rectangle::SetAnchoredPosition)};
    return {{}, AxisOf(object.Transform, axis, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition)};
}

AnimatedProperty AnglesOf(SceneObject& object)
{
    return {object, [&object](const Value& value) { object.SetLocalAngles(value.ValueVector3); },
        [&object](const Value& end, float seconds) { return TweenLocalAngles(object, end.ValueVector3, seconds); }};
}

// The first component found wins, in the order group, image, text, sprite, and the others keep
// their alpha. RestAlpha in KinomationConverter ranks the first three the same way, so a change of
// order belongs in both places. With none of them the list is empty, and no missing component is
// logged.
Properties AlphaOf(const ObjInfoAndComponents& object)
{
    const auto alphaOf = [](auto& coloured) { return coloured.GetColour().A; };
    if (object.CanvasGroup)
        return {Tweened(object.CanvasGroup, &Value::ValueFloat, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha)};
    if (object.Image)
        return {Tweened(object.Image, &Value::ValueFloat, alphaOf, &Graphic::SetAlpha)};
    if (object.TextLabel)
        return {Tweened(object.TextLabel, &Value::ValueFloat, alphaOf, &Lettering::SetAlpha)};
    if (object.SpriteRenderer)
        return {Tweened(
            object.SpriteRenderer, &Value::ValueFloat, [](SpriteRenderer& sprite) { return sprite.Colour.A; },
            [](SpriteRenderer& sprite, float alpha) { sprite.Colour.A = alpha; })};
    return {};
}

AnimatedProperty ColourOf(const ObjectRef<SpriteRenderer>& renderer)
{
    return Tweened(renderer, &Value::ValueColor, &SpriteRenderer::Colour,
        [](SpriteRenderer& sprite, Colour colour) { sprite.Colour = colour; });
}

/// Every segment starts from the size that the sprite has now.
AnimatedProperty SizeOf(const ObjectRef<SpriteRenderer>& renderer)
{
    // The size is read once, when Of runs. From (10, 10), segments to (20, 20) and then (5, 5)
    // both begin at (10, 10). The zero for a missing renderer is never used, since Tweened then
    // returns an empty entry.
    const Vector2 start = renderer ? renderer->Size : Vector2(0);
    return Tweened(
        renderer, &Flat, [start](SpriteRenderer&) { return start; },
        [](SpriteRenderer& sprite, Vector2 size) { sprite.Size = size; });
}

using Length = float (LayoutElement::*)() const;
using SetLength = void (LayoutElement::*)(float);

AnimatedProperty SizeOf(
    const ObjectRef<LayoutElement>& element, Length width, Length height, SetLength setWidth, SetLength setHeight)
{
    const auto set = [=](LayoutElement& target, Vector2 size) {
        (target.*setWidth)(size.x);
        (target.*setHeight)(size.y);
    };
    return Tweened(
        element, &Value::ValueVector2, [=](LayoutElement& target) { return Vector2((target.*width)(), (target.*height)()); },
        set);
}

AnimatedProperty ValueOf(Component& user, const Ref<Material>& material, const TimelineData& timeline)
{
    // The name is converted once here, so the functions below keep no reference to the timeline.
    const ShaderWord name(timeline.MaterialPropertyName);
    if (timeline.DataType == DataType::MaterialPropertyColor)
        return {user, [material, name](const Value& value) { material->SetColour(name, value.ValueColor); },
            [&user, material, name](
                const Value& end, float seconds) { return TweenColour(user, material, name, end.ValueColor, seconds); }};
    return {user, [material, name](const Value& value) { material->SetFloat(name, value.ValueFloat); },
        [&user, material, name](
            const Value& end, float seconds) { return TweenFloat(user, material, name, end.ValueFloat, seconds); }};
}

/// Only here does an object get a material of its own.
Properties MaterialValuesOf(ObjInfoAndComponents& object, const TimelineData& timeline)
{
    // Asked of the present material before an instance is made, so an object whose material lacks
    // the property isn't given one of its own for nothing.
    const auto hasProperty = [&](const Ref<Material>& material) {
        const bool has = material && material->Has(ShaderWord(timeline.MaterialPropertyName));
        if (!has)
            KinomLogger::Warning("No property Id: '{}' on material", timeline.MaterialPropertyName);
        return has;
    };
    const auto instance = [&] {
        object.InstantiateMaterial();
        return object.MaterialInstance;
    };
    Properties properties;
    // A missing image adds an empty entry, which gets logged later; an image whose material lacks
    // the property adds none, because hasProperty has dealt with the warning already.
    if (!object.Image)
        properties.emplace_back();
    else if (hasProperty(object.Image->GetMaterial()))
        properties.push_back(ValueOf(*object.Image, instance(), timeline));
    // The object has one MaterialInstance. Next to an image it is left to the image, and the
    // sprite renderer turns to OwnMaterial instead.
    if (!object.SpriteRenderer)
        properties.emplace_back();
    else if (hasProperty(object.SpriteRenderer->SharedMaterial()))
        properties.push_back(
            ValueOf(*object.SpriteRenderer, object.Image ? object.SpriteRenderer->OwnMaterial() : instance(), timeline));
    return properties;
}

/// The way between two presets, both fetched once. It blends copies, so nothing that others show is written to.
template <class Preset>
class Blend {
public:
    // A null target becomes a default Preset, so a tween towards no preset blends to the defaults.
    // Both ends are updated once here, and At then copies the updated start on each call.
    Blend(Preset from, const std::shared_ptr<const Preset>& to) : From(std::move(from)), To(to ? to->Instance() : Preset())
    {
        From.UpdateComponentConfig();
        To->UpdateComponentConfig();
    }

    // Each call begins again from the start preset, so shares don't pile up: 0.5 after 0.25 gives
    // a blend of 0.5, not of more.
    Preset At(float share) const
    {
        Preset blended = From;
        blended.BlendComponent(To, share, false, false);
        return blended;
    }

private:
    Preset From;
    std::optional<Preset> To;
};

// Drives a bare number from 0 to 1 and leaves the work to the callback. The getter returns 0
// whatever is on screen, so every segment runs its own blend from the beginning.
template <class Show>
Tween TweenShare(Component& element, float seconds, Show show)
{
    return Tween::To(element, [] { return 0.f; }, std::move(show), 1.f, seconds);
}

/// Every segment starts from the preset that the element has now. `show` must also redraw.
template <class Element, class Preset, class Show>
AnimatedProperty Blended(
    const ObjectRef<Element>& element, std::shared_ptr<const Preset> Value::* field, Preset (Element::*get)() const, Show show)
{
    if (!element)
        return {};
    // A value without a preset leaves the element as it is, unlike TweenTo, where Blend puts a
    // default preset in its place.
    const auto set = [&target = *element, field, show](const Value& value) {
        if (value.*field)
            show(target, *(value.*field));
    };
    // The current preset is read when TweenTo is called, not when the tween begins, so two
    // segments built together depart from the same preset. The tween holds the blend by value,
    // since the local one is gone by the time it plays.
    const auto tweenTo = [&target = *element, field, get, show](const Value& end, float seconds) {
        const Blend<Preset> blend((target.*get)(), end.*field);
        return TweenShare(target, seconds, [&target, show, blend](float share) { show(target, blend.At(share)); });
    };
    return {element, set, tweenTo};
}

// Works like Blended, but fill and outline go through one SetColor call, so a single tween carries
// both blends and redraws once per step.
AnimatedProperty ColoursOf(const ObjectRef<DsImageSolid>& element)
{
    if (!element)
        return {};
    const auto set = [&solid = *element](const Value& value) {
        const auto given = [](const auto& colour) { return colour ? std::optional(*colour) : std::nullopt; };
        solid.SetColor(given(value.FillColor), given(value.OutlineColor));
        solid.UpdateDesign();
    };
    const auto tweenTo = [&solid = *element](const Value& end, float seconds) {
        const Blend fill(solid.GetFillColorComponent(), end.FillColor);
        const Blend outline(solid.GetOutlineColorComponent(), end.OutlineColor);
        return TweenShare(solid, seconds, [&solid, fill, outline](float share) {
            solid.SetColor(fill.At(share), outline.At(share));
            solid.UpdateDesign();
        });
    };
    return {element, set, tweenTo};
}

Properties DesignPropertiesOf(const ObjInfoAndComponents& object, DataType type)
{
    const auto showColour = [](auto& element, const DsColorComponent& colour) { element.SetColor(colour); };
    const auto showSpriteColour = [](DsSpriteRenderer& sprite, const DsColorComponent& colour) {
        sprite.SetColor(colour);
        sprite.UpdateDesign();
    };
    const auto showShape = [](DsImageSolid& solid, const DsSolidComponent& shape) {
        solid.SetSolidPreset(shape);
        solid.UpdateDesign();
    };
    const auto showStyle = [](DsText& text, const DsTextComponent& style) { text.SetTextPreset(style); };
    switch (type) {
    case DataType::DsImageColor:
        return {Blended(object.DsImage, &Value::FillColor, &DsImage::GetColor1ColorComponent, showColour)};
    case DataType::DsImageSolidColor:
        return {ColoursOf(object.DsImageSolid)};
    case DataType::DsSpriteColor:
        return {Blended(object.DsSpriteRenderer, &Value::FillColor, &DsSpriteRenderer::GetDsColorComponent, showSpriteColour)};
    case DataType::DsTextColor:
        return {Blended(object.DsText, &Value::FillColor, &DsText::GetDsColorComponent, showColour)};
    case DataType::DsImageSolidPreset:
        return {Blended(object.DsImageSolid, &Value::DsSolidPreset, &DsImageSolid::GetSolidComponent, showShape)};
    case DataType::DsTextPreset:
        return {Blended(object.DsText, &Value::DsTextPreset, &DsText::GetDsTextComponent, showStyle)};
    default:
        return {};
    }
}

Properties LayoutPropertiesOf(const ObjectRef<LayoutElement>& element, DataType type)
{
    using E = LayoutElement;
    switch (type) {
    case DataType::LayoutElementIgnoreLayout:
        return {Switched<E>(element, [](E& target, const Value& value) { target.SetIgnoreLayout(value.ValueBool); })};
    case DataType::LayoutElementMinSize:
        return {SizeOf(element, &E::MinWidth, &E::MinHeight, &E::SetMinWidth, &E::SetMinHeight)};
    case DataType::LayoutElementPreferredSize:
        return {SizeOf(element, &E::PreferredWidth, &E::PreferredHeight, &E::SetPreferredWidth, &E::SetPreferredHeight)};
    case DataType::LayoutElementFlexibleSize:
        return {SizeOf(element, &E::FlexibleWidth, &E::FlexibleHeight, &E::SetFlexibleWidth, &E::SetFlexibleHeight)};
    // Of sends five layout types here, so this branch serves LayoutElementLayoutPriority. The
    // priority is stored as a float and rounded, 1.8 to 2, and is switched at the segment's end
    // instead of passing through the numbers between.
    default:
        return {Switched<E>(
            element, [](E& target, const Value& value) { target.SetLayoutPriority(NearestInteger(value.ValueFloat)); })};
    }
}

// Moves both flags together, while CanvasBlock changes raycast blocking alone. If one object has
// both timelines, the one that runs last decides about raycasts.
void SetInteractable(CanvasGroup& group, const Value& value)
{
    group.SetInteractable(value.ValueBool);
    group.SetBlocksRaycasts(value.ValueBool);
}

} // namespace

// Runs anew for starting values and for segments, so entries aren't kept between the two, and
// builders that read the current state see whatever has been applied by then.
Properties AnimatedProperty::Of(ObjInfoAndComponents& object, const TimelineData& timeline)
{
    // Without a Transform the list is empty, so the cases below may dereference it.
    if (!object.Transform)
        return {};
    const ObjectRef<Rectangle>& rectangle = object.RectTransform;
    switch (timeline.DataType) {
        using enum DataType;
    case AnchoredPosition:
        if (!rectangle)
            return {{}, LocalPositionOf(object.Transform)};
        return {Tweened(rectangle, &Flat, &Rectangle::AnchoredPosition, &Rectangle::SetAnchoredPosition)};
    case AnchoredPositionX:
        return AnchoredAxisOf(object, 0);
    case AnchoredPositionY:
        return AnchoredAxisOf(object, 1);
    case Position:
        return {LocalPositionOf(object.Transform)};
    case Rotation:
        return {AnglesOf(*object.Transform)};
    case Scale:
        return {Tweened(object.Transform, &Value::ValueVector3, &SceneObject::LocalScale, &SceneObject::SetLocalScale)};
    case SizeDelta:
        return {Tweened(rectangle, &Flat, &Rectangle::SizeDelta, &Rectangle::SetSizeDelta)};
    // The one-axis anchor types drive the whole anchor, because CompleteAnchor has already filled
    // ValueVector2 with both axes.
    case AnchorMin:
    case AnchorMinX:
    case AnchorMinY:
        return {Tweened(rectangle, &Value::ValueVector2, &Rectangle::AnchorMin, &Rectangle::SetAnchorMin)};
    case AnchorMax:
    case AnchorMaxX:
    case AnchorMaxY:
        return {Tweened(rectangle, &Value::ValueVector2, &Rectangle::AnchorMax, &Rectangle::SetAnchorMax)};
    case AnchorOffsetMin:
        return {Tweened(rectangle, &Value::ValueVector2, &Rectangle::OffsetMin, &Rectangle::SetOffsetMin)};
    case AnchorOffsetMax:
        return {Tweened(rectangle, &Value::ValueVector2, &Rectangle::OffsetMax, &Rectangle::SetOffsetMax)};
    case AnchorPivot:
        return {Tweened(rectangle, &Value::ValueVector2, &Rectangle::Pivot, &Rectangle::SetPivot)};
    case Fade:
        return AlphaOf(object);
    // Gives two entries even when the object has just one of the components; the other is passed
    // over and logged.
    case ImageColor:
        return {
            Tweened(object.Image, &Value::ValueColor, &Graphic::GetColour, &Graphic::SetColour), ColourOf(object.SpriteRenderer)};
    case TextColor:
        return {Tweened(object.TextLabel, &Value::ValueColor, &Lettering::GetColour, &Lettering::SetColour)};
    case SpriteSize:
        return {SizeOf(object.SpriteRenderer)};
    case EngineObject:
        return {Switched<SceneObject>(
            object.Transform, [](SceneObject& target, const Value& value) { target.SetActive(value.ValueBool); })};
    case CanvasBlock:
        return {Switched<CanvasGroup>(
            object.CanvasGroup, [](CanvasGroup& group, const Value& value) { group.SetBlocksRaycasts(value.ValueBool); })};
    case Interactable:
        return {Switched(object.CanvasGroup, &SetInteractable)};
    case MaterialPropertyColor:
    case MaterialPropertyFloat:
        return MaterialValuesOf(object, timeline);
    case LayoutElementIgnoreLayout:
    case LayoutElementMinSize:
    case LayoutElementPreferredSize:
    case LayoutElementFlexibleSize:
    case LayoutElementLayoutPriority:
        return LayoutPropertiesOf(object.LayoutElement, timeline.DataType);
    default:
        return DesignPropertiesOf(object, timeline.DataType);
    }
}

} // namespace Kwex::Tamber
