#pragma once

#include "engine/base/TimeSpan.h"
#include "engine/host/System.h"
#include "engine/sound/AudioMixer.h"
#include "engine/sound/AudioSource.h"

#include <algorithm>
#include <functional>
#include <future>
#include <memory>

namespace Orbis {

class SoundChannel;
class SoundDevice;

/// All that is playing. The engine's clock decides where each sound is and when it ends, and a device only makes it heard: so
/// the game behaves the same without one, and a device that comes, or comes back, joins in where the sounds are by then.
/// There is no device until the host asks for one.
class Audio final : public System {
public:
    /// Gives null while there is none to be had.
    using DeviceSource = std::function<std::future<std::unique_ptr<SoundDevice>>()>;

    /// More sounds than this go on unheard until there is room.
    static constexpr std::size_t MostHeard = 32;

    Audio();
    ~Audio() override;

    void UseDefaultDevice();
    /// While it is missing or lost, the source is asked again at growing intervals.
    void UseDevice(DeviceSource source);
    bool HasDevice() const { return Device != nullptr; }

    AudioMixer& Mixer() { return Groups; }

    void Run(FramePhase phase) override;
    void Stop() override;
    void Count(Census& census) override;

    /// Silences everything; the sounds go on. So does a paused engine.
    bool Mute = false;

private:
    friend class AudioListener;
    friend class AudioSource;

    struct Voice {
        ObjectRef<AudioSource> Source;
        Ref<AudioClip> Clip;
        bool IsOneShot;
        float Volume;
        std::uint64_t FirstFrame;
        double Position = 0; // seconds into the clip
        bool HasBegun = false;
        bool HasLooped = false; // its channel may then hold samples from beyond the end
        bool HasEnded = false;  // it only stays until its channel has played out
        std::unique_ptr<SoundChannel> Channel;

        bool Loops() const { return !IsOneShot && !HasEnded && Source->Loop; }
        bool IsClipOf(const AudioSource& source) const { return !IsOneShot && IsOf(source); }
        bool IsOf(const AudioSource& source) const { return Source && &*Source == &source; }
    };

    void Start(AudioSource& source, Ref<AudioClip> clip, bool isOneShot, float volume);
    void Silence(const AudioSource& source);
    bool IsPlaying(const AudioSource& source) const;
    float TimeOf(const AudioSource& source) const;

    void KeepDevice();
    void CloseDevice();
    void AdvanceVoices(double seconds);
    void Feed(Voice& voice);
    std::size_t CountHeard() const { return std::min(Voices.size(), MostHeard); }
    float GainOf(const Voice& voice) const;
    float GainAmongCopies(const Voice& voice) const;
    float NearnessOf(const AudioSource& source) const;

    AudioMixer Groups;
    std::vector<ObjectRef<SceneObject>> Listeners;
    DeviceSource OpenDevice;
    std::future<std::unique_ptr<SoundDevice>> Opening;
    TimeSpan NextTry;
    double SecondsBetweenTries = 0;
    std::unique_ptr<SoundDevice> Device;
    std::vector<Voice> Voices; // by priority, and the newest first among equals
};

} // namespace Orbis
