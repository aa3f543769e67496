/*
 * Checks the bytes of a sound in full, reads its format, and then either keeps them packed or
 * decodes them at once, so a clip is complete when its constructor returns.
 */
#include "engine/sound/AudioClip.h"

#include "engine/assets/AssetFile.h"
#include "engine/base/TypeBuilder.h"
#include "engine/sound/VorbisDecoder.h"

namespace Orbis {

namespace {

constexpr double LongestDecodedSeconds = 6;

} // namespace

AudioClip::AudioClip(std::string name, std::string oggBytes) : Key(std::move(name))
{
    VorbisDecoder::CheckPages(Key, oggBytes);
    VorbisDecoder decoder(Key, oggBytes);
    ChannelCount = decoder.Channels();
    Rate = decoder.SampleRate();
    FrameCount = decoder.Frames();
    // At 44100 Hz, 6 seconds of stereo come to 529200 samples, or about 1 MB.
    if (Seconds() > LongestDecodedSeconds) {
        // The decoder looks into these bytes, so it must not be used after the move.
        Packed = std::move(oggBytes);
        return;
    }
    Samples.resize(static_cast<std::size_t>(FrameCount * ChannelCount));
    decoder.Read(Samples);
}

void AudioClip::Describe(TypeBuilder<AudioClip>& type)
{
    type.Name("Orbis.AudioClip");
    type.Loader([](const AssetFile& file) { return MakeRef<AudioClip>(file.Key(), file.Bytes()); }, true);
}

} // namespace Orbis
