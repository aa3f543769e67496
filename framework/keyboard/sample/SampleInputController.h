#pragma once
#include "framework/keyboard/BaseKeyboardInputListener.h"

namespace Orbis {
class Label;
}

namespace Kwex::Tamber {

/// An example of a listener: types into one label, and on the action key moves the text to another.
class SampleInputController final : public BaseKeyboardInputListener {
public:
    static void Describe(TypeBuilder<SampleInputController>& type);

    void HandleCharacter(const std::string& character) override { Show(Text + character); }
    void HandleSpace() override { Show(Text + " "); }
    void HandleBackspace() override;
    void HandleToggleSymbols() override { ShowSymbolsLayout(); }
    void HandleToggleLetters() override { ShowLettersLayout(); }
    void HandleAction() override;

private:
    void Show(std::string text);

    ObjectRef<Label> InputFieldText;
    ObjectRef<Label> SentText;
    std::string Text;
};

} // namespace Kwex::Tamber
