#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class Ctf2CategorySelectionGridController;

/// Shows who takes long to choose a category how: a hand taps the first open card, again and again.
class HandHint final : public Component {
public:
    static void Describe(TypeBuilder<HandHint>& type);

    void StartAfter(TimeSpan countdown);
    void Stop();

private:
    ObjectRef<KinomatorBase> LabelKinomator;
    ObjectRef<Ctf2CategorySelectionGridController> Grid;
};

} // namespace Kwex::Valdor
