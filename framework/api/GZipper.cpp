/*
 * Packs and unpacks gzip bodies in memory with zlib. Zip sizes its buffer up front and needs one
 * call; UnZip cannot know the size, so it grows the buffer as it goes and gives up past a limit.
 */
#include "framework/api/GZipper.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <memory>

#define ZLIB_CONST
#include <zlib.h>

namespace Kwex::Tamber::GZipper {

// Adding 16 to the window bits makes zlib use the gzip header and trailer in place of its own.
constexpr int GzipWindow = MAX_WBITS + 16;

using StreamEnd = std::unique_ptr<z_stream, int (*)(z_stream*)>;

static z_stream Reading(std::string_view input)
{
    return {.next_in = reinterpret_cast<const Bytef*>(input.data()), .avail_in = static_cast<uInt>(input.size())};
}

static void WriteOnInto(z_stream& stream, std::string& output)
{
    // Growing the string may move it, so the write position is worked out anew from total_out.
    stream.next_out = reinterpret_cast<Bytef*>(output.data()) + stream.total_out;
    stream.avail_out = static_cast<uInt>(output.size() - stream.total_out);
}

std::string Zip(std::string_view bytes)
{
    constexpr int UsualMemoryLevel = 8;
    z_stream stream = Reading(bytes);
    if (deflateInit2(&stream, Z_BEST_SPEED, Z_DEFLATED, GzipWindow, UsualMemoryLevel, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    const StreamEnd end(&stream, &deflateEnd);
    std::string output(deflateBound(&stream, bytes.size()), '\0');
    WriteOnInto(stream, output);
    deflate(&stream, Z_FINISH);
    output.resize(stream.total_out);
    return output;
}

std::string UnZip(std::string_view packed, std::size_t largest)
{
    z_stream stream = Reading(packed);
    if (inflateInit2(&stream, GzipWindow) != Z_OK)
        throw std::bad_alloc();
    const StreamEnd end(&stream, &inflateEnd);
    std::string output;
    for (int state = Z_OK; state != Z_STREAM_END;) {
        if (stream.avail_out == 0) {
            // For 100 packed bytes the buffer starts at 1,424 bytes, then doubles to 2,848. The
            // cap lies one byte above the limit, so that an output too long shows in total_out.
            output.resize(std::min(std::max(2 * output.size(), 4 * packed.size() + 1024), largest + 1));
            WriteOnInto(stream, output);
        }
        // Input that ends early brings no progress and so Z_BUF_ERROR, which leaves the loop by
        // the throw below.
        state = inflate(&stream, Z_NO_FLUSH);
        if (state != Z_OK && state != Z_STREAM_END)
            throw Orbis::FormatError("The body is not a whole gzip stream.");
        if (stream.total_out > largest)
            throw Orbis::FormatError(fmt::format("The body unpacks to more than {} bytes.", largest));
    }
    output.resize(stream.total_out);
    return output;
}

} // namespace Kwex::Tamber::GZipper
