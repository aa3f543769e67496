#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "engine/sound/AudioSource.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Plays one of its clips at a pitch of chance, so that what is heard often never sounds quite the same.
class AudioPlayer : public Component {
public:
    static void Describe(TypeBuilder<AudioPlayer>& type);

    /// Does nothing while muted, or without a clip or a source.
    void Play();

    /// Only a loop can be stopped.
    void Stop();

    /// Mutes one that is meant for the local player's ears alone. Nothing unmutes it again.
    void NonLocalPlayerMute(bool isLocalPlayer) { Muted |= !isLocalPlayer && MuteIfNotLocalPlayer; }

    std::vector<AssetRef<AudioClip>> Clip;
    Vector2 PitchVariance{0.85f, 1.15f};
    bool AudioLoops = false;
    ObjectRef<AudioSource> Source;
    bool MuteIfNotLocalPlayer = false;
    bool AutoPlay = false;
    bool Muted = false;
    float FadeInTime = 0;
    float FadeOutTime = 0;

protected:
    void OnStarted() override;

private:
    Tween TweenFade;
    float VolumeBeforeFade = 1;
};

} // namespace Kwex::Valdor
