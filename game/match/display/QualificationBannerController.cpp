/*
 * Plays one verdict as a sound and an animation, and tells waiting code when its time is over. The
 * three public play methods pass their trigger and clip to PlayBanner, which starts both at once
 * and sets a timer. When the timer fires it completes the task that Completed hands out.
 */
#include "game/match/display/QualificationBannerController.h"

#include "engine/animation/Animator.h"
#include "engine/sound/AudioClip.h"
#include "framework/logging/Log.h"
#include "game/audio/AudioManager.h"

namespace Kwex::Valdor {

void QualificationBannerController::Describe(TypeBuilder<QualificationBannerController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.QualificationBannerController");
    type.Base<Component>();
    type.Required("QualificationBannerAnimator", &QualificationBannerController::QualificationBannerAnimator);
    type.Member("AnimationDuration", &QualificationBannerController::AnimationDuration);
    type.Required("AudioQualified", &QualificationBannerController::AudioQualified);
    type.Required("AudioWinner", &QualificationBannerController::AudioWinner);
    type.Required("AudioEliminated", &QualificationBannerController::AudioEliminated);
}
LIST_TYPE(QualificationBannerController);

void QualificationBannerController::PlayBanner(std::string_view trigger, const AssetRef<AudioClip>& sound)
{
    // Without an audio manager the banner still runs, just silently.
    if (const ObjectRef<AudioManager> audio = AudioManager::Instance())
        audio->PlaySfx(sound.Get());
    QualificationBannerAnimator->SetTrigger(trigger);
    CallAfter(AnimationDuration, [this] {
        // The task can be completed once. A second banner on the same object finds it already set,
        // and that is logged instead of thrown from the timer.
        if (!CompletedTcs.TrySet())
            Log::E(this, InvalidOperationError("provavelmente esta rodando o banner multiplas vezes"));
    });
}

} // namespace Kwex::Valdor
