#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/share/ShareType.h"

namespace Kwex::Valdor {

class ButtonController;

/// Shares one kind of link; where that can't be made, the player may try again.
class ShareButtonController final : public Component {
public:
    static void Describe(TypeBuilder<ShareButtonController>& type);

    void Init(ShareType shareType);
    void SetInteractable(bool isInteractable);

private:
    ObjectRef<ButtonController> ShareButton;
};

} // namespace Kwex::Valdor
