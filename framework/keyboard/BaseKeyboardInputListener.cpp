/*
 * Lets a listener switch between letters and symbols by forwarding to its controller, which must
 * be set first.
 */
#include "framework/keyboard/BaseKeyboardInputListener.h"

#include "engine/base/TypeBuilder.h"
#include "framework/keyboard/KeyboardController.h"

namespace Kwex::Tamber {

void BaseKeyboardInputListener::Describe(TypeBuilder<BaseKeyboardInputListener>& type)
{
    type.Name("Kwex.Tamber.Keyboard.Controller.BaseKeyboardInputListener");
    type.Base<Component>();
}

// KeyboardController::Init calls this before it builds the layouts, so switching sets from here
// would come too early.
void BaseKeyboardInputListener::SetKeyboardController(Tamber::KeyboardController& controller)
{
    KeyboardController = controller;
}

void BaseKeyboardInputListener::ShowLettersLayout()
{
    KeyboardController->ShowLettersLayout();
}

void BaseKeyboardInputListener::ShowSymbolsLayout()
{
    KeyboardController->ShowSymbolsLayout();
}

} // namespace Kwex::Tamber
