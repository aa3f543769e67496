/*
 * Streams one clip into an OpenAL source. Each Feed sets gain and pitch, collects the buffers that
 * were heard, refills them from the reader and starts the source if it isn't playing. A buffer is
 * either queued at the source or listed in FreeBuffers, and the channel counts as drained when all
 * are free. That is also so before the first Feed.
 */
#include "engine/sound/SoundChannel.h"

#include "engine/sound/SoundDevice.h"

#include <AL/al.h>
#include <AL/alext.h>

namespace Orbis {

namespace {

// In stereo at 44100 Hz a buffer lasts 4096 frames or 93 ms, and 16 of them about 1.5 seconds. The
// number is even, so a full buffer never splits a stereo frame.
constexpr std::size_t SamplesInBuffer = 8192;

int Query(ALuint source, ALenum what)
{
    ALint value = 0;
    alGetSourcei(source, what, &value);
    return value;
}

} // namespace

SoundChannel::SoundChannel(const SoundDevice& device, Ref<AudioClip> clip, double fromSeconds)
    : Device(device), Reader(std::move(clip), fromSeconds)
{
    Device.MakeCurrent();
    alGenSources(1, &Source);
    alSourcei(Source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE); // left stays left, at the loudness it was mixed for
    alGenBuffers(static_cast<ALsizei>(Buffers.size()), Buffers.data());
    FreeBuffers.assign(Buffers.begin(), Buffers.end());
}

SoundChannel::~SoundChannel()
{
    Device.MakeCurrent();
    // The source goes first, as OpenAL refuses to delete a buffer that is still queued.
    alDeleteSources(1, &Source);
    alDeleteBuffers(static_cast<ALsizei>(Buffers.size()), Buffers.data());
}

void SoundChannel::Feed(float gain, float pitch, bool loop)
{
    Device.MakeCurrent();
    alSourcef(Source, AL_GAIN, gain);
    alSourcef(Source, AL_PITCH, pitch);

    // Asked first: a source that stops after its buffers were taken back would play the heard ones again.
    const bool isPlaying = Query(Source, AL_SOURCE_STATE) == AL_PLAYING;
    TakeBackHeardBuffers();
    QueueFreeBuffers(loop);
    if (!isPlaying && !IsDrained())
        alSourcePlay(Source);
}

void SoundChannel::TakeBackHeardBuffers()
{
    // OpenAL writes the name of the buffer into the new last entry, so it is free again at once.
    for (int heard = Query(Source, AL_BUFFERS_PROCESSED); heard > 0; --heard)
        alSourceUnqueueBuffers(Source, 1, &FreeBuffers.emplace_back());
}

void SoundChannel::QueueFreeBuffers(bool loop)
{
    const AudioClip& clip = Reader.Clip();
    std::array<std::int16_t, SamplesInBuffer> room;
    while (!FreeBuffers.empty()) {
        const auto samples = Reader.Read(room, loop);
        // Only a sound that doesn't loop gets here, at its end. Its buffers then stay free, and
        // the channel is drained once the queued ones are back.
        if (samples.empty())
            return;
        alBufferData(FreeBuffers.back(), clip.Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
            static_cast<ALsizei>(samples.size_bytes()), clip.SampleRate());
        alSourceQueueBuffers(Source, 1, &FreeBuffers.back());
        FreeBuffers.pop_back();
    }
}

} // namespace Orbis
