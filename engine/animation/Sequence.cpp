/*
 * Plays tweens, callbacks and other sequences as the parts of one tween. Sequence is the handle
 * that checks and adds parts; SequenceState keeps them sorted by beginning and passes its own time
 * on to them. Filling has to be finished before the sequence begins, and a part that is taken in
 * is marked so that no second sequence accepts it.
 */
#include "engine/animation/Sequence.h"

#include <algorithm>

namespace Orbis {

namespace {

class SequenceState final : public TweenState {
public:
    explicit SequenceState(TweenOwner owner) : TweenState(owner, 0) {}

    void Add(double time, Ref<TweenState> state)
    {
        PassLength = std::max(PassLength, time + state->Length());
        // Sorted by when they really begin, so that each reads what those before it have written.
        const double beginning = time + state->Delay;
        // Goes behind parts that begin at the same time within Tolerance, which keeps the order of
        // insertion. A part put at 1 with a delay of 0.5 sorts at 1.5, after one at 1.2.
        const auto place = std::ranges::upper_bound(Parts, beginning + Tolerance, {}, &Part::Beginning);
        Parts.insert(place, {time, beginning, std::move(state)});
    }

    void Release() override
    {
        Kill();
        // The list is emptied before the walk, so a call that leads back here finds no parts to
        // release again.
        for (const Part& part : std::exchange(Parts, {}))
            part.State->Release();
        TweenState::Release();
    }

private:
    struct Part {
        double Time;
        double Beginning; // after its own delay
        Ref<TweenState> State;
    };

    void Show(double timeInPass) override
    {
        for (const Part& part : Parts) {
            // The parts are sorted, so the first that is too late ends the walk. IsActive is asked
            // before each part because a callback in the one before may have killed the sequence.
            if (part.Beginning > timeInPass + Tolerance || !IsActive())
                return;
            // Counted from Time, not Beginning, as the part's own delay is still included.
            part.State->AdvanceTo(timeInPass - part.Time);
        }
    }

    void Rewind() override
    {
        // Backwards, so that where parts share a property the earliest has the last word.
        for (auto part = Parts.rbegin(); part != Parts.rend(); ++part)
            part->State->Restart();
    }

    std::vector<Part> Parts;
};

} // namespace

Sequence Sequence::Create(TweenOwner owner)
{
    return Sequence(MakeRef<SequenceState>(owner));
}

Sequence Sequence::Insert(float time, const Tween& tween) const
{
    if (!tween.IsActive())
        return *this;
    if (tween.State->IsInSequence || tween.State->HasBegun() || tween.State == State)
        throw InvalidOperationError("A tween goes into one other sequence only, and before it begins: make a new one.");
    // The tween was meant to play only in here, so it is killed rather than left to run alone.
    if (!IsActive()) {
        tween.Kill();
        return *this;
    }
    Add(std::max(time, 0.0f), tween.State);
    return *this;
}

Sequence Sequence::InsertCallback(float time, std::function<void()> callback) const
{
    if (!IsActive())
        return *this;
    // A callback is a part without length or owner that completes at its moment.
    const auto moment = MakeRef<TweenState>(nullptr, 0.0);
    moment->Completed = std::move(callback);
    Add(std::max(time, 0.0f), moment);
    return *this;
}

Sequence Sequence::Append(const Tween& tween) const
{
    return Insert(End(), tween);
}

Sequence Sequence::AppendCallback(std::function<void()> callback) const
{
    return InsertCallback(End(), std::move(callback));
}

Sequence Sequence::AppendInterval(float seconds) const
{
    // The empty callback only pushes the end out: an end of 2 and 0.5 seconds give 2.5.
    return InsertCallback(End() + std::max(seconds, 0.0f), nullptr);
}

void Sequence::Add(double time, Ref<TweenState> part) const
{
    if (State->HasBegun() || State->IsInSequence)
        throw InvalidOperationError("Fill a sequence before it begins or is put into another; Pause keeps it from beginning.");
    part->IsInSequence = true;
    // An endless part becomes a single pass before its length is read in the next step.
    part->Loops = std::max(part->Loops, 1);
    static_cast<SequenceState&>(*State).Add(time, std::move(part));
}

float Sequence::End() const
{
    // The latest end of all parts, not that of the part added last.
    return State ? static_cast<float>(State->PassLength) : 0;
}

} // namespace Orbis
