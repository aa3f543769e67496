#include "game/screens/partyupdate/PartyUpdateScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "framework/services/ServiceResponse.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/services/match/IMatchService.h"

namespace Kwex::Valdor {

/// Time for the hub to come back, and for the screen to be read.
static constexpr TimeSpan PauseBeforeAsking = TimeSpan::FromSeconds(3);

void PartyUpdateScene::Describe(TypeBuilder<PartyUpdateScene>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyUpdate.PartyUpdateScene");
    type.Base<BaseValdorScene>();
}
LIST_TYPE(PartyUpdateScene);

/// Each try reports in the end; only the first report moves the flow.
Task<> PartyUpdateScene::WaitPartyUpdate()
{
    const Ref<IMatchService> matches = GetService<IMatchService>();
    const ObjectRef<MatchFlowController> flow = GetPersistentObject<MatchFlowController>();
    co_await Delay(PauseBeforeAsking, Lifetime());
    const ServiceResponse response = co_await matches->SendRequestAndWaitPartyUpdate();
    if (!IsAlive())
        co_return;
    if (response.Fail()) {
        const auto data = MakeRef<NetworkErrorSceneData>(/*canClose=*/false, /*hasContactUs=*/false, response.SupportCode);
        const Ref<NetworkErrorScene> error = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(data);
        if (co_await error->WaitOption() != NetworkErrorModalOption::Retry)
            throw ArgumentError("The party's state must be known: there is only Retry.");
        co_await WaitPartyUpdate();
    }
    if (flow)
        flow->OnSynchronousPartyUpdate(matches->LastPartyUpdate());
}

} // namespace Kwex::Valdor
