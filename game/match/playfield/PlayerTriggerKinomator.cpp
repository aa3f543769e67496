#include "game/match/playfield/PlayerTriggerKinomator.h"

#include "engine/physics/Touch.h"
#include "framework/motion/Kinomator.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/match/PawnManager.h"

namespace Kwex::Valdor {

void PlayerTriggerKinomator::Describe(TypeBuilder<PlayerTriggerKinomator>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Gameplay.PlayerTriggerKinomator");
    type.Base<Component>();
    type.Member("PresetToPlay", &PlayerTriggerKinomator::PresetToPlay);
    type.Member("Kinomator", &PlayerTriggerKinomator::Kinomator);
    type.Member("KinomatorSequencer", &PlayerTriggerKinomator::KinomatorSequencer);
    type.Member("PlaysOnlyOnce", &PlayerTriggerKinomator::PlaysOnlyOnce);
}
LIST_TYPE(PlayerTriggerKinomator);

void PlayerTriggerKinomator::Setup(Tamber::Kinomator& kinomator)
{
    Kinomator = kinomator;
}

void PlayerTriggerKinomator::Setup(Tamber::KinomatorSequencer& sequencer)
{
    KinomatorSequencer = sequencer;
}

void PlayerTriggerKinomator::OnTriggerEnter(const Touch& touch)
{
    if (StopPlaying || PawnManager::GetPossessorMode(touch.Other) != PossessorMode::LocalPlayer)
        return;
    if (Kinomator)
        Kinomator->PlayAnimation(PresetToPlay);
    if (KinomatorSequencer)
        KinomatorSequencer->PlayAnimation(PresetToPlay);
    StopPlaying = PlaysOnlyOnce;
}

} // namespace Kwex::Valdor
