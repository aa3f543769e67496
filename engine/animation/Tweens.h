#pragma once

#include "engine/animation/TweenState.h"
#include "engine/host/System.h"

namespace Orbis {

/// Advances all tweens once a frame, in the order they were made; one that a callback makes begins in the next frame.
/// Others use it through Tween.
class Tweens final : public System {
public:
    void Add(Ref<TweenState> tween) { Entered.push_back(std::move(tween)); }
    void Kill(int id);
    int ActiveCount() const;

    void Run(FramePhase phase) override;
    void Stop() override;
    void Count(Census& census) override;

private:
    void ReleaseEnded();

    std::vector<Ref<TweenState>> Entered; // also parts that are waited for, and what ended or became a part since the last frame
    std::vector<Ref<TweenState>> Ended;
};

} // namespace Orbis
