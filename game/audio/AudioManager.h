#pragma once
#include "framework/audio/BaseAudioManager.h"
#include "game/audio/Sounds.h"

#include <map>

namespace Kwex::Valdor {

/// The game's music and effects by name, and the player's two volumes. What has no clip is an error in the log, not one for
/// the caller.
class AudioManager final : public BaseAudioManager {
public:
    static void Describe(TypeBuilder<AudioManager>& type);

    /// Absent where no application runs.
    static ObjectRef<AudioManager> Instance() { return Live; }

    /// Answers a tap or a key; None sounds like a button. Silent where no application runs.
    static void PlayFeedback(SoundEffect effect = SoundEffect::None);

    AudioManager& Init();

    void PlaySound(SoundEffect effect);

    /// The piece is loaded in the background, and not played if another was asked for meanwhile. None fades the music out.
    void PlayMusic(Music music, bool canLoop = true, float timeToFade = FadeSeconds);
    Task<> Stop();

    // From 0, which also switches them off, to 1.
    void SetSoundFxVolume(float volume);
    void SetMusicVolume(float volume);

    void Pause() { UpdateMusicState(false); }

    /// From the piece's start.
    void Resume() { UpdateMusicState(true); }

private:
    Task<> LoadAndPlay(Music music, float timeToFade);
    void SetMixerVolume(std::string_view parameter, float volume) const;

    inline static ObjectRef<AudioManager> Live;

    std::map<Music, AssetRef<AudioClip>> Musics;
    std::map<SoundEffect, AssetRef<AudioClip>> SoundEffects;
    unsigned LatestRequest = 0;
};

} // namespace Kwex::Valdor
