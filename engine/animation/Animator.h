#pragma once

#include "engine/animation/AnimatedValue.h"
#include "engine/assets/AssetRef.h"
#include "engine/host/AdvancingSystem.h"
#include "engine/objects/Component.h"

#include <span>

namespace Orbis {

class Figure;
struct FigureMove;

enum class AnimatorUpdate {
    Frame,
    PhysicsStep, // for what moves bodies
    ByHand,      // only through Update and Sample
};
void Describe(TypeBuilder<AnimatorUpdate>& type);

/// Goes through the states of a machine, at most one transition a frame and layer, in game time. AnimatorMachine tells how one is
/// written. Parameters may be set before the animator runs. Switching it off puts its objects to rest, forgets the triggers that
/// are set, and leads back to the first state. A name that the machine doesn't know is a warning and does nothing.
///
/// It is the clip player too: a clip is a state, which Play and Sample show at any time.
class Animator final : public Component {
public:
    static void Describe(TypeBuilder<Animator>& type);

    /// Stays set until a transition takes it.
    void SetTrigger(AnimatorId name);
    void ResetTrigger(AnimatorId name);
    void SetBool(AnimatorId name, bool value);
    void SetInt(AnimatorId name, int value);
    void SetFloat(AnimatorId name, float value);

    bool IsTriggerSet(AnimatorId name);
    bool GetBool(AnimatorId name);
    int GetInt(AnimatorId name);
    float GetFloat(AnimatorId name);
    std::span<const AnimatorMachine::Parameter> Parameters();

    void SetLayerWeight(int layer, float weight);

    /// Into the state, on the layer that has it, without a transition; from so many of its lengths on. Events before that are
    /// passed over.
    void Play(AnimatorId state, float fade = 0, double normalisedTime = 0);

    /// So much time passes now, times Speed.
    void Update(float seconds);

    /// Shows the state at so many seconds now, and goes on from there.
    void Sample(AnimatorId state, double seconds);

    // Of a layer's present state; empty or 0 without a machine. The times count on past the end.
    std::string_view StateName(int layer = 0);
    float StateLength(int layer = 0);
    double StateTime(int layer = 0);
    double NormalisedTime(int layer = 0);

    /// In seconds; nothing where there is no such state.
    std::optional<float> LengthOf(AnimatorId state);

    AssetRef<AnimatorMachine> Machine;
    float Speed = 1;
    AnimatorUpdate UpdateMode = AnimatorUpdate::Frame;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using Animators = AdvancingSystem<Animator, FramePhase::Animators>;
    friend Animators;

    /// Where one layer stands.
    struct Playing {
        const AnimatorMachine::State* State = nullptr;
        const FigureMove* Move = nullptr;
        float Length = 0;
        bool Loops = false;
        double Time = 0;
        double EventsFrom = 0;
        float Age = 0; // since the state began, whatever its pace
        float Fade = 0;
        float Weight = 1;
        const FigureMove* FormerMove = nullptr; // that fades out, on an upper layer
        float FormerTime = 0;
    };

    /// After whatever holds it to a clock, and before those who ride on what it moves.
    int CallRank() const override { return UsualRank - 1; }
    void OnStep() override;
    void Advance(float seconds);

    /// False without a machine. Starts afresh when Machine has changed.
    bool Prepare();
    double* FindValue(AnimatorId name, AnimatorParameterKind kind);
    void SetValue(AnimatorId name, AnimatorParameterKind kind, double value);
    double GetValue(AnimatorId name, AnimatorParameterKind kind);
    std::optional<std::pair<std::size_t, std::size_t>> FindState(AnimatorId state);

    bool BindIfDue();
    void Bind();
    void PutToRest();
    void AdvanceLayer(std::size_t layer, float seconds, std::vector<Listener>& due);
    void CollectEvents(Playing& playing, std::vector<Listener>& due);
    bool TakeTransition(std::size_t layer, const std::vector<AnimatorMachine::Transition>& transitions, bool isFromAnyState);
    bool IsTrigger(const AnimatorMachine::Condition& condition) const;
    void Enter(std::size_t layer, std::size_t state, float fade);
    void ShowMoves();
    void ShowPose();

    Ref<AnimatorMachine> Prepared;
    std::vector<double> Values; // by parameter
    std::vector<Playing> Layers;
    std::vector<AnimatedValue> Channels; // as the machine lists them; empty until the first frame
    std::vector<Vector4> FadingPose;     // by channel: what was shown when the latest state began
    std::vector<Vector4> Pose;
    std::size_t FadingLayer = 0; // the one that has begun it
    ObjectRef<Figure> Moved;
    bool IsBindDue = true;
    bool IsMoveDue = false;
};

} // namespace Orbis
