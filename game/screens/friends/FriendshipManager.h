#pragma once
#include "engine/objects/Component.h"
#include "game/services/friends/IFriendshipService.h"

namespace Kwex::Valdor {

/// Tells in a popup what became of a friend request, wherever it was sent or accepted.
class FriendshipManager final : public Component, public IFriendshipListener {
public:
    static void Describe(TypeBuilder<FriendshipManager>& type);

    void OnInviteSent(InvitePlayerStatus status) override;
    void OnInviteAccept(AcceptPlayerStatus status) override;
};

} // namespace Kwex::Valdor
