#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Image;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class TextController;

/// Runs a bar and a label down over the mode's waiting time. That is a display only: nothing happens at zero.
class MatchmakingCounterController final : public Component {
public:
    static void Describe(TypeBuilder<MatchmakingCounterController>& type);

    void Init(TimeSpan time);

    /// Both stay where they are.
    void CancelCounter();

private:
    Routine CountDown(TimeSpan left);

    ObjectRef<Image> Bar;
    ObjectRef<TextController> CounterLabel;
    ObjectRef<KinomatorBase> KinomatorSequencer;
    Tween TweenBar;
};

} // namespace Kwex::Valdor
