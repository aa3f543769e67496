#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PlayerBasic;
class ProfileIconController;
class TextController;

/// The player's avatar and power, with the count of records not yet seen.
class ProfileBadgeController final : public Component {
public:
    static void Describe(TypeBuilder<ProfileBadgeController>& type);

    void Init(Ref<PlayerBasic> player);
    void RefreshImage();
    void UpdateNotification(int value);

private:
    ObjectRef<ProfileIconController> ProfileIcon;
    ObjectRef<TextController> PowerText;
    ObjectRef<SceneObject> Notification;
    ObjectRef<TextController> NotificationValue;
    Ref<PlayerBasic> Player;
};

} // namespace Kwex::Valdor
