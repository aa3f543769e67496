#include "framework/keyboard/KeyboardCursor.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/widgets/TextField.h"
#include "framework/canvas/RectangleExtensions.h"
#include "framework/keyboard/KeyboardController.h"

namespace Kwex::Tamber {

namespace {

constexpr double StrokeSeconds = 0.1;

/// In shares of the keyboard: a key is anchored within its row, and the row within the whole.
Rect CellOf(const BaseKeycapController& key)
{
    const Rectangle& cell = Rectangle::Require(key.Owner());
    const Rectangle& row = *cell.Above();
    return {cell.AnchorMin().x, row.AnchorMin().y, cell.AnchorMax().x, row.AnchorMax().y};
}

float DistanceTo(const Rect& cell, Vector2 spot)
{
    return glm::distance(spot, glm::clamp(spot, cell.Corner(), cell.Corner() + cell.Size()));
}

/// The key nearest to the spot, of those whose cells pass the test.
template <class Test>
ObjectRef<BaseKeycapController> FindNearest(const KeyboardController& controller, Vector2 spot, Test test)
{
    ObjectRef<BaseKeycapController> nearest;
    for (const auto& [character, key] : controller.ShownKeys())
        if (test(CellOf(*key)) && (!nearest || DistanceTo(CellOf(*key), spot) < DistanceTo(CellOf(*nearest), spot)))
            nearest = key;
    return nearest;
}

/// A task and no routine: it must go on where the key hides the keyboard.
Task<> ShowStroke(ObjectRef<BaseKeycapController> key)
{
    key->OnKeyPressed();
    co_await RealSeconds(StrokeSeconds);
    if (key)
        key->OnKeyReleased();
}

} // namespace

void KeyboardCursor::Describe(TypeBuilder<KeyboardCursor>& type)
{
    type.Name("Kwex.Tamber.Keyboard.Controller.KeyboardCursor");
    type.Base<Selectable>();
    type.Required("Marker", &KeyboardCursor::Marker);
}
LIST_TYPE(KeyboardCursor);

KeyboardController& KeyboardCursor::Controller() const
{
    return *Owner().Find<KeyboardController>();
}

ObjectRef<BaseKeycapController> KeyboardCursor::KeyAtSpot() const
{
    return FindNearest(Controller(), Spot, [](const Rect&) { return true; });
}

bool KeyboardCursor::OnMove(Vector2 direction)
{
    const ObjectRef<BaseKeycapController> current = KeyAtSpot();
    if (!current)
        return false;
    const Rect from = CellOf(*current);
    // Of two keys that lie equally near above or below, the left one on the way down: then the way up leads back.
    const Vector2 start = from.Middle() + Vector2{0.001f * direction.y, 0};
    const auto next = FindNearest(Controller(), start, [&](const Rect& cell) {
        const Vector2 way = cell.Middle() - from.Middle();
        const float rows = std::round(way.y / from.Size().y);
        return rows == direction.y && (rows != 0 || way.x * direction.x > 0);
    });
    if (next)
        Spot = CellOf(*next).Middle();
    return bool(next);
}

void KeyboardCursor::OnSubmit()
{
    const ObjectRef<BaseKeycapController> key = KeyAtSpot();
    if (!key || !IsInteractable())
        return;
    ShowStroke(key).Forget();
    Controller().InputKey(*key->Keycap);
}

bool KeyboardCursor::Leads(ObjectRef<SceneObject> selected) const
{
    const ObjectRef<TextField> field = selected ? selected->Find<TextField>() : nullptr;
    return selected.Get() == &Owner() || (field && field->KeysOnScreen.Get() == this);
}

void KeyboardCursor::OnLateUpdate()
{
    const ObjectRef<EventSystem> events = EventSystem::Current();
    const bool isShown = events && (events->IsNavigating() || Engine::Get<Input>().LastDevice() == Device::Gamepad);
    const ObjectRef<BaseKeycapController> key = isShown && Leads(events->Selected()) ? KeyAtSpot() : nullptr;
    Marker->Owner().SetActive(bool(key));
    if (key)
        Cover(*Marker, *key->Container);
}

} // namespace Kwex::Tamber
