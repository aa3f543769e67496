#pragma once

#include "engine/sound/ClipReader.h"

#include <array>

namespace Orbis {

class SoundDevice;

/// One clip on its way to the device, through a ring of buffers that outlasts a frame of more than a second.
/// Falls silent when destroyed, which must happen before its device goes.
class SoundChannel {
public:
    SoundChannel(const SoundDevice& device, Ref<AudioClip> clip, double fromSeconds);
    SoundChannel(const SoundChannel&) = delete;
    ~SoundChannel();

    /// Once a frame. Starts the sound, and takes it up again if it ran dry.
    void Feed(float gain, float pitch, bool loop);

    /// The last sample has been heard.
    bool IsDrained() const { return FreeBuffers.size() == Buffers.size(); }

private:
    void TakeBackHeardBuffers();
    void QueueFreeBuffers(bool loop);

    const SoundDevice& Device;
    ClipReader Reader;
    unsigned Source = 0;
    std::array<unsigned, 16> Buffers{};
    std::vector<unsigned> FreeBuffers;
};

} // namespace Orbis
