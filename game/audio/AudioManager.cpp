/*
 * Plays music and effects by their enum values on the tracks of BaseAudioManager, and sets the two
 * volumes on the mixer. Init has to run first, as it prepares the tracks and makes this the
 * instance that PlayFeedback uses. Music passes through LoadAndPlay, where LatestRequest lets the
 * last request win. Unregistered sounds, missing clips and unknown mixer parameters end in the
 * log.
 */
#include "game/audio/AudioManager.h"

#include "engine/assets/Assets.h"
#include "engine/base/Checked.h"
#include "engine/host/Engine.h"
#include "engine/sound/Audio.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

#include <cmath>

namespace Kwex::Valdor {

/// Comes to the mixer's silence, -80 dB.
static constexpr float LowestVolume = 0.0001f;

void AudioManager::Describe(TypeBuilder<AudioManager>& type)
{
    type.Name("Kwex.Valdor.Engine.AudioManager.AudioManager");
    type.Base<BaseAudioManager>();
    type.Member("Musics", &AudioManager::Musics);
    type.Member("SoundEffects", &AudioManager::SoundEffects);
}
LIST_TYPE(AudioManager);

AudioManager& AudioManager::Init()
{
    BaseAudioManager::Init();
    for (AudioSource* const track : {&MainMusicTrack(), &AuxMusicTrack()}) {
        track->Priority = 0;
        track->Group = "Music";
    }
    SfxTrack().Priority = 1;
    SfxTrack().Group = "Sound Effect";
    // Set after the tracks, so that PlayFeedback can't reach a manager that isn't ready.
    Live = *this;
    return *this;
}

void AudioManager::PlayFeedback(SoundEffect effect)
{
    if (Live)
        Live->PlaySound(effect == SoundEffect::None ? SoundEffect::ButtonClick : effect);
}

void AudioManager::PlaySound(SoundEffect effect)
{
    const AssetRef<AudioClip>* const clip = FindValue(SoundEffects, effect);
    if (!clip)
        Log::E(this, InvalidOperationError(fmt::format("Sound Effect '{}' not registered.", NameOf(effect))));
    else if (clip->Peek()) // a broken file has been logged
        PlaySfx(clip->Get());
}

void AudioManager::PlayMusic(Music music, bool canLoop, float timeToFade)
{
    // Stands before the lookup, so None needs no entry in Musics.
    if (music == Music::None)
        return Stop().Forget();
    if (!Musics.contains(music))
        return Log::E(this, InvalidOperationError(fmt::format("Music '{}' not registered.", NameOf(music))));
    MainMusicTrack().Loop = canLoop;
    AuxMusicTrack().Loop = canLoop;
    LoadAndPlay(music, timeToFade).Forget();
}

Task<> AudioManager::LoadAndPlay(Music music, float timeToFade)
{
    // If a second piece is asked for while the first loads, the number goes from 1 to 2; the first
    // then finds that its 1 is no longer the latest and ends without playing.
    const unsigned request = ++LatestRequest;
    Ref<AudioClip> clip;
    try {
        clip = co_await Assets::Current().LoadLater(Musics.at(music)).Task();
    } catch (const Error& error) {
        // Only a note here: the clip stays empty, and the error is logged below if the request
        // still counts.
        Log::I(this, error.what());
    }
    // The manager itself may have been destroyed during the wait, too.
    if (request != LatestRequest || !IsAlive())
        co_return;
    if (clip)
        co_await BaseAudioManager::PlayMusic(clip, timeToFade);
    else
        Log::E(this, InvalidOperationError(fmt::format("Music '{}' not found.", NameOf(music))));
}

Task<> AudioManager::Stop()
{
    // Counts as a request, so a piece still loading can't start after the music was stopped.
    LatestRequest++;
    return StopMusic();
}

void AudioManager::SetSoundFxVolume(float volume)
{
    UpdateSoundState(volume > 0);
    SetMixerVolume("SoundFXVolume", volume);
}

void AudioManager::SetMusicVolume(float volume)
{
    UpdateMusicState(volume > 0);
    SetMixerVolume("MusicVolume", volume);
}

void AudioManager::SetMixerVolume(std::string_view parameter, float volume) const
{
    // Volume 1 gives 0 dB and 0.5 about -6 dB. 0 is raised to the lowest volume first, because its
    // logarithm would be minus infinity.
    const float decibels = 20 * std::log10(std::clamp(volume, LowestVolume, 1.f));
    if (!Engine::Get<Audio>().Mixer().SetFloat(parameter, decibels))
        Log::E(this, InvalidOperationError(fmt::format("'{}' parameter not found.", parameter)));
}

} // namespace Kwex::Valdor
