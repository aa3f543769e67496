#include "game/screens/ranking/RankingEventInfoModalScene.h"

#include "engine/tasks/Tasks.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void RankingEventInfoModalScene::Describe(TypeBuilder<RankingEventInfoModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Ranking.RankingEventInfoModalScene");
    type.Base<BaseValdorModal>();
    type.Required("CloseButton", &RankingEventInfoModalScene::CloseButton);
    type.Required("EventNameText", &RankingEventInfoModalScene::EventNameText);
}
LIST_TYPE(RankingEventInfoModalScene);

Task<> RankingEventInfoModalScene::DidLoad()
{
    CloseButton->SetDisableAfterClick([this] { Close(); });
    EventNameText->SetText(SceneData()->RankingEventName);
    return CompletedTask();
}

} // namespace Kwex::Valdor
