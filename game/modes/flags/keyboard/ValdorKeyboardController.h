/*
 * Declares the keyboard's three layers: a view that animates it, a controller that sets the layout
 * and spreads the input, and a manager through which a scene reaches both. Input runs from the
 * keyboard to the controller's Handle methods and on to the listeners.
 */
#pragma once
#include "engine/objects/Component.h"
#include "framework/keyboard/BaseKeyboardInputListener.h"
#include "game/Valdor.h"

#include <functional>
#include <string>
#include <vector>

namespace Kwex::Tamber {
class ILocale;
class ILocaleService;
class KeyboardController;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ITextService;
class IValdorKeyboardListener;

// Only plays the opening and closing animation; showing and hiding the keys is up to the
// controller.
class ValdorKeyboardView final : public Component {
public:
    static void Describe(TypeBuilder<ValdorKeyboardView>& type);

    void Open();
    void Close();

private:
    ObjectRef<KinomatorBase> KinomatorKeyboard;
};

/// The round's on-screen keyboard, in the player's language.
class ValdorKeyboardController final : public BaseKeyboardInputListener {
public:
    static void Describe(TypeBuilder<ValdorKeyboardController>& type);

    /// Drops the listeners. Throws for a language without a keyboard.
    void Init(const ITextService& textService, const ILocale& locale);
    /// It finds letters, whatever the last one left.
    void SetListener(ObjectRef<IValdorKeyboardListener> listener);
    // Doesn't close the keyboard, even when the last listener goes.
    void RemoveListener(ObjectRef<IValdorKeyboardListener> listener);
    void Open();
    void Close();

    void HandleCharacter(const std::string& character) override;
    void HandleSpace() override;
    void HandleBackspace() override;
    void HandleAction() override;
    // Switching between symbols and letters is settled here and reaches no listener.
    void HandleToggleSymbols() override { ShowSymbolsLayout(); }
    void HandleToggleLetters() override { ShowLettersLayout(); }

private:
    // Calls each listener that still exists, in the order they were set.
    void Tell(const std::function<void(IValdorKeyboardListener&)>& call) const;

    ObjectRef<Tamber::KeyboardController> InGameKeyboard;
    ObjectRef<ValdorKeyboardView> KeyboardView;
    // May hold references that have become empty, so test each before use. No listener appears
    // twice.
    std::vector<ObjectRef<IValdorKeyboardListener>> Listeners;
};

/// What a scene holds of the keyboard.
class KeyboardManager final : public Component {
public:
    static void Describe(TypeBuilder<KeyboardManager>& type);

    void Init(const ITextService& textService, const ILocaleService& localeService);
    void SetListener(ObjectRef<IValdorKeyboardListener> listener);
    void RemoveListener(ObjectRef<IValdorKeyboardListener> listener);
    void Open();
    void Close();

private:
    ObjectRef<ValdorKeyboardController> KeyboardController;
};

} // namespace Kwex::Valdor
