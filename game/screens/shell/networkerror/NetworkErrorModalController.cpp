/*
 * Fills the panel of the network error and turns the player's input into one answer. Init sets up
 * what the panel shows and which ways out are open, ShowCause may then put another cause in place,
 * and WaitOption waits for the first of four signals. BackClick is a task source that is completed
 * once and not renewed, so a controller serves a single answer.
 */
#include "game/screens/shell/networkerror/NetworkErrorModalController.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "engine/text/Icon.h"
#include "game/screens/shell/networkerror/NetworkErrorModalView.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void NetworkErrorModalController::Describe(TypeBuilder<NetworkErrorModalController>& type)
{
    type.Name("Kwex.Valdor.Engine.NetworkError.NetworkErrorModalController");
    type.Base<Component>();
    type.Required("ButtonClose", &NetworkErrorModalController::ButtonClose);
    type.Required("OverlayButton", &NetworkErrorModalController::OverlayButton);
    type.Required("ButtonRetry", &NetworkErrorModalController::ButtonRetry);
    type.Required("ButtonContactUs", &NetworkErrorModalController::ButtonContactUs);
    type.Required("Sign", &NetworkErrorModalController::Sign);
    type.Required("TitleText", &NetworkErrorModalController::TitleText);
    type.Required("MessageText", &NetworkErrorModalController::MessageText);
    type.Required("ErrorCodeText", &NetworkErrorModalController::ErrorCodeText);
    type.Required("PlayerIdText", &NetworkErrorModalController::PlayerIdText);
    type.Required("NetworkErrorModalView", &NetworkErrorModalController::NetworkErrorModalView);
}
LIST_TYPE(NetworkErrorModalController);

void NetworkErrorModalController::Init(
    bool showCloseButton, bool hasContactUs, Guid playerId, const Ref<const ISupportCode>& supportCode)
{
    ShowCloseButton = showCloseButton;
    // Without a close button the overlay button is dead, the view hides its close section and
    // HandleBackClick ignores the key, which leaves Retry as the only answer.
    OverlayButton->SetInteractable(showCloseButton);
    NetworkErrorModalView->Init(showCloseButton, bool(supportCode), hasContactUs);

    if (supportCode)
        ErrorCodeText->SetText(supportCode->Code());
    if (hasContactUs)
        ButtonContactUs->SetClick([this, playerId] { ContactUsClicked(playerId); });

    PlayerIdText->Owner().SetActive(!playerId.IsEmpty());
    PlayerIdText->SetText(playerId.ToString());
}

void NetworkErrorModalController::ShowCause(TextKey title, TextKey message)
{
    Sign->SetName("warning");
    TitleText->SetTextKey(title);
    MessageText->SetTextKey(message);
}

Task<NetworkErrorModalOption> NetworkErrorModalController::WaitOption()
{
    // The order matters: index 0 is Retry and the rest mean Close, so a tap beside the panel,
    // index 2, gives Close.
    const std::vector<Task<>> ways{
        ButtonRetry->WaitForClick(), ButtonClose->WaitForClick(), OverlayButton->WaitForClick(), BackClick.Task()};
    const std::size_t first = co_await WhenAny(ways);
    co_await ways[first]; // throws where it has only ended because the overlay has gone
    co_return first == 0 ? NetworkErrorModalOption::Retry : NetworkErrorModalOption::Close;
}

void NetworkErrorModalController::HandleBackClick()
{
    // TrySet, because the key can be pressed again after the first press has completed the source.
    if (ShowCloseButton)
        BackClick.TrySet();
}

} // namespace Kwex::Valdor
