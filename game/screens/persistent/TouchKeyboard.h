#pragma once
#include "engine/assets/Templates.h"
#include "engine/input/Handlers.h"
#include "framework/keyboard/BaseKeyboardInputListener.h"
#include "game/Valdor.h"

#include <string>

namespace Orbis {
class EventSystem;
class Rectangle;
} // namespace Orbis

namespace Kwex::Valdor {

/// Opens a keyboard while a text is typed by a player who has last touched the screen or used a gamepad, unless the system opens
/// its own. The screen with the field makes way for it. A persistent object.
class TouchKeyboard final : public BaseKeyboardInputListener, public ISelectionKeeper {
public:
    static void Describe(TypeBuilder<TouchKeyboard>& type);

    void HandleCharacter(const std::string& character) override;
    void HandleSpace() override { HandleCharacter(" "); }
    void HandleBackspace() override;
    void HandleToggleSymbols() override { ShowSymbolsLayout(); }
    void HandleToggleLetters() override { ShowLettersLayout(); }
    void HandleAction() override;

private:
    void OnLateUpdate() override;
    static bool IsWanted();
    void Open();
    void Close();
    void FollowGamepad(bool isOn);
    void Lift(SceneObject& field);
    void PutBack();

    Template PanelPrefab;

    ObjectRef<EventSystem> Led;   // while a gamepad walks over the keys
    ObjectRef<SceneObject> Panel; // made anew each time, as the language may have changed
    ObjectRef<Rectangle> Lifted;
    float LiftedBy = 0;
    Vector2 LiftedFor{0}; // the screen's size
};

} // namespace Kwex::Valdor
