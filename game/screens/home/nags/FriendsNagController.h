/*
 * Declares a component that listens to both friendships and the local player, which is why it has
 * two listener bases. The callbacks feed two separate parts of the button, so a friend event
 * leaves the invite count alone.
 */
#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/player/Player.h"
#include "game/services/account/IAccountService.h"
#include "game/services/friends/IFriendshipService.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// The button to the friends: a dot while one is online, and the count of requests.
class FriendsNagController final : public Component, public IFriendshipListener, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<FriendsNagController>& type);

    void Init(std::function<void()> onClick);
    void SetInteractable(bool enable);

    // The id isn't needed: the layout depends on whether anyone is online, so it stays "Online"
    // when one of two online friends leaves.
    void OnFriendConnected(Guid) override { UpdateOnlineLayout(); }
    void OnFriendDisconnected(Guid) override { UpdateOnlineLayout(); }
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void UpdateOnlineLayout();

    ObjectRef<ButtonController> Button;
    ObjectRef<DsLayoutChanger> IconLayoutChanger;
    ObjectRef<SceneObject> Notification;
    ObjectRef<TextController> NotificationValue;
};

} // namespace Kwex::Valdor
