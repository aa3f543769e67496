#pragma once
#include "engine/graphics/SortingLayer.h"
#include "engine/objects/Event.h"
#include "engine/objects/Listener.h"
#include "framework/effects/flying/VoraFxUfoCustomizer.h"
#include "framework/motion/KinomationPreset.h"

namespace Orbis {
class Canvas;
class Particles;
class Trail;
} // namespace Orbis

namespace Kwex::Tamber {

class KinomatorBase;

/// One flying icon; its generator drives it. The animator's presets are its life: `Intro`, or from the middle
/// `IntroPositive`; then `GoToTarget` and `Outro`, or without a target `Collect`, which also is how it leaves when cancelled.
class VoraFxUfo final : public KeltoUItemViewBase {
public:
    /// Places are in the world, delays in seconds.
    struct Flight {
        Vector3 StartingPos{0};
        Vector3 TargetPos{0};
        float StartDelay = 0;
        float GotoDelay = 0;    ///< between intro and flight, with `AutoCollect`
        bool CenterOut = false; ///< the intro carries it to `StartingPos`
        bool AutoPop = false;   ///< it has no target
        bool AutoCollect = true;
    };

    static void Describe(TypeBuilder<VoraFxUfo>& type);

    /// Takes a generator's looks, if that wants any.
    void Setup(const Tamber::VoraFxUfoCustomizer& customizer, SortingLayer layerOrderId);
    void UpdateLayerOrder(SortingLayer layerOrderId);

    /// `onComplete` runs when both the last animation and `DelayBeforeKill` are over.
    void PlayAnimation(const Flight& flight, std::function<void()> onComplete);
    /// Goes on to the flight or the pop, once.
    void Collect();
    /// Ends what it was doing, with no arrival and no other completion. Only the first call counts.
    void PlayCancelAnim(std::function<void()> onComplete);

    /// Files may list listeners under this name.
    Event<> OnTargetReached;

    ObjectRef<KinomatorBase> Kinomator;
    /// Seconds for trails and particles to fade, from the arrival or the pop on.
    float DelayBeforeKill = 0;
    Tamber::VoraFxUfoCustomizer VoraFxUfoCustomizer;

    // What takes the generator's sorting layer.
    std::vector<ObjectRef<Canvas>> CanvasList;
    std::vector<ObjectRef<Particles>> ParticlesList;
    std::vector<ObjectRef<Trail>> TrailRendererList;

private:
    void PlayThen(KinomationPreset preset, float delay, void (VoraFxUfo::*next)());
    void IntroFinished();
    void PlayTargetReached();
    void PlayLast(KinomationPreset preset, float delay);
    void KinomFinished();
    Task<> WaitToFinisTrails();
    void CheckOnComplete();

    std::vector<Listener> TargetReachedListeners;

    Flight Plan;
    std::function<void()> OnComplete;
    bool Collected = false;
    bool IsCancelled = false;
    bool OnAnimComplete = false;
    bool OnParticleComplete = false;
};

} // namespace Kwex::Tamber
