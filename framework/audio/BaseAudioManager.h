#pragma once
#include "engine/sound/AudioSource.h"
#include "framework/application/IManager.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

/// Two music tracks that take turns, so that one piece can fade into the next, and one track for all effects. Whatever is
/// asked of the music ends the fade that is running; its task then ends early.
class BaseAudioManager : public Component, public IManager, public IBootable {
public:
    static constexpr float FadeSeconds = 1;

    static void Describe(TypeBuilder<BaseAudioManager>& type);

    /// Over whatever is sounding; dropped while effects are off. Throws without a clip.
    void PlaySfx(const Ref<AudioClip>& clip);

    /// The second begins half-way through the first.
    Task<> PlaySfxsInSequence(Ref<AudioClip> first, Ref<AudioClip> second);

    Task<> StopMusic();

    /// Fades out whatever the track plays.
    Task<> StopTrack(ObjectRef<AudioSource> track);

    float GetInitialMusicVolume() const { return InitialMusicVolume; }
    float GetInitialSfxVolume() const { return InitialSoundVolume; }

    /// The one that is heard, or being faded out in favour of the other.
    AudioSource& MainMusicTrack() const { return *Main; }
    AudioSource& AuxMusicTrack() const { return *Aux; }
    AudioSource& SfxTrack() const { return *Effects; }

protected:
    /// Makes the tracks, with the initial states and volumes.
    void Init();

    /// The time counts only from silence: a cross-fade always takes FadeSeconds. While music is off it is only remembered.
    Task<> PlayMusic(Ref<AudioClip> clip, float timeToFade = FadeSeconds);

    void UpdateSoundState(bool isOn);
    void UpdateMusicState(bool isOn);

private:
    enum class Fade { None, Cross, Out };

    /// Ends the running fade, a cross-fade where it would have ended. Gives the number of the fades that may run now.
    unsigned TakeOver();
    Task<> CrossFadeTo(Ref<AudioClip> clip);
    Task<> FadeTo(ObjectRef<AudioSource> track, float target, float seconds, unsigned turn);

    bool InitialMusicState = true;
    bool InitialSoundState = true;
    float InitialMusicVolume = 1;
    float InitialSoundVolume = 1;
    AssetRef<AudioClip> BlipClip; // heard when effects are switched on

    ObjectRef<AudioSource> Main;
    ObjectRef<AudioSource> Aux;
    ObjectRef<AudioSource> Effects;
    float MusicVolume = 1;
    bool MusicOn = false;
    bool SoundOn = false;
    Fade Running = Fade::None;
    unsigned Turn = 0;
};

} // namespace Kwex::Tamber
