#pragma once
#include "engine/assets/Templates.h"
#include "engine/input/Handlers.h"
#include "framework/keyboard/BaseKeyboardInputListener.h"
#include "framework/keyboard/BaseKeycapController.h"
#include "framework/keyboard/Keyboard.h"

#include <map>
#include <optional>

namespace Kwex::Tamber {

/// Lays a keyboard's keys over its parent's rectangle and tells a listener what is typed.
/// One key is down at a time. It types when its finger lifts or another one comes down, so a finger may slide to the right
/// key first. Only backspace repeats while it is held.
class KeyboardController final : public Component,
                                 public IPointerDownHandler,
                                 public IDragHandler,
                                 public IPointerUpHandler,
                                 public IPointerClickHandler {
public:
    using KeysByChar = std::map<std::string, ObjectRef<BaseKeycapController>, std::less<>>;

    static constexpr float HoldingThreshold = 0.5f;
    static constexpr float HoldingInputCadence = 0.1f;

    static void Describe(TypeBuilder<KeyboardController>& type);

    /// Once. Throws ArgumentError where a layout has the same key twice.
    void Init(Ref<Tamber::Keyboard> keyboard, BaseKeyboardInputListener& listener, Ref<IKeycapData> keycapData);

    void Show();
    /// A key that is down comes up without typing.
    void Hide();

    void ShowLettersLayout() { ShowLayout(true); }
    void ShowSymbolsLayout() { ShowLayout(false); }
    bool OnLetterLayout() const { return ShowsLetters; }

    /// In either set; absent where both lack it.
    ObjectRef<BaseKeycapController> FindKey(std::string_view key) const;

    // These concern the set that is shown, and throw InvalidOperationError for a key that it lacks.
    const KeysByChar& ShownKeys() const { return ShowsLetters ? LetterKeycapsDict : SymbolKeycapsDict; }
    BaseKeycapController& GetControllerForKey(std::string_view key) const;
    SceneObject& EnableKey(std::string_view key) { return SetKeyEnabled(key, true); }
    SceneObject& DisableKey(std::string_view key) { return SetKeyEnabled(key, false); }
    void EnableAllKeys();
    /// Also forgets the key that is down.
    void DisableAllKeys();

    /// Makes it the key that is down, held for no time yet. Its look is not told.
    void UpdateCurrentKeycapConttroller(ObjectRef<BaseKeycapController> keycap);

    /// Tells the listener that the key was typed.
    void InputKey(const Keycap& keycap) const;

    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    /// Only so that a press stays a click while it slides over the keys.
    void OnPointerClick(PointerEvent&) override {}

    /// An object with a BaseKeycapController.
    Template BaseKeycapControllerTemplate;

private:
    void OnUpdate() override;
    void OnDisabled() override;

    SceneObject& CreateLayout(std::string name, const KeyboardLayout& layout, KeysByChar& keys);
    void CreateKeys(SceneObject& rowObject, const KeyboardRow& row, float layoutWidth, KeysByChar& keys);
    void ShowLayout(bool showsLetters);
    SceneObject& SetKeyEnabled(std::string_view key, bool enabled);

    void Press(BaseKeycapController& keycap);
    /// Gives the key that was down, if any.
    Ref<Keycap> Release();

    Ref<Tamber::Keyboard> Keyboard;
    Ref<IKeycapData> KeycapData;
    ObjectRef<BaseKeyboardInputListener> Listener;

    std::optional<int> Finger; // the last that came down: the others have typed
    ObjectRef<BaseKeycapController> CurrentKeycapConttroller;
    bool HoldingKey = false;
    float HoldingKeyTimeAccumulator = 0;

    KeysByChar LetterKeycapsDict;
    KeysByChar SymbolKeycapsDict;
    ObjectRef<SceneObject> LettersLayoutParent;
    ObjectRef<SceneObject> SymbolsLayoutParent;
    bool ShowsLetters = true;
};

} // namespace Kwex::Tamber
