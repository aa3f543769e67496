#include "engine/objects/SceneObject.h"
#include "game/modes/common/tutorial/GuidedTutorialScene.h"
#include "game/modes/letterfloor/tutorial/WlfMiniConfig.h"

namespace Kwex::Valdor {

namespace {

/// The letter floor alone, beside a runner who shows the way. Its boards manager stands on the managers' object.
class WlfMiniScene final : public GuidedTutorialScene {
public:
    static void Describe(TypeBuilder<WlfMiniScene>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.WlfMini.WlfMiniScene");
        type.Base<GuidedTutorialScene>();
    }

private:
    Task<> DidAppear() override
    {
        co_await GuidedTutorialScene::DidAppear();
        Managers->Find<WlfBoardsManager>()->Init(GameModeConfig.As<WlfMiniConfig>()->BuildSections());
    }
};

LIST_TYPE(WlfMiniScene);

} // namespace

} // namespace Kwex::Valdor
