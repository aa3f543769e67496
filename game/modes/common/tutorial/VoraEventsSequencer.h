#pragma once
#include "engine/objects/Component.h"
#include "game/modes/common/tutorial/VoraSequencerEvent.h"

namespace Kwex::Valdor {

/// A tutorial's script: events, each after the other has ended and waited. It ends with its scene.
class VoraEventsSequencer final : public Component {
public:
    static void Describe(TypeBuilder<VoraEventsSequencer>& type);

    void PlaySequence() { Play().Forget(); }

    std::vector<VoraSequencerEvent> SequencerEvents;

private:
    Task<> Play();
};

/// Starts a script when the player's own pawn walks into its trigger.
class VoraEventSequencerTriggerStart final : public Component {
public:
    static void Describe(TypeBuilder<VoraEventSequencerTriggerStart>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;

    ObjectRef<Valdor::VoraEventsSequencer> VoraEventsSequencer;
    bool TriggerOnlyOnce = true;
    bool AlreadyTriggered = false;
};

} // namespace Kwex::Valdor
