#include "framework/keyboard/sample/SampleInputController.h"

#include "engine/base/Text.h"
#include "engine/base/TypeBuilder.h"
#include "engine/text/Label.h"

namespace Kwex::Tamber {

void SampleInputController::Describe(TypeBuilder<SampleInputController>& type)
{
    type.Name("Kwex.Zutest.Controller.KeyboardTest.SampleInputController");
    type.Base<BaseKeyboardInputListener>();
    type.Required("InputFieldText", &SampleInputController::InputFieldText);
    type.Required("SentText", &SampleInputController::SentText);
}
LIST_TYPE(SampleInputController);

void SampleInputController::HandleBackspace()
{
    if (!Text.empty())
        Show(Text.substr(0, PreviousCodePoint(Text, Text.size())));
}

void SampleInputController::HandleAction()
{
    SentText->SetText(Text);
    Show({});
}

void SampleInputController::Show(std::string text)
{
    Text = std::move(text);
    InputFieldText->SetText(Text);
}

} // namespace Kwex::Tamber
