#pragma once

#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/sound/AudioClip.h"

namespace Orbis {

class Tween;

/// Plays its clip, and any number of one-shots over it, in real time and from no direction. Members may be changed at any
/// time and reach all that it is playing. Switching it off or destroying it stops it.
class AudioSource final : public Component {
public:
    static void Describe(TypeBuilder<AudioSource>& type);

    /// Clip from its start, in place of the clip that is playing. Does nothing without a clip, or while switched off.
    void Play();
    /// Once, over whatever is playing. The volume multiplies that of the source.
    void PlayOneShot(const Ref<AudioClip>& clip, float volume = 1);
    /// The clip and all one-shots.
    void Stop();

    /// The clip or a one-shot hasn't ended yet. Goes by the engine's clock, so it is the same with and without a device.
    bool IsPlaying() const;
    /// Seconds into the clip; 0 while it isn't playing.
    float Time() const;

    AssetRef<AudioClip> Clip; ///< counts from the next Play on
    float Volume = 1;         ///< 0 to 1
    float Pitch = 1;          ///< a factor on the speed
    bool Loop = false;
    bool Mute = false;
    bool PlayOnEnabled = false;
    int Priority = 128; ///< when too much plays at once, the lower numbers are heard; counts from the next sound on
    /// With a SilentFrom above 0 it fades between these two distances from the AudioListener.
    float FullWithin = 0;
    float SilentFrom = 0;
    std::string Group; ///< of the mixer, such as "Music"; empty for none

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool CanPlay() const;
};

Tween TweenVolume(AudioSource& source, float volume, float seconds);

} // namespace Orbis
