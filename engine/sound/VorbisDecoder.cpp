/*
 * Lets vorbisfile read from memory as if from a file: the library calls ReadBytes, SeekBytes and
 * TellBytes, which move Place through Bytes. The constructor opens the sound and refuses what the
 * engine can't play, so the other methods can rely on one stream of one or two channels with at
 * least one frame. CheckPages works without a decoder and only walks the Ogg pages. Failures
 * reported by the library end in Refuse, which throws.
 */
#include "engine/sound/VorbisDecoder.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>
#include <cstring>

namespace Orbis {

namespace {

constexpr int HighestSampleRate = 192000;

[[noreturn]] void Refuse(std::string_view name, std::string_view reason)
{
    throw DataError(fmt::format("{}: {}", name, reason));
}

} // namespace

VorbisDecoder::VorbisDecoder(std::string name, std::string_view bytes)
    : Name(std::move(name)), Bytes(bytes), File(new OggVorbis_File{})
{
    // The library keeps this pointer for its callbacks, so the decoder must stay where it is. The
    // missing close callback leaves the bytes to their owner.
    if (ov_open_callbacks(this, File.get(), nullptr, 0, {ReadBytes, SeekBytes, nullptr, TellBytes}) != 0)
        Refuse(Name, "not an Ogg Vorbis sound");
    if (ov_streams(File.get()) != 1)
        Refuse(Name, "holds more than one sound");
    if (Channels() > 2)
        Refuse(Name, "has more than two channels");
    if (SampleRate() > HighestSampleRate)
        Refuse(Name, "the sample rate is too high");
    if (Frames() <= 0)
        Refuse(Name, "holds no samples");
}

VorbisDecoder::~VorbisDecoder() = default;

void VorbisDecoder::Closer::operator()(OggVorbis_File* file) const
{
    // Also runs when the constructor throws; a file that failed to open is then zeroed, which
    // ov_clear accepts.
    ov_clear(file);
    delete file;
}

void VorbisDecoder::CheckPages(std::string_view name, std::string_view bytes)
{
    // Asked first, or bytes of another kind would be reported as damaged or cut off.
    if (!bytes.starts_with("OggS"))
        Refuse(name, "not an Ogg Vorbis sound");

    ogg_sync_state pages;
    ogg_sync_init(&pages);
    // Frees the copied bytes also when Refuse throws.
    const std::unique_ptr<ogg_sync_state, decltype(&ogg_sync_clear)> release(&pages, ogg_sync_clear);
    char* const buffer = ogg_sync_buffer(&pages, static_cast<long>(bytes.size()));
    if (!buffer)
        Refuse(name, "the sound is too big");
    std::ranges::copy(bytes, buffer);
    ogg_sync_wrote(&pages, static_cast<long>(bytes.size()));

    ogg_page page;
    do {
        // 1 is a whole page with the right checksum, 0 means that the bytes ran out before one,
        // and a negative number that some had to be skipped.
        const int outcome = ogg_sync_pageout(&pages, &page);
        if (outcome != 1)
            Refuse(name, outcome == 0 ? "the sound is cut off" : "the sound is damaged");
    } while (!ogg_page_eos(&page));
}

int VorbisDecoder::Channels() const
{
    return ov_info(File.get(), 0)->channels;
}

int VorbisDecoder::SampleRate() const
{
    // At least 1, because lengths are divided by it. A rate of 5000000 becomes 192001, which fits
    // an int and is still refused by the constructor.
    return static_cast<int>(std::clamp<long>(ov_info(File.get(), 0)->rate, 1, HighestSampleRate + 1));
}

std::int64_t VorbisDecoder::Frames() const
{
    return ov_pcm_total(File.get(), 0);
}

void VorbisDecoder::Seek(std::int64_t frame)
{
    if (ov_pcm_seek(File.get(), frame) != 0)
        Refuse(Name, "the sound is damaged");
}

void VorbisDecoder::Read(std::span<std::int16_t> samples)
{
    constexpr bool isBigEndian = std::endian::native == std::endian::big;
    while (!samples.empty()) {
        // One call gives no more than a decoded packet, so the loop goes on until the samples are
        // full. If 4096 bytes come back, the span moves on by 2048 samples.
        const long bytes = ov_read(File.get(), reinterpret_cast<char*>(samples.data()), static_cast<int>(samples.size_bytes()),
            isBigEndian, sizeof(std::int16_t), true, nullptr);
        // 0 is the end of the sound, so reading beyond it throws as well.
        if (bytes <= 0)
            Refuse(Name, "the sound is damaged");
        samples = samples.subspan(static_cast<std::size_t>(bytes) / sizeof(std::int16_t));
    }
}

std::size_t VorbisDecoder::ReadBytes(void* to, std::size_t size, std::size_t count, void* self)
{
    auto& decoder = *static_cast<VorbisDecoder*>(self);
    // Copies less near the end and nothing at it, which the library takes as the end of the file.
    // Place must never exceed the size, or copy would throw.
    const std::size_t copied = decoder.Bytes.copy(static_cast<char*>(to), size * count, decoder.Place);
    decoder.Place += copied;
    return copied / size;
}

int VorbisDecoder::SeekBytes(void* self, std::int64_t offset, int origin)
{
    auto& decoder = *static_cast<VorbisDecoder*>(self);
    const std::size_t from = origin == SEEK_SET ? 0 : origin == SEEK_CUR ? decoder.Place : decoder.Bytes.size();
    const std::int64_t place = static_cast<std::int64_t>(from) + offset;
    // With 1000 bytes, -100 from the end leads to 900. The end itself is allowed, as the library
    // goes there to learn the length.
    if (place < 0 || place > std::ssize(decoder.Bytes))
        return -1;
    decoder.Place = static_cast<std::size_t>(place);
    return 0;
}

long VorbisDecoder::TellBytes(void* self)
{
    return static_cast<long>(static_cast<VorbisDecoder*>(self)->Place);
}

} // namespace Orbis
