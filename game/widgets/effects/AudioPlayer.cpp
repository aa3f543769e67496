/*
 * Plays a random clip through a source that may be handed over from outside, either as a one-shot
 * or as a loop that can fade in and out. Play and Stop share one tween, so a new fade first ends
 * the one before it. VolumeBeforeFade carries the source's volume across a fade-out.
 */
#include "game/widgets/effects/AudioPlayer.h"

#include "engine/base/Random.h"

namespace Kwex::Valdor {

void AudioPlayer::Describe(TypeBuilder<AudioPlayer>& type)
{
    type.Name("Kwex.Valdor.Vfx.AudioPlayer");
    type.Base<Component>();
    type.Member("Clip", &AudioPlayer::Clip);
    type.Member("PitchVariance", &AudioPlayer::PitchVariance);
    type.Member("AudioLoops", &AudioPlayer::AudioLoops);
    type.Member("Source", &AudioPlayer::Source);
    type.Member("MuteIfNotLocalPlayer", &AudioPlayer::MuteIfNotLocalPlayer);
    type.Member("AutoPlay", &AudioPlayer::AutoPlay);
    type.Member("Muted", &AudioPlayer::Muted);
    type.Member("FadeInTime", &AudioPlayer::FadeInTime);
    type.Member("FadeOutTime", &AudioPlayer::FadeOutTime);
    type.Method("Play", &AudioPlayer::Play);
    type.Method("Stop", &AudioPlayer::Stop);
}
LIST_TYPE(AudioPlayer);

void AudioPlayer::OnStarted()
{
    if (AutoPlay)
        Play();
}

void AudioPlayer::Play()
{
    if (Muted || Clip.empty() || !Source)
        return;
    Source->Pitch = Random::Range(PitchVariance.x, PitchVariance.y);
    if (TweenFade.IsActive() && FadeInTime == 0) // a fade-out left running would stop the new sound
        Source->Volume = VolumeBeforeFade;
    TweenFade.Kill();
    // The rise starts from silence and ends at full volume, whatever the source's volume was
    // before.
    if (FadeInTime != 0) {
        Source->Volume = 0;
        TweenFade = TweenVolume(*Source, 1, FadeInTime);
    }
    const AssetRef<AudioClip>& clip = Clip[Random::Range(0, int(Clip.size()))];
    if (!AudioLoops)
        return Source->PlayOneShot(clip.Get());
    Source->Clip = clip;
    Source->Play();
}

void AudioPlayer::Stop()
{
    if (!AudioLoops || !Source)
        return;
    if (FadeOutTime == 0)
        return Source->Stop();
    // While a fade runs, the volume is only partway. A second Stop at 0.3 must not save that as
    // the volume to return to, so the earlier value stays.
    if (!TweenFade.IsActive())
        VolumeBeforeFade = Source->Volume;
    TweenFade.Kill();
    TweenFade = TweenVolume(*Source, 0, FadeOutTime).OnComplete([source = Source, volume = VolumeBeforeFade] {
        source->Stop();
        source->Volume = volume; // or whatever plays on it next would be silent
    });
}

} // namespace Kwex::Valdor
