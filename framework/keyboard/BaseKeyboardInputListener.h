#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

class KeyboardController;

/// What the keys of a keyboard do. The toggle keys switch nothing by themselves.
class BaseKeyboardInputListener : public Component {
public:
    static void Describe(TypeBuilder<BaseKeyboardInputListener>& type);

    void SetKeyboardController(Tamber::KeyboardController& controller);
    void ShowLettersLayout();
    void ShowSymbolsLayout();

    virtual void HandleCharacter(const std::string& character) = 0;
    virtual void HandleSpace() = 0;
    virtual void HandleBackspace() = 0;
    virtual void HandleToggleSymbols() = 0;
    virtual void HandleToggleLetters() = 0;
    virtual void HandleAction() = 0;

protected:
    ObjectRef<Tamber::KeyboardController> KeyboardController;
};

} // namespace Kwex::Tamber
