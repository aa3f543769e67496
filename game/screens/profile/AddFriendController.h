#pragma once
#include "engine/base/Guid.h"
#include "engine/objects/Component.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// On another player's profile: sends a friend request, or says why none is needed.
class AddFriendController final : public Component {
public:
    static void Describe(TypeBuilder<AddFriendController>& type);

    void Init(Guid playerId, bool isLocal);

private:
    void ShowStanding(Guid playerId);
    Task<> Invite(Guid playerId);

    ObjectRef<ButtonController> Button;
    ObjectRef<TextController> Text;
    ObjectRef<SceneObject> FriendListFull;
};

} // namespace Kwex::Valdor
