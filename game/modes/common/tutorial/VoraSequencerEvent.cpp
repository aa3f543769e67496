/*
 * Carries out one event of a tutorial's script, as its Type says. ExecuteEvent deals with the
 * objects that the event itself refers to, and leaves cameras, input, canvas and nicknames to
 * ChangeRound, which reaches them through the round's shared essentials. Check runs apart from
 * play and is stricter: it throws over an action that play would pass over.
 */
#include "game/modes/common/tutorial/VoraSequencerEvent.h"

#include "engine/animation/Animator.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "engine/timeline/Director.h"
#include "framework/application/Lookups.h"
#include "game/match/CanvasManager.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/input/InputManager.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/OnboardingFlowStarter.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<VoraSequencerEvent::EventType>& type)
{
    using enum VoraSequencerEvent::EventType;
    type.Name("Kwex.Valdor.Controller.Onboarding.Sequencer.EventType");
    type.Value<None>();
    type.Value<Action>();
    type.Value<PlayableDirector>();
    type.Value<StartOnboardingFlow>();
    type.Value<PlayAnimation>();
    type.Value<OrbisEvent>();
    type.Value<CameraChange>();
    type.Value<PlayerInput>();
    type.Value<CanvasVisibility>();
    type.Value<PlayerNickname>();
}

// Type alone is registered as Required, as it decides which of the others need a value.
void VoraSequencerEvent::Describe(TypeBuilder<VoraSequencerEvent>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.Sequencer.VoraSequencerEvent");
    type.Required("Type", &VoraSequencerEvent::Type);
    type.Member("Identifier", &VoraSequencerEvent::Identifier);
    type.Member("WaitTime", &VoraSequencerEvent::WaitTime);
    type.Member("ActionTargetObject", &VoraSequencerEvent::ActionTargetObject);
    type.Member("ActionMethodName", &VoraSequencerEvent::ActionMethodName);
    type.Member("PlayableDirector", &VoraSequencerEvent::PlayableDirector);
    type.Member("FlowType", &VoraSequencerEvent::FlowType);
    type.Member("Animator", &VoraSequencerEvent::Animator);
    type.Member("AnimatorState", &VoraSequencerEvent::AnimatorState);
    type.Member("CameraToChangeTo", &VoraSequencerEvent::CameraToChangeTo);
    type.Member("CameraBlendTime", &VoraSequencerEvent::CameraBlendTime);
    type.Member("ResetCamerInstead", &VoraSequencerEvent::ResetCamerInstead);
    type.Member("LockPlayerInput", &VoraSequencerEvent::LockPlayerInput);
    type.Member("CanvasVisibility", &VoraSequencerEvent::CanvasVisibility);
    type.Member("CanvasFade", &VoraSequencerEvent::CanvasFade);
    type.Member("InputFade", &VoraSequencerEvent::InputFade);
    type.Member("ShowPlayerNickname", &VoraSequencerEvent::ShowPlayerNickname);
    type.Member("orbisEvent", &VoraSequencerEvent::OrbisEvent);
}

// Not a coroutine: the work is done during the call, and an error is thrown from the call itself
// rather than kept in the task.
Task<> VoraSequencerEvent::ExecuteEvent() const
{
    switch (Type) {
    case EventType::None:
        // None is the default, so an event whose type was never set ends up here.
        throw InvalidOperationError("There's a sequencer event with EventType \"None\"");
    case EventType::Action:
        CallAction();
        break;
    case EventType::PlayableDirector:
        // An unset director is skipped and the script goes on. The timeline isn't awaited, so
        // WaitTime has to cover its length if the next event should follow it.
        if (PlayableDirector)
            PlayableDirector->Play();
        break;
    case EventType::StartOnboardingFlow:
        // The flow's own task is returned, so the caller's WaitTime starts after the flow has
        // ended.
        return GetPersistentObject<OnboardingFlowStarter>()->StartFlow(FlowType);
    case EventType::PlayAnimation:
        if (Animator)
            Animator->Play(AnimatorId(AnimatorState), /*fade=*/0.15f);
        break;
    case EventType::OrbisEvent:
        CallListeners(OrbisEvent);
        break;
    // Reached by CameraChange, PlayerInput, CanvasVisibility and PlayerNickname.
    default:
        ChangeRound();
    }
    return CompletedTask();
}

void VoraSequencerEvent::CallAction() const
{
    // Looks among the methods that a component's Describe has registered. "PlaySequence", for
    // example, is found on an object that holds a VoraEventsSequencer.
    const auto hasMethod
        = [this](const Ref<Component>& component) { return component->Description().FindMethod(ActionMethodName); };
    if (ActionTargetObject && std::ranges::any_of(ActionTargetObject->Components(), hasMethod))
        Listener{ActionTargetObject, ActionMethodName}.Call();
}

// Type is tested again here, since several types share this function. LockPlayerInput is turned
// round for Enable: true switches the input off.
void VoraSequencerEvent::ChangeRound() const
{
    // Fetched for all types that come here, so the world essentials must exist even for a canvas
    // event.
    const GameWorldEssentials& world = *GameWorldEssentials::Essentials;
    // A reset wins over CameraToChangeTo, which may then be empty. Without the reset it must be
    // set, as it is dereferenced untested.
    if (Type == EventType::CameraChange && ResetCamerInstead)
        world.CameraManager->ResetCamera();
    else if (Type == EventType::CameraChange)
        world.CameraManager->ChangeCamera(*CameraToChangeTo, CameraBlendTime);
    else if (Type == EventType::PlayerInput)
        world.InputManager->Enable(!LockPlayerInput);
    else if (Type == EventType::CanvasVisibility)
        GameCanvasEssentials::Essentials->CanvasManager->CanvasShowHide(CanvasVisibility, CanvasFade);
    else if (Type == EventType::PlayerNickname)
        for (const ObjectRef<PawnController>& pawn : world.PawnManager->GetLocalPlayers())
            ShowPlayerNickname ? pawn->ShowNickname() : pawn->HideNickname();
}

void VoraSequencerEvent::Check() const
{
    if (Type != EventType::Action)
        return;
    // Tested before the Listener is made, so that the message can name the method whose target is
    // unset.
    if (!ActionTargetObject)
        throw DataError("The action " + ActionMethodName + " has no ActionTargetObject.");
    Listener{ActionTargetObject, ActionMethodName}.Check();
}

} // namespace Kwex::Valdor
