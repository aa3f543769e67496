#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;

/// Tells why something can't be had, until a tap beside it.
class LockedPopupController final : public Component {
public:
    static void Describe(TypeBuilder<LockedPopupController>& type);

    void Init();
    void Show();
    void Hide();

private:
    ObjectRef<ButtonController> CloseArea;
    ObjectRef<KinomatorBase> Kinomator;
};

} // namespace Kwex::Valdor
