/*
 * Shows a medal by switching a layout and setting a label, or hides the whole object when there is
 * no medal. SetEliminated uses the same object and layout changer for a player who is out.
 */
#include "game/match/display/MedalDisplayController.h"

#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void MedalDisplayController::Describe(TypeBuilder<MedalDisplayController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.MedalDisplayController");
    type.Base<Component>();
    type.Required("LayoutChanger", &MedalDisplayController::LayoutChanger);
    type.Required("MedalText", &MedalDisplayController::MedalText);
}
LIST_TYPE(MedalDisplayController);

void MedalDisplayController::SetMedal(const Ecs::Medal& medal)
{
    Owner().SetActive(medal.ResultType != MedalType::None);
    if (medal.ResultType == MedalType::None)
        return;
    // The enumerator's name is the layout's name, so a renamed or added medal type needs a layout
    // to match.
    LayoutChanger->ChangeTo(NameOf(medal.ResultType));
    MedalText->SetText(medal.Label);
}

void MedalDisplayController::SetEliminated()
{
    // An earlier result without a medal may have switched the object off.
    Owner().SetActive(true);
    LayoutChanger->ChangeTo("Eliminated");
}

} // namespace Kwex::Valdor
