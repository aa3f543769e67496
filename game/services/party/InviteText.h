#pragma once
#include "game/services/Service.h"
#include "game/services/links/AppsFlyerMetadata.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Tamber {
class IAppsFlyerManager;
}

namespace Kwex::Valdor {

/// An invitation to share outside the game.
struct InviteText {
    LinkType Type;
    Tamber::LinkParameters Metadata;
    std::string Campaign;
    TextKey Message; // takes the player's name, then the link
};

/// Has the link made and puts it into the message. The text is empty where no link could be made.
Task<ServiceResponseOf<std::string>> GenerateInviteText(
    InviteText invite, Ref<Tamber::IAppsFlyerManager> links, Ref<Tamber::IServiceProvider> services);

} // namespace Kwex::Valdor
