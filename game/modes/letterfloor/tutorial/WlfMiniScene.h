#pragma once
#include "game/modes/common/tutorial/GuidedTutorialScene.h"

namespace Kwex::Valdor {

/// The letter floor alone, beside a runner who shows the way. Its boards manager stands on the managers' object.
class WlfMiniScene final : public GuidedTutorialScene {
public:
    static void Describe(TypeBuilder<WlfMiniScene>& type);

private:
    Task<> DidAppear() override;
};

} // namespace Kwex::Valdor
