/*
 * Passes requests on to the engine's Audio, which holds the list of what plays, while the source
 * itself keeps only settings. Play and PlayOneShot ask CanPlay first and then hand over a clip
 * with a flag that tells the two apart. Stop, IsPlaying and Time are answered by the source's
 * identity, so callers need no handle to a sound. Switching on may start the clip, and switching
 * off stops all that the source plays.
 */
#include "engine/sound/AudioSource.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/TypeBuilder.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/Audio.h"

namespace Orbis {

void AudioSource::Play()
{
    // The factor is 1, as only a one-shot has a volume of its own besides the source's.
    if (const Ref<AudioClip> clip = Clip.Get(); clip && CanPlay())
        Engine::Get<Audio>().Start(*this, clip, false, 1);
}

void AudioSource::PlayOneShot(const Ref<AudioClip>& clip, float volume)
{
    if (clip && CanPlay())
        Engine::Get<Audio>().Start(*this, clip, true, volume);
}

void AudioSource::Stop()
{
    Engine::Get<Audio>().Silence(*this);
}

bool AudioSource::IsPlaying() const
{
    return Engine::Get<Audio>().IsPlaying(*this);
}

float AudioSource::Time() const
{
    return Engine::Get<Audio>().TimeOf(*this);
}

/// Not IsRunning: a neighbour may ask for a sound while the same tree is still waking up.
bool AudioSource::CanPlay() const
{
    return IsAlive() && IsEnabled() && Owner().IsActive();
}

void AudioSource::OnEnabled()
{
    // Play makes its own checks, so a source without a clip simply stays silent here.
    if (PlayOnEnabled)
        Play();
}

void AudioSource::OnDisabled()
{
    Stop();
}

void AudioSource::Describe(TypeBuilder<AudioSource>& type)
{
    type.Name("Orbis.AudioSource");
    type.Base<Component>();
    type.Member("Clip", &AudioSource::Clip);
    type.Member("Volume", &AudioSource::Volume);
    type.Member("Pitch", &AudioSource::Pitch);
    type.Member("Loop", &AudioSource::Loop);
    type.Member("Mute", &AudioSource::Mute);
    type.Member("PlayOnEnabled", &AudioSource::PlayOnEnabled);
    type.Member("Priority", &AudioSource::Priority);
    type.Member("FullWithin", &AudioSource::FullWithin);
    type.Member("SilentFrom", &AudioSource::SilentFrom);
    type.Member("Group", &AudioSource::Group);
    type.Method("Play", &AudioSource::Play);
    type.Method("Stop", &AudioSource::Stop);
}
LIST_TYPE(AudioSource);

Tween TweenVolume(AudioSource& source, float volume, float seconds)
{
    return TweenValue(source, source.Volume, volume, seconds);
}

} // namespace Orbis
