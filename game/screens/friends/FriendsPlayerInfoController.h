/*
 * Holds the widgets that show the signed-in player's icon, name, level and friend code, all filled
 * by a single call of Init.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class FriendCodeController;
class ProfileIconController;
class TextController;

/// The player's own card, with the code to tell.
class FriendsPlayerInfoController final : public Component {
public:
    static void Describe(TypeBuilder<FriendsPlayerInfoController>& type);

    void Init();

private:
    // The member has the same name as its class, so the type needs its namespace in front.
    ObjectRef<Valdor::ProfileIconController> ProfileIconController;
    ObjectRef<TextController> PlayerNameText;
    ObjectRef<TextController> PlayerLevelText;
    ObjectRef<Valdor::FriendCodeController> FriendCodeController;
};

} // namespace Kwex::Valdor
