/*
 * A panel that reports which network's button was pressed and leaves the rest to the callback
 * given to Init.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Valdor {

class ButtonController;

/// A button for each of the game's pages.
class SocialNetworksPanelController final : public Component {
public:
    // A further network needs a value here, a button field, its line in Describe and its binding
    // in Init.
    enum class SocialNetwork { Discord, TikTok, Instagram, Twitter, Youtube };

    static void Describe(TypeBuilder<SocialNetworksPanelController>& type);

    void Init(const std::function<void(SocialNetwork)>& onClick);

private:
    ObjectRef<ButtonController> DiscordButton;
    ObjectRef<ButtonController> TikTokButton;
    ObjectRef<ButtonController> InstagramButton;
    ObjectRef<ButtonController> TwitterButton;
    ObjectRef<ButtonController> YoutubeButton;
};

} // namespace Kwex::Valdor
