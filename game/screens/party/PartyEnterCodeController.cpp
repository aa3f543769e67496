/*
 * Turns typing in the code field into a join request, and the reply into feedback. Init wires the
 * field and both buttons, then runs OnValueChanged once by hand, so counter, button and view start
 * out consistent. From then on each change of the text updates those three, and Submit sends the
 * code. The reply comes back through OnPartyJoinResponse, which leaves the closing to the view on
 * success and readies the field again on failure.
 */
#include "game/screens/party/PartyEnterCodeController.h"

#include "engine/base/Text.h"
#include "engine/widgets/TextField.h"
#include "framework/application/Lookups.h"
#include "game/domain/party/PartyNotices.h"
#include "game/screens/party/PartyEnterCodeView.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/PopupManager.h"
#include "game/widgets/popups/TellIfOffline.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void PartyEnterCodeController::Describe(TypeBuilder<PartyEnterCodeController>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyEnterCodeController");
    type.Base<Component>();
    type.Required("InputField", &PartyEnterCodeController::InputField);
    type.Required("SubmitButton", &PartyEnterCodeController::SubmitButton);
    type.Required("CancelButton", &PartyEnterCodeController::CancelButton);
    type.Required("CharacterCount", &PartyEnterCodeController::CharacterCount);
    type.Required("PartyEnterCodeView", &PartyEnterCodeController::PartyEnterCodeView);
}
LIST_TYPE(PartyEnterCodeController);

void PartyEnterCodeController::Init(std::function<void()> onClose)
{
    OnClose = std::move(onClose);
    InputField->Submitted.Subscribe(*this, &PartyEnterCodeController::Submit);
    InputField->Changed.Subscribe(*this, &PartyEnterCodeController::OnValueChanged);
    InputField->Focus();
    SubmitButton->SetClick([this] { Submit(InputField->Text()); });
    // Reads the member, because the parameter was moved from above and can't be relied on any
    // more.
    CancelButton->SetClick(OnClose);
    OnValueChanged("");
}

void PartyEnterCodeController::OnValueChanged(const std::string& text)
{
    // Counts UTF-16 units, so a character outside the basic plane counts as two. With a limit of
    // 6, "ABC" shows "3/6" and the button stays off; only a length of exactly 6 turns it on.
    const int length = static_cast<int>(Utf16Length(text));
    CharacterCount->SetText(fmt::format("{}/{}", length, InputField->CharacterLimit));
    SubmitButton->SetInteractable(length == InputField->CharacterLimit);
    PartyEnterCodeView->ShowTyping();
}

void PartyEnterCodeController::Submit(const std::string& text)
{
    if (text.empty() || TellIfOffline())
        return;
    GetPersistentObject<PopupManager>()->TryHideCurrentIfShowing(); // so that the answer's popup follows at once
    GetService<IMatchService>()->SendJoin(text, PartyJoinSource::CodeUsed);
}

void PartyEnterCodeController::OnPartyJoinResponse(const PartyJoinResponse& response)
{
    if (response.Status == PartyJoinResponseStatus::Ok)
        return PartyEnterCodeView->ShowSuccess(OnClose);
    // The rejected text still has its full length, so the button is switched off by hand. The next
    // change of the text runs OnValueChanged, which decides afresh.
    SubmitButton->SetInteractable(false);
    PartyEnterCodeView->ShowFail();
    InputField->Focus(); // for the next try
}

} // namespace Kwex::Valdor
