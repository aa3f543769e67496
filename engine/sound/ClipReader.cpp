/*
 * Gives one way of reading for both kinds of clip: decoded samples are copied, packed ones go
 * through a decoder. Frame is the next frame to hand out, and it must move together with the
 * decoder's own place.
 */
#include "engine/sound/ClipReader.h"

#include <algorithm>

namespace Orbis {

ClipReader::ClipReader(Ref<AudioClip> clip, double fromSeconds) : Sound(std::move(clip))
{
    if (Sound->IsStreamed())
        Decoder.emplace(Sound->Name(), Sound->Packed);
    // At 44100 Hz, 2.5 seconds is frame 110250. A start beyond the end becomes the end, from where
    // a loop wraps and any other sound reads nothing.
    if (fromSeconds > 0)
        Seek(std::min(static_cast<std::int64_t>(fromSeconds * Sound->SampleRate()), Sound->Frames()));
}

std::span<std::int16_t> ClipReader::Read(std::span<std::int16_t> room, bool loop)
{
    const int channels = Sound->Channels();
    std::span<std::int16_t> rest = room;
    while (std::ssize(rest) >= channels && (loop || Frame < Sound->Frames())) {
        if (Frame == Sound->Frames())
            Seek(0);
        // A looping stereo clip of 1000 frames fills room for 4096 in five rounds: four of 1000
        // and one of 96. A clip has at least one frame, or this would never finish.
        const std::int64_t frames = std::min<std::int64_t>(std::ssize(rest) / channels, Sound->Frames() - Frame);
        const auto part = rest.first(static_cast<std::size_t>(frames * channels));
        if (Decoder)
            Decoder->Read(part);
        else
            std::copy_n(Sound->Samples.begin() + Frame * channels, part.size(), part.begin());
        Frame += frames;
        rest = rest.subspan(part.size());
    }
    return room.first(room.size() - rest.size());
}

void ClipReader::Seek(std::int64_t frame)
{
    Frame = frame;
    if (Decoder)
        Decoder->Seek(frame);
}

} // namespace Orbis
