/*
 * Fills and animates the name plate that floats over a pawn. SetupTeam writes the name and picks a
 * layout by team and by whether the player is local; Setup builds on its neutral case and adds the
 * power. The holder that plays the intro is also the object that FitInto scales, so the plate
 * shrinks as one piece.
 */
#include "game/match/display/followers/NicknameDisplayObj.h"

#include "engine/canvas/Rectangle.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void NicknameDisplayObj::Describe(TypeBuilder<NicknameDisplayObj>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.NicknameDisplayObj");
    type.Base<DisplayObjBase>();
    type.Required("NicknameLabel", &NicknameDisplayObj::NicknameLabel);
    type.Required("PowerLabel", &NicknameDisplayObj::PowerLabel);
    type.Required("NicknameDsLayoutChanger", &NicknameDisplayObj::NicknameDsLayoutChanger);
    type.Required("HolderKinomator", &NicknameDisplayObj::HolderKinomator);
    type.Required("SequencerSkillInvulnerability", &NicknameDisplayObj::SequencerSkillInvulnerability);
}
LIST_TYPE(NicknameDisplayObj);

void NicknameDisplayObj::SetupTeam(const std::string& nickname, TeamDefinition team, bool isLocal)
{
    NicknameLabel->SetText(nickname);
    // Neutral leaves before the intro below, so that Setup, which comes through here, can write
    // the power first and then start the intro once. A direct call with Neutral changes the layout
    // without an intro.
    if (team == TeamDefinition::Neutral)
        return NicknameDsLayoutChanger->ChangeTo(isLocal ? "Player" : "Other");
    if (team == TeamDefinition::TeamA)
        NicknameDsLayoutChanger->ChangeTo(isLocal ? "Team1Player" : "Team1");
    else if (team == TeamDefinition::TeamB)
        NicknameDsLayoutChanger->ChangeTo(isLocal ? "Team2Player" : "Team2");
    HolderKinomator->PlayAnimation(KinomationPreset::Intro);
}

void NicknameDisplayObj::Setup(const std::string& nickname, int power, bool isLocal)
{
    SetupTeam(nickname, TeamDefinition::Neutral, isLocal);
    PowerLabel->SetText(std::to_string(power));
    HolderKinomator->PlayAnimation(KinomationPreset::Intro);
}

void NicknameDisplayObj::FitInto(float width)
{
    // One factor for all axes, never above 1: a holder 200 wide gets 0.75 for a width of 150 and
    // stays at 1 for a width of 300.
    SceneObject& holder = HolderKinomator->Owner();
    holder.SetLocalScale(Vector3(std::min(1.f, width / Rectangle::Require(holder).Size().x)));
}

void NicknameDisplayObj::Show()
{
    Owner().SetActive(true);
}

void NicknameDisplayObj::Hide()
{
    Owner().SetActive(false);
}

void NicknameDisplayObj::ShowHideSkillInvulnerability(bool show)
{
    SequencerSkillInvulnerability->PlayAnimation(show ? KinomationPreset::Intro : KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
