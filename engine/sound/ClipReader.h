#pragma once

#include "engine/sound/AudioClip.h"
#include "engine/sound/VorbisDecoder.h"

#include <optional>

namespace Orbis {

/// Hands out the samples of a clip in order. A loop goes on within one read, which is why it has no seam.
class ClipReader {
public:
    ClipReader(Ref<AudioClip> clip, double fromSeconds);

    const AudioClip& Clip() const { return *Sound; }

    /// The part of the room that was filled: all of it, until a sound that doesn't loop ends.
    std::span<std::int16_t> Read(std::span<std::int16_t> room, bool loop);

private:
    void Seek(std::int64_t frame);

    Ref<AudioClip> Sound;
    std::optional<VorbisDecoder> Decoder; // of a streamed clip
    std::int64_t Frame = 0;
};

} // namespace Orbis
