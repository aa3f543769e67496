#pragma once
#include "framework/motion/KinomatorSequencer.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ButtonController;

/// One step on the way to an erased account: a button that goes on, and any number that don't.
class DataManagementPanel final : public Component {
public:
    static void Describe(TypeBuilder<DataManagementPanel>& type);

    /// Whether the player goes on. The first press counts, also one during the Intro.
    Task<bool> ShowAndWaitOption();

    /// Ends at once unless it shows.
    Task<> PlayOutro();

private:
    ObjectRef<KinomatorSequencer> Kinomator;
    ObjectRef<ButtonController> ConfirmButton;
    std::vector<ObjectRef<ButtonController>> CloseButtons;
};

} // namespace Kwex::Valdor
