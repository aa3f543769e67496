#pragma once
#include "engine/animation/Sequence.h"
#include "engine/host/System.h"
#include "framework/motion/core/KinomStep.h"

#include <unordered_map>

namespace Kwex::Tamber {

/// Keeps the sequence of every step that plays, under an id and with its animator's object, so that all of an object's
/// animations can be paused or killed together. An unknown id or object is never an error.
class KinomationPlayer final : public System {
public:
    static KinomationPlayer& Current();

    /// Puts things where the step starts from.
    static void SetupInitialState(const KinomStep& step, bool resetTransformOnInit);

    int GetNewAnimationId() { return LastId++; }

    /// An empty sequence, which ends with the object.
    void CreateAnimationSequenceById(SceneObject& object, int animId, bool autoPlay, int loops);
    /// Fills the sequence. End values are worked out now, not when their tweens begin.
    void PlayKinomationSetup(int animId, const KinomStep& step);
    /// Ends when the sequence has completed or was killed.
    Task<> PlayAsync(int animId, float delay);

    void Pause(int animId);
    void Kill(int animId);

    /// They go on from where they were paused.
    void PlayAllAnimFromObj(const SceneObject& object);
    void PauseAllAnimFromObj(const SceneObject& object);
    /// Only if the id is the object's.
    void KillAnimationSequenceById(int animId, const SceneObject& object);
    void KillAllAnimationsFrom(const SceneObject& object);

    static int GetTotalActiveTweens() { return Tween::ActiveCount(); }

    void Stop() override;
    void Count(Census& census) override;

private:
    /// Empty for an unknown id, and an empty sequence takes every call.
    Sequence SequenceOf(int animId) const;
    std::span<const int> IdsOf(const SceneObject& object) const;
    std::string Status() const;

    int LastId = 0;
    std::unordered_map<int, Sequence> CreatedSequences;
    std::unordered_map<std::int32_t, std::vector<int>> CreatedIdsLists; // by the object's id
};

} // namespace Kwex::Tamber
