#pragma once
#include "game/modes/common/tutorial/GuidedTutorialScene.h"

namespace Kwex::Valdor {

/// The trivia doors alone, beside a scripted runner. "Managers" carries the trivia manager, its hint manager and the reports.
class TrvMiniScene final : public GuidedTutorialScene {
public:
    static void Describe(TypeBuilder<TrvMiniScene>& type);

private:
    Task<> DidAppear() override;
};

} // namespace Kwex::Valdor
