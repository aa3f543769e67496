#pragma once

#include "engine/base/Type.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Orbis {

/// A sound from an Ogg Vorbis file, mono or stereo; an asset with a key such as "sound/music/home.ogg". A short one is decoded
/// once, a long one stays packed and is decoded while it plays. Never changes.
class AudioClip : public Shared {
public:
    static void Describe(TypeBuilder<AudioClip>& type);

    /// Throws DataError, which names the sound and the reason, if the bytes are broken or cut off. From any thread.
    AudioClip(std::string name, std::string oggBytes);

    const std::string& Name() const { return Key; }
    float Length() const { return static_cast<float>(Seconds()); }
    double Seconds() const { return static_cast<double>(FrameCount) / Rate; }
    int Channels() const { return ChannelCount; }
    int SampleRate() const { return Rate; }
    std::int64_t Frames() const { return FrameCount; }
    bool IsStreamed() const { return Samples.empty(); }

private:
    friend class ClipReader;

    std::string Key;
    std::string Packed;                // of a streamed clip
    std::vector<std::int16_t> Samples; // of any other, interleaved
    int ChannelCount = 0;
    int Rate = 0;
    std::int64_t FrameCount = 0;
};

} // namespace Orbis
