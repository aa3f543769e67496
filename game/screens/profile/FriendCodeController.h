#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// The player's own friend code, to copy. On another's profile its parent is hidden.
class FriendCodeController final : public Component {
public:
    static void Describe(TypeBuilder<FriendCodeController>& type);

    void Init(bool isLocal);

private:
    ObjectRef<ButtonController> Button;
    ObjectRef<TextController> Text;
};

} // namespace Kwex::Valdor
