#include "game/match/ExitGameButtonController.h"

#include "game/match/BaseMatchFlowController.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void ExitGameButtonController::Describe(TypeBuilder<ExitGameButtonController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.ExitGameButtonController");
    type.Base<Component>();
    type.Required("Button", &ExitGameButtonController::Button);
}
LIST_TYPE(ExitGameButtonController);

void ExitGameButtonController::Init(BaseMatchFlowController& matchFlowController, std::stop_source cancellation)
{
    Button->SetClick([flow = ObjectRef<BaseMatchFlowController>(matchFlowController), cancellation]() mutable {
        flow->OnClickExitMatch();
        cancellation.request_stop();
    });
}

void ExitGameButtonController::OnBackClick() const
{
    Button->TapByKey();
}

} // namespace Kwex::Valdor
