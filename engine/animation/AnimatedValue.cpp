/*
 * Ties one property of a scene object to a function that writes it, and passes on only values that
 * differ from the last one written. The constructor chooses the binding, which takes the object's
 * present state as its rest. Position, rotation and scale are relative to that state, while alpha,
 * colour and the switch are absolute. If no fitting component is found, nothing is bound and Show
 * does nothing.
 */
#include "engine/animation/AnimatedValue.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/objects/SceneObject.h"

namespace Orbis {

AnimatedValue::AnimatedValue(SceneObject& object, AnimatedProperty property) : Switches(property == AnimatedProperty::Active)
{
    switch (property) {
    case AnimatedProperty::Position:
        BindPosition(object);
        break;
    case AnimatedProperty::Rotation:
        Bind(object, Vector4(0),
            [&object, rest = object.LocalRotation()](Vector4 turn) { object.SetLocalRotation(rest * FromAngles(turn)); });
        break;
    case AnimatedProperty::Scale:
        // A factor on the present scale: an object at 2 with a factor of 1.5 is shown at 3, and 1
        // leaves it as it was.
        Bind(object, Vector4(1),
            [&object, rest = object.LocalScale()](Vector4 factor) { object.SetLocalScale(rest * Vector3(factor)); });
        break;
    case AnimatedProperty::Alpha:
        BindAlpha(object);
        break;
    case AnimatedProperty::Colour:
        BindColour(object);
        break;
    case AnimatedProperty::Active:
        Bind(object, Vector4(object.IsActiveSelf() ? 1 : 0), [&object](Vector4 isOn) { object.SetActive(isOn.x != 0); });
        break;
    }
}

void AnimatedValue::Show(Vector4 value)
{
    // The stored functions hold plain pointers and references, so they may run only while `Target`
    // still leads to its object. The comparison is with the last value written here: if other code
    // changes the property meanwhile, showing the same value again doesn't undo that.
    if (!Target || value == Written)
        return;
    Written = value;
    Write(value);
}

void AnimatedValue::Bind(Object& target, Vector4 rest, std::function<void(Vector4)> write)
{
    Target = target;
    AtRest = rest;
    Written = rest;
    Write = std::move(write);
}

void AnimatedValue::BindPosition(SceneObject& object)
{
    if (Rectangle* const place = Rectangle::Of(object)) {
        place->LayOutNow(); // animators run before the first layout
        const Vector3 rest = place->AnchoredPosition3D();
        Bind(*place, Vector4(0), [place, rest](Vector4 way) { place->SetAnchoredPosition3D(rest + Vector3(way)); });
    } else {
        const Vector3 rest = object.LocalPosition();
        Bind(object, Vector4(0), [&object, rest](Vector4 way) { object.SetLocalPosition(rest + Vector3(way)); });
    }
}

void AnimatedValue::BindAlpha(SceneObject& object)
{
    // The first component found wins, so an object with both a group and a graphic has only its
    // group faded.
    if (const auto group = object.Find<CanvasGroup>())
        Bind(*group, Vector4(group->Alpha()), [group](Vector4 alpha) { group->SetAlpha(alpha.x); });
    else if (const auto graphic = object.Find<Graphic>())
        Bind(*graphic, Vector4(graphic->GetColour().A), [graphic](Vector4 alpha) { graphic->SetAlpha(alpha.x); });
    else if (const auto sprite = object.Find<SpriteRenderer>())
        Bind(*sprite, Vector4(sprite->Colour.A), [sprite](Vector4 alpha) { sprite->Colour.A = alpha.x; });
}

void AnimatedValue::BindColour(SceneObject& object)
{
    // No CanvasGroup is sought here: an object with nothing but a group can be bound for alpha but
    // not for colour.
    if (const auto graphic = object.Find<Graphic>())
        Bind(
            *graphic, graphic->GetColour().ToVector(), [graphic](Vector4 rgba) { graphic->SetColour(Colour::FromVector(rgba)); });
    else if (const auto sprite = object.Find<SpriteRenderer>())
        Bind(*sprite, sprite->Colour.ToVector(), [sprite](Vector4 rgba) { sprite->Colour = Colour::FromVector(rgba); });
}

} // namespace Orbis
