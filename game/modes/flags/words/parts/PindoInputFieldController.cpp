#include "game/modes/flags/words/parts/PindoInputFieldController.h"

#include "engine/base/Text.h"
#include "engine/input/Control.h"
#include "engine/text/Label.h"
#include "engine/widgets/TextField.h"
#include "framework/logging/Log.h"
#include "game/audio/AudioManager.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void BaseWordField::Describe(TypeBuilder<BaseWordField>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.BaseWordField");
    type.Base<Component>();
    type.Required("InputField", &BaseWordField::InputField);
    type.Required("ClearInputButton", &BaseWordField::ClearInputButton);
    type.Required("InputPlaceHolder", &BaseWordField::InputPlaceHolder);
}

void BaseWordField::Init(ObjectRef<IPindoInputFieldListener> listener)
{
    Listener = listener;
    ClearText();
    ClearInputButton->SetClick([this] { ClearText(); }, SoundEffect::ClearAnswer);
    ClearInputButton->SetActive(true);
    InputField->Changed.Subscribe(*this, [this](const std::string& text) { Listener->OnInputChanged(text); });
    InputField->Selected.Subscribe(*this, [this](const std::string&) { Listener->OnInputFieldSelected(); });
    InputField->Submitted.Subscribe(*this, [this](const std::string& text) {
        Listener->OnInputFieldSubmit(text);
        if (IsRunning())                         // a right answer hides it
            CallAfter(0, [this] { OnFocus(); }); // the field ends its editing after this
    });
}

void BaseWordField::SetPlaceholderText(const std::string& letter)
{
    InputPlaceHolder->SetText(letter + "...");
}

void BaseWordField::ClearText()
{
    InputField->SetTextWithoutNotify({});
    Listener->OnInputChanged({});
    InputField->Focus();
}

void BaseWordField::SetText(const std::string& text)
{
    if (text.empty())
        return ClearText();
    InputField->SetText(text);
    InputField->MoveCaretToEnd();
}

void BaseWordField::OnFocus()
{
    InputField->Focus();
    InputField->MoveCaretToEnd();
}

void PindoInputFieldController::Describe(TypeBuilder<PindoInputFieldController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Pindo.PindoInputFieldController");
    type.Base<BaseWordField>();
}
LIST_TYPE(PindoInputFieldController);

void PindoInputFieldController::ProcessInput(const std::string& input)
{
    AudioManager::PlayFeedback(SoundEffect::KeyboardButton);
    if (Utf16Length(input) != 1)
        return Log::E(this, InvalidOperationError("Input não sabe lidar com inputs de tamanho maior a 1"));
    InputField->ProcessKey({.Character = ToUtf16(input).front()});
}

void PindoInputFieldController::ProcessBackspace()
{
    AudioManager::PlayFeedback(SoundEffect::KeyboardBackspace);
    InputField->ProcessKey({.Key = Control::Backspace});
}

} // namespace Kwex::Valdor
