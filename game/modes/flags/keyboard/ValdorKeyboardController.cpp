/*
 * Runs the on-screen keyboard and passes its keys on to listeners. KeyboardManager forwards to
 * ValdorKeyboardController, which sets itself as the receiver of the keyboard's input; each Handle
 * call then goes through Tell to the listeners. Init has to come before SetListener, because it
 * empties the list.
 */
#include "game/modes/flags/keyboard/ValdorKeyboardController.h"

#include "framework/keyboard/KeyboardController.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "framework/locale/Country.h"
#include "framework/locale/Language.h"
#include "framework/locale/Locale.h"
#include "framework/locale/LocaleService.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/input/keyboard/ValdorKeyCap.h"
#include "game/modes/flags/keyboard/IValdorKeyboardListener.h"
#include "game/services/texts/ITextService.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

void ValdorKeyboardView::Describe(TypeBuilder<ValdorKeyboardView>& type)
{
    type.Name("Kwex.Valdor.View.Keyboard.ValdorKeyboardView");
    type.Base<Component>();
    type.Required("KinomatorKeyboard", &ValdorKeyboardView::KinomatorKeyboard);
}
LIST_TYPE(ValdorKeyboardView);

void ValdorKeyboardView::Open()
{
    KinomatorKeyboard->PlayAnimation(KinomationPreset::Intro);
}

void ValdorKeyboardView::Close()
{
    KinomatorKeyboard->PlayAnimation(KinomationPreset::Outro);
}

void ValdorKeyboardController::Describe(TypeBuilder<ValdorKeyboardController>& type)
{
    type.Name("Kwex.Valdor.Controller.Keyboard.ValdorKeyboardController");
    type.Base<BaseKeyboardInputListener>();
    type.Required("InGameKeyboard", &ValdorKeyboardController::InGameKeyboard);
    type.Required("KeyboardView", &ValdorKeyboardController::KeyboardView);
}
LIST_TYPE(ValdorKeyboardController);

void ValdorKeyboardController::Init(const ITextService& textService, const ILocale& locale)
{
    // A locale may have no country; the layout is then chosen with an empty code beside the
    // language.
    const std::string country = locale.Country() ? locale.Country()->Code() : "";
    InGameKeyboard->Init(KeyboardLayouts::FromLanguage(locale.Language()->Code(), country), *this,
        MakeRef<ValdorKeyCap>(textService.GetString(TextKey::keyboard_send_label)));
    Listeners.clear();
}

void ValdorKeyboardController::SetListener(ObjectRef<IValdorKeyboardListener> listener)
{
    // Removing first keeps a listener from being in the list twice and hearing each key twice. One
    // that is set again moves to the end and is told last.
    RemoveListener(listener);
    Listeners.push_back(listener);
    ShowLettersLayout();
}

void ValdorKeyboardController::RemoveListener(ObjectRef<IValdorKeyboardListener> listener)
{
    // Does nothing for a listener that isn't in the list, which SetListener relies on.
    std::erase(Listeners, listener);
}

void ValdorKeyboardController::Open()
{
    // The view plays the animation while the keyboard itself is shown or hidden, so opening and
    // closing each need both calls.
    KeyboardView->Open();
    InGameKeyboard->Show();
}

void ValdorKeyboardController::Close()
{
    KeyboardView->Close();
    InGameKeyboard->Hide();
}

void ValdorKeyboardController::HandleCharacter(const std::string& character)
{
    Tell([&](auto& listener) { listener.OnCharacterPressed(character); });
}

void ValdorKeyboardController::HandleSpace()
{
    // A pointer to a member function fits the std::function of Tell, which calls it on each
    // listener in turn.
    Tell(&IValdorKeyboardListener::OnSpacePressed);
}

void ValdorKeyboardController::HandleBackspace()
{
    Tell(&IValdorKeyboardListener::OnBackspacePressed);
}

void ValdorKeyboardController::HandleAction()
{
    Tell(&IValdorKeyboardListener::OnEnterPressed);
}

void ValdorKeyboardController::Tell(const std::function<void(IValdorKeyboardListener&)>& call) const
{
    // Goes through a copy, since a listener may add or remove one during its call, which would
    // upset a loop over Listeners itself. One removed midway is therefore still told of this key.
    // Empty references are skipped.
    for (const ObjectRef<IValdorKeyboardListener>& listener : std::vector(Listeners))
        if (listener)
            call(*listener);
}

void KeyboardManager::Describe(TypeBuilder<KeyboardManager>& type)
{
    type.Name("Kwex.Valdor.Controller.Keyboard.KeyboardManager");
    type.Base<Component>();
    type.Required("KeyboardController", &KeyboardManager::KeyboardController);
}
LIST_TYPE(KeyboardManager);

void KeyboardManager::Init(const ITextService& textService, const ILocaleService& localeService)
{
    // Takes the locale as it is at this moment; a later change of language needs another Init,
    // after which the listeners have to be set again.
    KeyboardController->Init(textService, *localeService.Locale());
}

void KeyboardManager::SetListener(ObjectRef<IValdorKeyboardListener> listener)
{
    KeyboardController->SetListener(listener);
}

void KeyboardManager::RemoveListener(ObjectRef<IValdorKeyboardListener> listener)
{
    KeyboardController->RemoveListener(listener);
}

void KeyboardManager::Open()
{
    KeyboardController->Open();
}

void KeyboardManager::Close()
{
    KeyboardController->Close();
}

} // namespace Kwex::Valdor
