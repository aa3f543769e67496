/*
 * Plays a list of tutorial events in order, and lets a trigger start that list. PlaySequence
 * doesn't wait for the script, so calling it again while one is running starts a second beside it.
 */
#include "game/modes/common/tutorial/VoraEventsSequencer.h"

#include "engine/physics/Touch.h"
#include "engine/tasks/Tasks.h"
#include "game/match/PawnManager.h"

namespace Kwex::Valdor {

void VoraEventsSequencer::Describe(TypeBuilder<VoraEventsSequencer>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.Sequencer.VoraEventsSequencer");
    type.Base<Component>();
    type.Member("sequencerEvents", &VoraEventsSequencer::SequencerEvents);
    type.Method("PlaySequence", &VoraEventsSequencer::PlaySequence);
}
LIST_TYPE(VoraEventsSequencer);

Task<> VoraEventsSequencer::Play()
{
    for (const VoraSequencerEvent& event : SequencerEvents) {
        // An event that throws ends the script, and those after it don't run.
        co_await event.ExecuteEvent();
        if (event.WaitTime > 0)
            co_await Delay(TimeSpan::FromSeconds(event.WaitTime));
        // The component may have gone during the waits, and the list of events with it, so this
        // comes before the loop moves on.
        if (!IsAlive())
            co_return;
    }
}

void VoraEventSequencerTriggerStart::Describe(TypeBuilder<VoraEventSequencerTriggerStart>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.Sequencer.VoraEventSequencerTriggerStart");
    type.Base<Component>();
    type.Required("VoraEventsSequencer", &VoraEventSequencerTriggerStart::VoraEventsSequencer);
    type.Member("TriggerOnlyOnce", &VoraEventSequencerTriggerStart::TriggerOnlyOnce);
}
LIST_TYPE(VoraEventSequencerTriggerStart);

void VoraEventSequencerTriggerStart::OnTriggerEnter(const Touch& touch)
{
    // Bots and other players neither start the script nor use up the trigger.
    if (AlreadyTriggered || PawnManager::GetPossessorMode(touch.Other) != PossessorMode::LocalPlayer)
        return;
    // With TriggerOnlyOnce false this stays false, and the next entry starts the script again.
    AlreadyTriggered = TriggerOnlyOnce;
    VoraEventsSequencer->PlaySequence();
}

} // namespace Kwex::Valdor
