#include "game/modes/common/flags/FlagPlacedVfxHolder.h"

#include "engine/animation/Animator.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/teams/TeamColorPalette.h"
#include "game/widgets/teams/VfxTeamColors.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<FlagPlacedState>& type)
{
    type.Name("Kwex.Valdor.Vfx.TeamVfx.flagPlacedState");
    type.Value<FlagPlacedState::NotFound>();
    type.Value<FlagPlacedState::Answering>();
    type.Value<FlagPlacedState::Completed>();
}

void FlagPlacedVfxHolder::Describe(TypeBuilder<FlagPlacedVfxHolder>& type)
{
    type.Name("Kwex.Valdor.Vfx.TeamVfx.FlagPlacedVfxHolder");
    type.Base<Component>();
    type.Required("VfxPlace", &FlagPlacedVfxHolder::VfxPlace);
    type.Required("VfxComplete", &FlagPlacedVfxHolder::VfxComplete);
    type.Required("VfxFail", &FlagPlacedVfxHolder::VfxFail);
    type.Required("FlagRenderer", &FlagPlacedVfxHolder::FlagRenderer);
    type.Required("Animator", &FlagPlacedVfxHolder::Animator);
    type.Required("StringAnswering", &FlagPlacedVfxHolder::StringAnswering);
    type.Required("StringCompleted", &FlagPlacedVfxHolder::StringCompleted);
    type.Required("StringForceCompleted", &FlagPlacedVfxHolder::StringForceCompleted);
    type.Required("StringFail", &FlagPlacedVfxHolder::StringFail);
    type.Member("CurrentState", &FlagPlacedVfxHolder::CurrentState);
    type.Required("MatchColors", &FlagPlacedVfxHolder::MatchColors);
    type.Member("TeamBelongingTo", &FlagPlacedVfxHolder::TeamBelongingTo);
    type.Member("TestState", &FlagPlacedVfxHolder::TestState);
    type.Method("TryTestState", &FlagPlacedVfxHolder::TryTestState);
}
LIST_TYPE(FlagPlacedVfxHolder);

void FlagPlacedVfxHolder::OnStarted()
{
    const bool isNobodys = TeamBelongingTo == TeamDefinition::Neutral;
    FlagRenderer->OwnMaterial()->SetColour("_TeamColor", isNobodys ? Colour::White() : MatchColors->GetMain(TeamBelongingTo));
    for (const ObjectRef<VfxTeamColors>& effect : Owner().FindAllBelow<VfxTeamColors>())
        effect->SetupColors(TeamBelongingTo);
}

void FlagPlacedVfxHolder::ChangeFlagState(FlagPlacedState state)
{
    if (state == FlagPlacedState::Completed) {
        VfxComplete->Play();
        Animator->SetTrigger(StringCompleted);
    } else if (state == FlagPlacedState::Answering) {
        VfxPlace->Play();
        Animator->SetTrigger(StringAnswering);
    } else if (CurrentState == FlagPlacedState::Answering) {
        VfxFail->Play();
        Animator->SetTrigger(StringFail);
    } else {
        Animator->SetTrigger(StringForceCompleted);
    }
    CurrentState = state;
}

} // namespace Kwex::Valdor
