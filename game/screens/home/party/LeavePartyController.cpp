#include "framework/application/Lookups.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/popups/TellIfOffline.h"

namespace Kwex::Valdor {

namespace {

/// Shows only in company.
class LeavePartyController final : public BasePartyUpdatableController {
public:
    static void Describe(TypeBuilder<LeavePartyController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Home.LeavePartyController");
        type.Base<BasePartyUpdatableController>();
        type.Required("Button", &LeavePartyController::LeaveButton);
    }

    void Init() override
    {
        LeaveButton->SetClick([] {
            if (!TellIfOffline())
                GetService<IMatchService>()->SendLeave(/*sentFromGame=*/false);
        });
        LeaveButton->SetActive(false);
    }

    void EnableComponents(bool enable) override { LeaveButton->SetInteractable(enable); }
    void UpdateInternalData(const PartyUpdate& partyUpdate) override { LeaveButton->SetActive(partyUpdate.CanLeave()); }

private:
    ObjectRef<ButtonController> LeaveButton;
};

LIST_TYPE(LeavePartyController);

} // namespace

} // namespace Kwex::Valdor
