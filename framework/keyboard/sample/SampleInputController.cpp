/*
 * Keeps the typed text in a string and mirrors it in a label. Every key that changes the text goes
 * through Show, so that string and label stay alike; the toggle keys leave the text alone and only
 * switch the layout.
 */
#include "engine/base/Text.h"
#include "engine/base/TypeBuilder.h"
#include "engine/text/Label.h"
#include "framework/keyboard/BaseKeyboardInputListener.h"

namespace Kwex::Tamber {

namespace {

/// An example of a listener: types into one label, and on the action key moves the text to another.
class SampleInputController final : public BaseKeyboardInputListener {
public:
    static void Describe(TypeBuilder<SampleInputController>& type)
    {
        type.Name("Kwex.Zutest.Controller.KeyboardTest.SampleInputController");
        type.Base<BaseKeyboardInputListener>();
        type.Required("InputFieldText", &SampleInputController::InputFieldText);
        type.Required("SentText", &SampleInputController::SentText);
    }

    void HandleCharacter(const std::string& character) override { Show(Text + character); }
    void HandleSpace() override { Show(Text + " "); }

    void HandleBackspace() override
    {
        // Cuts a whole code point, not a byte: "né" is three bytes long, the last code point
        // starts at 1, and "n" remains. Empty text has nothing before its end, hence the test.
        if (!Text.empty())
            Show(Text.substr(0, PreviousCodePoint(Text, Text.size())));
    }

    void HandleToggleSymbols() override { ShowSymbolsLayout(); }
    void HandleToggleLetters() override { ShowLettersLayout(); }

    void HandleAction() override
    {
        // Must come before Show, which empties Text.
        SentText->SetText(Text);
        Show({});
    }

private:
    void Show(std::string text)
    {
        Text = std::move(text);
        InputFieldText->SetText(Text);
    }

    ObjectRef<Label> InputFieldText;
    ObjectRef<Label> SentText;
    std::string Text;
};

LIST_TYPE(SampleInputController);

} // namespace

} // namespace Kwex::Tamber
