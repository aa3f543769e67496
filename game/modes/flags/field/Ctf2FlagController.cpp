/*
 * Shows a letter flag in its team's colours, together with an on-screen indicator that points to
 * it. Init sets letter, colours and the opening effect in one go; later calls change team,
 * visibility or highlight until Remove destroys the whole object. The beacon is optional, and
 * HasVisualBeacon guards each use of it.
 */
#include "game/modes/flags/field/Ctf2FlagController.h"

#include "engine/canvas/Graphic.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "game/modes/common/flags/FlagCarriedVfx.h"
#include "game/widgets/teams/TeamColorPalette.h"
#include "game/widgets/teams/VfxTeamColors.h"

namespace Kwex::Valdor {

void Ctf2FlagIndicator::Describe(TypeBuilder<Ctf2FlagIndicator>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2FlagIndicator");
    type.Base<BaseFieldIndicator>();
    type.Required("PointerImage", &Ctf2FlagIndicator::PointerImage);
    type.Required("ColoredImage", &Ctf2FlagIndicator::ColoredImage);
    type.Required("LetterLabel", &Ctf2FlagIndicator::LetterLabel);
}
LIST_TYPE(Ctf2FlagIndicator);

// Attaches the indicator to the match display as its last step, so the canvas essentials must
// exist before a flag is initialised.
void Ctf2FlagIndicator::Init(const std::string& letter, TeamDefinition team)
{
    LetterLabel->SetText(letter);
    // The flags on the bases are yellow, which can't be read on paper.
    LetterLabel->SetColour(team == TeamDefinition::Neutral ? TeamColorPalette->GetText(team) : TeamColorPalette->GetMain(team));
    PointerImage->SetColour(TeamColorPalette->GetMain(team));
    ColoredImage->SetColour(TeamColorPalette->GetBackground(team));
    MoveOntoDisplay();
}

void Ctf2FlagController::Describe(TypeBuilder<Ctf2FlagController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2FlagController");
    type.Base<Component>();
    type.Base<IBystander>();
    type.Required("TextLetters", &Ctf2FlagController::TextLetters);
    type.Required("FlagCarriedVfx", &Ctf2FlagController::FlagCarriedVfx);
    type.Required("Indicator", &Ctf2FlagController::Indicator);
    type.Member("VfxBeacon", &Ctf2FlagController::VfxBeacon);
    // Set this only where VfxBeacon is assigned: unlike the other references, the beacon isn't
    // registered as required, and the code checks this switch, not the reference.
    type.Member("HasVisualBeacon", &Ctf2FlagController::HasVisualBeacon);
}
LIST_TYPE(Ctf2FlagController);

void Ctf2FlagController::Init(const std::string& letter, FlagSpawnCondition spawnCondition, TeamDefinition team)
{
    Letter = letter;
    for (const ObjectRef<Label>& label : TextLetters)
        label->SetText(letter);
    // Comes before the effects, so that they start in the team's colours.
    SwitchTeam(team);
    // A flag that a player has taken plays neither effect; only those placed on a base appear with
    // one.
    if (spawnCondition == FlagSpawnCondition::SlotSpawned)
        FlagCarriedVfx->PlaySpawnVfx();
    else if (spawnCondition == FlagSpawnCondition::SlotExchanged)
        FlagCarriedVfx->PlayDropVfx();
    Indicator->Init(letter, team);
    if (HasVisualBeacon)
        VfxBeacon->Play();
}

void Ctf2FlagController::SwitchTeam(TeamDefinition team)
{
    FlagCarriedVfx->SwitchTeamColor(team);
    if (HasVisualBeacon)
        VfxBeacon->SetupColors(team);
}

// Transparency runs from 0, fully shown, to 1, hidden, with translucent at 0.5. Unknown leaves the
// flag's transparency as it was but still shows the indicator, since only Invisible hides that.
void Ctf2FlagController::SetVisibility(Ctf2PawnVisibility visibility)
{
    const bool isHidden = visibility == Ctf2PawnVisibility::Invisible;
    if (visibility != Ctf2PawnVisibility::Unknown)
        FlagCarriedVfx->SetTransparency(isHidden ? 1 : visibility == Ctf2PawnVisibility::Translucent ? 0.5f : 0);
    Indicator->SetVisible(!isHidden);
}

void Ctf2FlagController::FlagDeliveredVfx()
{
    FlagCarriedVfx->PlayPlaceVfx();
    if (HasVisualBeacon)
        VfxBeacon->Stop();
}

void Ctf2FlagController::ShowHighlight(int seconds)
{
    Indicator->ShowHighlight(seconds);
}

void Ctf2FlagController::Remove()
{
    Owner().Destroy();
}

void Ctf2FlagController::OnLateUpdate()
{
    // Sets the rotation anew each frame, after the movement, to undo the turn that the flag
    // inherits from its carrier.
    Owner().SetRotation(NoRotation);
}

} // namespace Kwex::Valdor
