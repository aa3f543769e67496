#pragma once
#include "engine/objects/Listener.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/onboarding/Onboardings.h"

namespace Orbis {
class Animator;
class Director;
class VirtualCamera;
} // namespace Orbis

namespace Kwex::Valdor {

/// One line of a tutorial's script. Its `Type` says which of the members count.
struct VoraSequencerEvent {
    enum class EventType {
        None,
        Action,
        PlayableDirector,
        StartOnboardingFlow,
        PlayAnimation,
        OrbisEvent,
        CameraChange,
        PlayerInput,
        CanvasVisibility,
        PlayerNickname,
    };

    static void Describe(TypeBuilder<VoraSequencerEvent>& type);

    /// Only a flow takes time; `WaitTime` is the caller's.
    Task<> ExecuteEvent() const;

    /// For the content checker: throws where an action names no method, which in play does nothing.
    void Check() const;

    std::string Identifier = "New event";
    EventType Type = EventType::None;
    float WaitTime = 0; // after the action, in real seconds
    ObjectRef<SceneObject> ActionTargetObject;
    std::string ActionMethodName;
    ObjectRef<Director> PlayableDirector;
    OnboardingFlowType FlowType = OnboardingFlowType::Unknown;
    ObjectRef<Orbis::Animator> Animator;
    std::string AnimatorState;
    std::vector<Listener> OrbisEvent;
    ObjectRef<VirtualCamera> CameraToChangeTo;
    float CameraBlendTime = 0;
    bool ResetCamerInstead = false;
    bool LockPlayerInput = false;
    bool CanvasVisibility = false;
    float CanvasFade = 0;
    float InputFade = 0;
    bool ShowPlayerNickname = false;

private:
    void CallAction() const;
    void ChangeRound() const;
};

void Describe(TypeBuilder<VoraSequencerEvent::EventType>& type);

} // namespace Kwex::Valdor
