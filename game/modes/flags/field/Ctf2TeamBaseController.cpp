/*
 * Colours a team's return point, shows or hides it on demand, and reports pawns that stay inside
 * the base's trigger. The base controller passes its Team down in Init and forwards the other
 * calls to its return point, while OnPawnEnteredTeamBase carries touches the other way, to whoever
 * subscribed.
 */
#include "game/modes/flags/field/Ctf2TeamBaseController.h"

#include "engine/canvas/Graphic.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/teams/TeamColorPalette.h"
#include "game/widgets/teams/VfxTeamColors.h"

namespace Kwex::Valdor {

void Ctf2TeamReturnPoint::Describe(TypeBuilder<Ctf2TeamReturnPoint>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2TeamReturnPoint");
    type.Base<BaseFieldIndicator>();
    type.Required("VfxTeamColors", &Ctf2TeamReturnPoint::VfxTeamColors);
    type.Member("TeamColorizeableElements", &Ctf2TeamReturnPoint::TeamColorizeableElements);
}
LIST_TYPE(Ctf2TeamReturnPoint);

void Ctf2TeamReturnPoint::Init(TeamDefinition team)
{
    for (const ObjectRef<Graphic>& element : TeamColorizeableElements)
        element->SetColour(TeamColorPalette->GetMain(team));
    VfxTeamColors->Init(team);
    MoveOntoDisplay();
    // The indicator starts hidden and appears with the first SetIndicator(true).
    SetVisible(false);
}

void Ctf2TeamReturnPoint::SetIndicator(bool show)
{
    SetVisible(show);
    // The effect follows the visibility, so it doesn't go on playing behind a hidden indicator.
    show ? VfxTeamColors->Play() : VfxTeamColors->Stop();
}

void Ctf2TeamBaseController::Describe(TypeBuilder<Ctf2TeamBaseController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2TeamBaseController");
    type.Base<Component>();
    type.Required("Team", &Ctf2TeamBaseController::Team);
    type.Required("Ctf2TeamReturnPoint", &Ctf2TeamBaseController::Ctf2TeamReturnPoint);
}
LIST_TYPE(Ctf2TeamBaseController);

void Ctf2TeamBaseController::Init()
{
    Ctf2TeamReturnPoint->Init(Team);
}

void Ctf2TeamBaseController::BaseShowGlowAndIndicator()
{
    Ctf2TeamReturnPoint->SetIndicator(true);
}

void Ctf2TeamBaseController::BaseHideGlowAndIndicator()
{
    Ctf2TeamReturnPoint->SetIndicator(false);
}

void Ctf2TeamBaseController::ShowHighlight(int secondsToClose)
{
    Ctf2TeamReturnPoint->ShowHighlight(secondsToClose);
}

// Stay rather than enter: a pawn that is already inside when it becomes able to capture is still
// reported, without having to leave and come back.
void Ctf2TeamBaseController::OnTriggerStay(const Touch& touch)
{
    if (const auto pawn = PawnManager::GetPawnPlayedHere(touch.Other))
        OnPawnEnteredTeamBase(*pawn, *this);
}

} // namespace Kwex::Valdor
