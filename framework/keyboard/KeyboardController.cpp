/*
 * Builds both key sets from plain data and turns touches into calls of the listener. Init creates
 * one object per layout, row and key, and everything else relies on it having run. A touch goes
 * through Press, which marks the current key, and Release, which clears it and gives it back to be
 * typed or dropped. OnUpdate times how long that key is held, and Finger decides whose moves and
 * lifts count.
 */
#include "framework/keyboard/KeyboardController.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/tasks/Clock.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

/// The object fills exactly these shares of its parent.
void Span(SceneObject& object, Vector2 anchorMin = Vector2(0), Vector2 anchorMax = Vector2(1))
{
    Rectangle& place = Rectangle::Require(object);
    object.SetLocalScale(Vector3(1));
    object.SetLocalRotation(NoRotation);
    place.SetAnchors(anchorMin, anchorMax);
    place.SetPivot(Vector2(0.5f));
    // With no size or offset of its own, the rectangle is decided by the anchors alone.
    place.SetSizeDelta(Vector2(0));
    place.SetAnchoredPosition3D(Vector3(0));
}

ObjectRef<BaseKeycapController> KeyOn(ObjectRef<SceneObject> hit)
{
    return hit ? hit->Find<BaseKeycapController>() : nullptr;
}

} // namespace

void KeyboardController::Describe(TypeBuilder<KeyboardController>& type)
{
    type.Name("Kwex.Tamber.Keyboard.Controller.KeyboardController");
    type.Base<Component>();
    type.Required("BaseKeycapControllerTemplate", &KeyboardController::BaseKeycapControllerTemplate);
}
LIST_TYPE(KeyboardController);

void KeyboardController::Init(Ref<Tamber::Keyboard> keyboard, BaseKeyboardInputListener& listener, Ref<IKeycapData> keycapData)
{
    Keyboard = std::move(keyboard);
    Listener = listener;
    KeycapData = std::move(keycapData);
    // Also clears the hold timer, before the key maps are emptied.
    UpdateCurrentKeycapConttroller(nullptr);
    LetterKeycapsDict.clear();
    SymbolKeycapsDict.clear();
    listener.SetKeyboardController(*this);

    Rectangle& place = Rectangle::Require(Owner());
    place.SetPivot(Vector2(0.5f));
    place.Fill();
    LettersLayoutParent = CreateLayout("LettersLayout", Keyboard->LettersLayout, LetterKeycapsDict);
    SymbolsLayoutParent = CreateLayout("SymbolsLayout", Keyboard->SymbolsLayout, SymbolKeycapsDict);
    // Comes last, because it switches both layout objects and so needs them to exist.
    ShowLettersLayout();
}

SceneObject& KeyboardController::CreateLayout(std::string name, const KeyboardLayout& layout, KeysByChar& keys)
{
    SceneObject& layoutObject = Owner().AddChild(std::move(name));
    Span(layoutObject);
    // Both sets have rows of the letters' height, so that nothing jumps when they are switched.
    const float rowCount = float(std::max(Keyboard->LettersLayout.RowCount(), 1));
    float rowsAbove = 0;
    for (const KeyboardRow& row : layout.Rows()) {
        SceneObject& rowObject = layoutObject.AddChild("Row");
        // Anchors count upwards while rows count downwards. With four letter rows, the first spans
        // 0.75 to 1 and the second 0.5 to 0.75.
        Span(rowObject, {0, 1 - (rowsAbove + 1) / rowCount}, {1, 1 - rowsAbove / rowCount});
        CreateKeys(rowObject, row, layout.LargerRowSize(), keys);
        rowsAbove++;
    }
    return layoutObject;
}

void KeyboardController::CreateKeys(SceneObject& rowObject, const KeyboardRow& row, float layoutWidth, KeysByChar& keys)
{
    float right = row.Padding / layoutWidth;
    for (const Ref<Keycap>& keycap : row.Keys()) {
        // Each key begins where the last one ended. With a width of 10 and a padding of 1, a key
        // of size 2 spans 0.1 to 0.3, and the next starts at 0.3.
        const float left = std::exchange(right, right + keycap->Size / layoutWidth);
        // The right edge has already moved on, so a skipped key leaves a gap of its size.
        if (keycap->Type == KeycapType::Unknown || keycap->Type == KeycapType::Empty)
            continue;
        // Checked for special keys too, so their Char must also be unique within the layout.
        if (keys.contains(keycap->Char))
            throw ArgumentError(fmt::format("The key {} stands twice in a layout of the {}", keycap->Char, Keyboard->ToString()));
        SceneObject& keyObject = Instantiate(BaseKeycapControllerTemplate, &rowObject);
        const ObjectRef<BaseKeycapController> key = keyObject.Find<BaseKeycapController>();
        key->Initialize(keycap, KeycapData);
        Span(keyObject, {left, 0}, {right, 1});
        keys.emplace(keycap->Char, key);
    }
}

void KeyboardController::Show()
{
    Owner().SetActive(true);
}

void KeyboardController::Hide()
{
    // Must come before the object is switched off: OnDisabled forgets the key without calling
    // OnKeyReleased.
    Release();
    Owner().SetActive(false);
}

void KeyboardController::ShowLayout(bool showsLetters)
{
    ShowsLetters = showsLetters;
    LettersLayoutParent->SetActive(showsLetters);
    SymbolsLayoutParent->SetActive(!showsLetters);
}

ObjectRef<BaseKeycapController> KeyboardController::FindKey(std::string_view key) const
{
    // The shown set goes first, so a key that stands in both sets is found where the user sees it.
    for (const KeysByChar* const keys : {&ShownKeys(), &LetterKeycapsDict, &SymbolKeycapsDict})
        if (const auto found = keys->find(key); found != keys->end())
            return found->second;
    return nullptr;
}

BaseKeycapController& KeyboardController::GetControllerForKey(std::string_view key) const
{
    const auto found = ShownKeys().find(key);
    if (found == ShownKeys().end())
        throw InvalidOperationError(fmt::format("Can't find key {0} in the {1}", key, Keyboard->ToString()));
    return *found->second;
}

SceneObject& KeyboardController::SetKeyEnabled(std::string_view key, bool enabled)
{
    const BaseKeycapController& controller = GetControllerForKey(key);
    controller.Keycap->SetEnabled(enabled);
    return controller.Owner();
}

void KeyboardController::EnableAllKeys()
{
    for (const auto& [character, key] : ShownKeys())
        key->Keycap->SetEnabled(true);
}

void KeyboardController::DisableAllKeys()
{
    for (const auto& [character, key] : ShownKeys())
        key->Keycap->SetEnabled(false);
    UpdateCurrentKeycapConttroller(nullptr);
}

void KeyboardController::UpdateCurrentKeycapConttroller(ObjectRef<BaseKeycapController> keycap)
{
    CurrentKeycapConttroller = keycap;
    // Every change of key starts the hold anew, with the long threshold before the first repeat.
    HoldingKey = false;
    HoldingKeyTimeAccumulator = 0;
}

void KeyboardController::InputKey(const Keycap& keycap) const
{
    switch (keycap.Type) {
    case KeycapType::Character:
        return Listener->HandleCharacter(keycap.Char);
    case KeycapType::Space:
        return Listener->HandleSpace();
    case KeycapType::Backspace:
        return Listener->HandleBackspace();
    case KeycapType::ToggleSymbols:
        return Listener->HandleToggleSymbols();
    case KeycapType::ToggleLetters:
        return Listener->HandleToggleLetters();
    case KeycapType::Action:
        return Listener->HandleAction();
    default:
        throw ArgumentError("Invalid Input Key");
    }
}

void KeyboardController::OnPointerDown(PointerEvent& event)
{
    if (!KeyOn(event.Hit))
        return;
    // In fast typing the second finger often lands before the first lifts, so the earlier key
    // types now. It is released first, so that a listener that hides the keyboard finds no key
    // down.
    if (const Ref<Keycap> typed = Release())
        InputKey(*typed);
    // From here on, moves and lifts of earlier fingers are ignored.
    Finger = event.Id;
    // The listener may have switched the sets, or closed the keyboard.
    if (const ObjectRef<BaseKeycapController> touched = KeyOn(Raycaster::TopmostAt(event.Position).Object))
        Press(*touched);
}

void KeyboardController::OnDrag(PointerEvent& event)
{
    const ObjectRef<BaseKeycapController> touched = KeyOn(event.Hit);
    // Moves within the same key must not get through, or each would restart its hold timer.
    if (event.Id != Finger || touched == CurrentKeycapConttroller)
        return;
    // The result is dropped, since sliding off a key does not type it. Finger stays set even
    // between keys, so the touch can slide back onto one.
    Release();
    if (touched)
        Press(*touched);
}

void KeyboardController::OnPointerUp(PointerEvent& event)
{
    if (event.Id != Finger)
        return;
    Finger.reset();
    // Released even when the touch may not click, so that the key does not stay down.
    const Ref<Keycap> lifted = Release();
    if (lifted && event.MayClick) // and not where the system has taken the finger
        InputKey(*lifted);
}

// Does not release an earlier key; callers do that first.
void KeyboardController::Press(BaseKeycapController& keycap)
{
    keycap.OnKeyPressed();
    UpdateCurrentKeycapConttroller(keycap);
}

Ref<Keycap> KeyboardController::Release()
{
    // Copied, because the next line clears the member.
    const ObjectRef<BaseKeycapController> key = CurrentKeycapConttroller;
    UpdateCurrentKeycapConttroller(nullptr);
    if (!key)
        return nullptr;
    key->OnKeyReleased();
    return key->Keycap;
}

void KeyboardController::OnUpdate()
{
    if (!CurrentKeycapConttroller)
        return;
    HoldingKeyTimeAccumulator += Clock::Current().FrameSeconds();
    // With frames of 0.04 s, the first repeat comes after 13 frames (0.52 s) and later ones after
    // 3 (0.12 s).
    if (HoldingKeyTimeAccumulator <= (HoldingKey ? HoldingInputCadence : HoldingThreshold))
        return;
    // Starting from zero drops the excess, so one long frame brings no burst of repeats. Both
    // fields are set before the listener is called, so that a reset it causes by hiding the
    // keyboard stands.
    HoldingKeyTimeAccumulator = 0;
    HoldingKey = true;
    if (CurrentKeycapConttroller->Keycap->Type == KeycapType::Backspace)
        Listener->HandleBackspace();
}

void KeyboardController::OnDisabled()
{
    // Without this, a backspace held while the keyboard is switched off could go on repeating once
    // it is shown again.
    Finger.reset();
    UpdateCurrentKeycapConttroller(nullptr);
}

} // namespace Kwex::Tamber
