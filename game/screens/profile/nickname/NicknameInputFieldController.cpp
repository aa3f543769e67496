#include "game/screens/profile/nickname/NicknameInputFieldController.h"

#include "engine/base/Letters.h"
#include "engine/base/Text.h"
#include "engine/widgets/TextField.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void NicknameInputFieldController::Describe(TypeBuilder<NicknameInputFieldController>& type)
{
    type.Name("Kwex.Valdor.Controller.NicknameInputFieldController");
    type.Base<Component>();
    type.Required("InputField", &NicknameInputFieldController::InputField);
    type.Required("HelperText", &NicknameInputFieldController::HelperText);
}
LIST_TYPE(NicknameInputFieldController);

std::optional<char32_t> NicknameInputFieldController::ValidateInput(std::string_view text, int index, char32_t added)
{
    bool isAllowed = added == '_' || added == '-' || IsPlainLetterOrDigit(added);
    if (added == ' ') {
        const std::string_view before = Utf16Prefix(text, static_cast<std::size_t>(index));
        isAllowed = !text.empty() && !before.ends_with(' ') && !text.substr(before.size()).starts_with(' ');
    }
    return isAllowed ? std::optional(added) : std::nullopt;
}

void NicknameInputFieldController::Init(std::function<void(const std::string&)> onValueChanged, std::function<bool()> trySubmit)
{
    InputField->Filter = ValidateInput;
    InputField->Changed.Subscribe(*this, std::move(onValueChanged));
    InputField->Submitted.Subscribe(*this, [this, trySubmit = std::move(trySubmit)](auto&) { GoesOnEditing = !trySubmit(); });
    InputField->EditEnded.Subscribe(*this, [this](auto&) {
        if (std::exchange(GoesOnEditing, false))
            InputField->Focus();
    });
    InputField->Focus();
}

const std::string& NicknameInputFieldController::Text() const
{
    return InputField->Text();
}

void NicknameInputFieldController::ShowError(TextKey key)
{
    HelperText->SetTextKey(key);
    InputField->Focus();
}

} // namespace Kwex::Valdor
