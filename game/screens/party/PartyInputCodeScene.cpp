/*
 * Connects the code entry popup to the match service. DidLoad registers for match updates and
 * gives the entry controller a way to close the scene; join replies are handed on to that
 * controller until ValdorWillDisappear unregisters.
 */
#include "game/screens/party/PartyInputCodeScene.h"

#include "engine/tasks/Tasks.h"
#include "game/domain/party/PartyNotices.h"
#include "game/screens/party/PartyEnterCodeController.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void PartyInputCodeScene::Describe(TypeBuilder<PartyInputCodeScene>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyInputCodeScene");
    type.Base<BaseValdorModal>();
    type.Required("CloseButton", &PartyInputCodeScene::CloseButton);
    type.Required("EnterCodeController", &PartyInputCodeScene::EnterCodeController);
}
LIST_TYPE(PartyInputCodeScene);

Task<> PartyInputCodeScene::DidLoad()
{
    GetService<IMatchService>()->RegisterListener(Ref(this));
    CloseButton->SetClick([this] { Close(); });
    // Called by the cancel button, and after a successful join once the answer's motion has ended.
    EnterCodeController->Init([this] { Close(); });
    return CompletedTask();
}

Task<> PartyInputCodeScene::ValdorWillDisappear()
{
    // Stops listening before the base class takes over, so later join replies no longer reach the
    // entry controller from here.
    GetService<IMatchService>()->RemoveListener(Ref(this));
    return BaseValdorModal::ValdorWillDisappear();
}

void PartyInputCodeScene::OnPartyPlayerJoinResponse(const Ref<PartyJoinResponse>& response)
{
    EnterCodeController->OnPartyJoinResponse(*response);
}

} // namespace Kwex::Valdor
