#include "engine/tasks/Tasks.h"
#include "game/Valdor.h"
#include "game/screens/matchroulette/MatchRouletteController.h"
#include "game/screens/matchroulette/MatchRouletteSceneData.h"
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Valdor {

class MatchRouletteScene final : public BaseValdorSceneOf<MatchRouletteSceneData> {
public:
    static void Describe(TypeBuilder<MatchRouletteScene>& type);

private:
    Task<> DidAppear() override
    {
        RouletteController->PlayRouletteAnimation(SceneData()->SessionType);
        return CompletedTask();
    }

    ObjectRef<MatchRouletteController> RouletteController;
};

void MatchRouletteScene::Describe(TypeBuilder<MatchRouletteScene>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchRouletteScene");
    type.Base<BaseValdorScene>();
    type.Required("RouletteController", &MatchRouletteScene::RouletteController);
}
LIST_TYPE(MatchRouletteScene);

} // namespace Kwex::Valdor
