/*
 * Wires up a small modal once it has appeared: one button sends the player's id to the contact
 * service and closes the modal, and the three others just close it. It keeps no state and reports
 * no answer to whoever opened it.
 */
#include "game/screens/rateus/FeedbackScene.h"

#include "engine/tasks/Tasks.h"
#include "game/services/account/IAccountService.h"
#include "game/services/contact/IContactUsService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void FeedbackScene::Describe(TypeBuilder<FeedbackScene>& type)
{
    type.Name("Kwex.Valdor.Controller.FeedbackScene");
    type.Base<BaseValdorModal>();
    type.Required("ContactUsButton", &FeedbackScene::ContactUsButton);
    type.Required("NoButton", &FeedbackScene::NoButton);
    type.Required("CloseButton", &FeedbackScene::CloseButton);
    type.Required("OverlayButton", &FeedbackScene::OverlayButton);
}
LIST_TYPE(FeedbackScene);

Task<> FeedbackScene::DidAppear()
{
    // The account is looked up at the tap, so the id is that of the player at that moment.
    ContactUsButton->SetClick([this] {
        GetService<IContactUsService>()->SendContactUs(GetService<IAccountService>()->PlayerLocal()->Id.ToString());
        Close();
    });
    for (const auto& button : {NoButton, CloseButton, OverlayButton})
        button->SetClick([this] { Close(); });
    return CompletedTask();
}

} // namespace Kwex::Valdor
