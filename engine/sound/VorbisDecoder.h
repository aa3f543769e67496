#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

struct OggVorbis_File;

namespace Orbis {

/// Unpacks Ogg Vorbis bytes, which must outlive it. Whatever is wrong with them is thrown as a DataError with the name.
class VorbisDecoder {
public:
    VorbisDecoder(std::string name, std::string_view bytes);
    VorbisDecoder(const VorbisDecoder&) = delete;
    ~VorbisDecoder();

    /// Finds damage anywhere in the bytes by their checksums, for a fraction of what decoding costs.
    static void CheckPages(std::string_view name, std::string_view bytes);

    int Channels() const;
    int SampleRate() const;
    std::int64_t Frames() const;

    void Seek(std::int64_t frame);

    /// Fills all of the interleaved samples; don't ask beyond the end.
    void Read(std::span<std::int16_t> samples);

private:
    struct Closer {
        void operator()(OggVorbis_File* file) const;
    };

    static std::size_t ReadBytes(void* to, std::size_t size, std::size_t count, void* self);
    static int SeekBytes(void* self, std::int64_t offset, int origin);
    static long TellBytes(void* self);

    std::string Name;
    std::string_view Bytes;
    std::size_t Place = 0;
    std::unique_ptr<OggVorbis_File, Closer> File;
};

} // namespace Orbis
