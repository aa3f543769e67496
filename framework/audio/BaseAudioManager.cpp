/*
 * Plays music on two looping tracks and effects on a third. A fade carries the Turn it began with
 * and steps the volume once a frame; TakeOver raises Turn, which ends older fades at their next
 * check. Main and Aux swap when a cross-fade ends or is cut short, so that Main is the wanted
 * piece again. Init makes the tracks and has to run first.
 */
#include "framework/audio/BaseAudioManager.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"

namespace Kwex::Tamber {

void BaseAudioManager::Describe(TypeBuilder<BaseAudioManager>& type)
{
    type.Name("Kwex.Tamber.Engine.BaseAudioManager");
    type.Base<Component>();
    type.Member("InitialMusicState", &BaseAudioManager::InitialMusicState);
    type.Member("InitialSoundState", &BaseAudioManager::InitialSoundState);
    type.Member("InitialMusicVolume", &BaseAudioManager::InitialMusicVolume);
    type.Member("InitialSoundVolume", &BaseAudioManager::InitialSoundVolume);
    type.Required("BlipClip", &BaseAudioManager::BlipClip);
}

void BaseAudioManager::Init()
{
    Owner().Name = "AudioManager";
    MusicOn = InitialMusicState;
    SoundOn = InitialSoundState;
    MusicVolume = std::clamp(InitialMusicVolume, 0.f, 1.f);
    for (ObjectRef<AudioSource>* const track : {&Main, &Aux}) {
        *track = Owner().Add<AudioSource>();
        (*track)->Loop = true;
        (*track)->Volume = MusicVolume;
    }
    Effects = Owner().Add<AudioSource>();
    Effects->Volume = InitialSoundVolume;
}

void BaseAudioManager::PlaySfx(const Ref<AudioClip>& clip)
{
    // Both checks come before SoundOn, so a missing clip throws even while effects are off.
    if (!Effects)
        throw InvalidOperationError("AudioSource can't be null!");
    if (!clip)
        throw InvalidOperationError("AudioClip can't be null!");
    if (SoundOn)
        Effects->PlayOneShot(clip);
}

Task<> BaseAudioManager::PlaySfxsInSequence(Ref<AudioClip> first, Ref<AudioClip> second)
{
    PlaySfx(first);
    // A first clip of 3 seconds has the second start after 1.5. The clip is not null here, or
    // PlaySfx would have thrown.
    co_await Delay(TimeSpan::FromSeconds(first->Seconds() / 2), Lifetime());
    PlaySfx(second);
}

void BaseAudioManager::UpdateSoundState(bool isOn)
{
    if (std::exchange(SoundOn, isOn) == isOn)
        return;
    if (isOn)
        Effects->PlayOneShot(BlipClip.Get());
    else
        Effects->Stop();
}

void BaseAudioManager::UpdateMusicState(bool isOn)
{
    if (std::exchange(MusicOn, isOn) == isOn)
        return;
    // Settles a cross-fade first, so that Main is the incoming piece and the outgoing one is
    // silent already.
    TakeOver();
    if (isOn) {
        Main->Volume = MusicVolume;
        Main->Play();
    } else {
        Main->Stop();
    }
}

Task<> BaseAudioManager::PlayMusic(Ref<AudioClip> clip, float timeToFade)
{
    // After the swap Main holds the incoming clip, so asking for that same clip again leaves it
    // playing instead of fading it anew.
    if (Running == Fade::Cross)
        TakeOver();
    const bool isHeard = Main->IsPlaying();
    if (isHeard && Main->Clip.Get() != clip)
        co_return co_await CrossFadeTo(clip);
    if (isHeard && Running != Fade::Out)
        co_return;

    // From silence; or the piece that is being faded out is wanted after all.
    const unsigned turn = TakeOver();
    // Set even while music is off, so that UpdateMusicState can start it later.
    Main->Clip = clip;
    if (!MusicOn)
        co_return;
    // A piece that was fading out keeps its volume and rises from there, say from 0.4, without
    // starting over.
    if (!isHeard) {
        Main->Volume = 0;
        Main->Play();
    }
    co_await FadeTo(Main, MusicVolume, timeToFade, turn);
}

Task<> BaseAudioManager::CrossFadeTo(Ref<AudioClip> clip)
{
    const unsigned turn = TakeOver();
    Running = Fade::Cross;
    Aux->Clip = clip;
    Aux->Volume = 0;
    Aux->Play();
    const Task<> rising = FadeTo(Aux, MusicVolume, FadeSeconds, turn);
    co_await FadeTo(Main, 0, FadeSeconds, turn);
    co_await rising;
    // A newer request has raised Turn and settled the tracks itself; taking over again would end
    // its fade.
    if (turn == Turn && IsAlive())
        TakeOver();
}

Task<> BaseAudioManager::StopMusic()
{
    const unsigned turn = TakeOver();
    // Set after TakeOver, which clears it. PlayMusic uses it to tell a piece that is fading out
    // from one that may simply go on.
    Running = Fade::Out;
    co_await FadeTo(Main, 0, FadeSeconds, turn);
    // Otherwise a piece that was asked for during the fade would be stopped here.
    if (turn != Turn || !IsAlive())
        co_return;
    Running = Fade::None;
    Main->Stop();
    Main->Volume = 0;
}

Task<> BaseAudioManager::StopTrack(ObjectRef<AudioSource> track)
{
    if (track != Effects)
        co_return co_await StopMusic();
    co_await FadeTo(track, 0, FadeSeconds, Turn);
    if (!track)
        co_return;
    track->Stop();
    track->Volume = 1;
}

unsigned BaseAudioManager::TakeOver()
{
    // A cross-fade cut half-way stops the old piece at once, and the new one jumps from half to
    // full music volume before it becomes Main.
    if (std::exchange(Running, Fade::None) == Fade::Cross) {
        Main->Stop();
        Main->Volume = 0;
        Aux->Volume = MusicVolume;
        std::swap(Main, Aux);
    }
    return ++Turn;
}

Task<> BaseAudioManager::FadeTo(ObjectRef<AudioSource> track, float target, float seconds, unsigned turn)
{
    // Fixed at the start, so the pace is even: from 1 to 0 in one second, a frame of 0.02 seconds
    // takes off 0.02. With no duration the first step covers it all.
    const float distance = target - track->Volume;
    while (turn == Turn && track && track->IsPlaying() && track->Volume != target) {
        const float volume = track->Volume + (seconds > 0 ? distance * Clock::Current().FrameSeconds() / seconds : distance);
        // Held at the target, so that the volume meets it exactly and the loop ends.
        track->Volume = distance < 0 ? std::max(volume, target) : std::min(volume, target);
        co_await NextFrame();
    }
}

} // namespace Kwex::Tamber
