#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class WatchAdController;

/// The button that ends the result. It holds back for a moment behind a fresh offer of an advert.
class BackToHomeButtonController final : public Component {
public:
    static void Describe(TypeBuilder<BackToHomeButtonController>& type);

    void Init();
    void ShowImmediately();

private:
    void OnWatchAdAppeared(bool delayShow);

    ObjectRef<ButtonController> ConfirmButton;
    ObjectRef<Valdor::WatchAdController> WatchAdController;
    ObjectRef<KinomatorBase> ConfirmButtonKinomator;
    bool IsShown = false;
};

} // namespace Kwex::Valdor
