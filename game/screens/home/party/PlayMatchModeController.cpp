#include "game/domain/party/PartyUpdate.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

namespace {

/// The name of the party's mode.
class PlayMatchModeController final : public BasePartyUpdatableController {
public:
    static void Describe(TypeBuilder<PlayMatchModeController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Home.PlayMatchModeController");
        type.Base<BasePartyUpdatableController>();
        type.Required("SelectedMatchModeText", &PlayMatchModeController::SelectedMatchModeText);
    }

    void UpdateInternalData(const PartyUpdate& partyUpdate) override
    {
        SelectedMatchModeText->SetText(partyUpdate.MatchModeConfig->MatchModeTitle);
    }

private:
    ObjectRef<TextController> SelectedMatchModeText;
};

LIST_TYPE(PlayMatchModeController);

} // namespace

} // namespace Kwex::Valdor
