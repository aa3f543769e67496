#pragma once

#include "engine/animation/AnimatedValue.h"
#include "engine/assets/AssetRef.h"
#include "engine/host/AdvancingSystem.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// Goes through the states of a machine, at most one transition a frame, in game time. AnimatorMachine tells how one is written.
/// Parameters may be set before the animator runs. Switching it off puts its objects to rest, forgets the triggers that are
/// set, and leads back to the first state. A name that the machine doesn't know is a warning and does nothing.
class Animator final : public Component {
public:
    static void Describe(TypeBuilder<Animator>& type);

    /// Stays set until a transition takes it.
    void SetTrigger(AnimatorId name);
    void ResetTrigger(AnimatorId name);
    void SetBool(AnimatorId name, bool value);
    void SetInt(AnimatorId name, int value);
    void SetFloat(AnimatorId name, float value);

    bool GetBool(AnimatorId name);
    int GetInt(AnimatorId name);
    float GetFloat(AnimatorId name);

    /// Into the state from its start, without a transition.
    void Play(AnimatorId state, float fade = 0);

    /// Empty without a machine.
    std::string_view StateName();

    AssetRef<AnimatorMachine> Machine;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using Animators = AdvancingSystem<Animator, FramePhase::Animators>;
    friend Animators;

    /// False without a machine. Starts afresh when Machine has changed.
    bool Prepare();
    double* FindValue(AnimatorId name, AnimatorParameterKind kind);
    void SetValue(AnimatorId name, AnimatorParameterKind kind, double value);
    double GetValue(AnimatorId name, AnimatorParameterKind kind);

    void Advance(float seconds);
    void Bind();
    void PutToRest();
    bool TakeTransition(const std::vector<AnimatorMachine::Transition>& transitions, bool isFromAnyState);
    bool IsTrigger(const AnimatorMachine::Condition& condition) const;
    void Enter(std::size_t state, float fade);
    void PlayMove();
    void ShowPose();

    Ref<AnimatorMachine> Prepared;
    std::vector<double> Values;          // by parameter
    std::vector<AnimatedValue> Channels; // as the machine lists them; empty until the first frame
    std::vector<Vector4> FadingPose;     // by channel: what was shown when the state began
    std::vector<Vector4> Pose;
    std::size_t State = 0;
    double StateTime = 0;
    float Fade = 0;
    bool IsBindDue = true;
    bool IsMoveDue = false;
};

} // namespace Orbis
