#pragma once
#include "game/widgets/small/SocialNetworksPanelController.h"

#include <string>

namespace Kwex::Valdor {

class NewsActionPanelController;
class NewsCardController;
class NewsVideoCardController;

/// The taps that the tabs of the news report. Their screen does what follows from them.
class INewsModalListener {
public:
    virtual ~INewsModalListener() = default;

    virtual void OnClickSocialNetwork(SocialNetworksPanelController::SocialNetwork network) = 0;
    virtual void OnClickActionPanelButton(NewsActionPanelController& panel) = 0;
    virtual void OnClickVideoCard(NewsVideoCardController& card) = 0;
    virtual void OnClickNewsCard(NewsCardController& card) = 0;
    virtual void OnClickExit() = 0;
    virtual void OnClickOpenLink(const std::string& stringLink) = 0;
};

} // namespace Kwex::Valdor
