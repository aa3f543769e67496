#include "game/screens/matchmodes/CardRoundLabelController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void CardRoundLabelController::Describe(TypeBuilder<CardRoundLabelController>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchModes.CardRoundLabelController");
    type.Base<Component>();
    type.Required("RoundNumber", &CardRoundLabelController::RoundNumber);
    type.Required("MinigameIcon", &CardRoundLabelController::MinigameIcon);
    type.Required("LayoutChanger", &CardRoundLabelController::LayoutChanger);
}
LIST_TYPE(CardRoundLabelController);

void CardRoundLabelController::Init(int roundNumber, const Ref<Sprite>& icon)
{
    RoundNumber->SetVariables(roundNumber);
    LayoutChanger->ChangeTo(icon ? "MinigameIcon" : "Random");
    if (icon)
        MinigameIcon->SetSprite(icon);
}

} // namespace Kwex::Valdor
