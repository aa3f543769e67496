/*
 * Gives five buttons one shared handler, each with its own network bound as the argument, so the
 * handler can tell which was pressed.
 */
#include "game/widgets/small/SocialNetworksPanelController.h"

#include "game/domain/config/Config.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void SocialNetworksPanelController::Describe(TypeBuilder<SocialNetworksPanelController>& type)
{
    type.Name("Kwex.Valdor.Controller.SocialNetworksPanelController");
    type.Base<Component>();
    type.Required("DiscordButton", &SocialNetworksPanelController::DiscordButton);
    type.Required("TikTokButton", &SocialNetworksPanelController::TikTokButton);
    type.Required("InstagramButton", &SocialNetworksPanelController::InstagramButton);
    type.Required("TwitterButton", &SocialNetworksPanelController::TwitterButton);
    type.Required("YoutubeButton", &SocialNetworksPanelController::YoutubeButton);
}
LIST_TYPE(SocialNetworksPanelController);

// The handler has to hold a function: an empty one would still bind here, and throw
// std::bad_function_call only when a button is pressed.
void SocialNetworksPanelController::Init(const std::function<void(SocialNetwork)>& onClick)
{
    // Each bind keeps its own copy of onClick, so the caller's object may go after Init, but what
    // it captured by reference must outlive the buttons. A click here runs
    // onClick(SocialNetwork::Discord).
    DiscordButton->SetClick(std::bind_front(onClick, SocialNetwork::Discord));
    TikTokButton->SetClick(std::bind_front(onClick, SocialNetwork::TikTok));
    InstagramButton->SetClick(std::bind_front(onClick, SocialNetwork::Instagram));
    TwitterButton->SetClick(std::bind_front(onClick, SocialNetwork::Twitter));
    YoutubeButton->SetClick(std::bind_front(onClick, SocialNetwork::Youtube));
}

} // namespace Kwex::Valdor
