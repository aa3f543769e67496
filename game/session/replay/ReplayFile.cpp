/*
 * Turns replay records into bytes and reads them back one at a time. ToBytes and Next must agree
 * on the header's fields and their order, because a file has neither an index nor marks between
 * records. The reader picks or opens a file, notes its size and counts down the bytes left, which
 * tells a proper end from a cut record.
 */
#include "game/session/replay/ReplayFile.h"

#include "realtime/protocol/FieldWriter.h"

#include <sys/stat.h>

#include <fcntl.h>

namespace Kwex::Valdor {

namespace {

// Eight bytes of delay, one of type and four of payload length.
constexpr std::size_t RecordHeaderSize = 13;

/// Where the file system doesn't keep that, the last change stands in.
std::pair<std::int64_t, std::uint32_t> CreationTimeOf(const std::filesystem::path& file)
{
    struct statx facts{};
    statx(AT_FDCWD, file.c_str(), 0, STATX_BTIME | STATX_MTIME, &facts);
    // The mask says which times the file system supplied. If statx fails, the zeroed facts give
    // time 0, and the file ranks as the oldest.
    const statx_timestamp time = facts.stx_mask & STATX_BTIME ? facts.stx_btime : facts.stx_mtime;
    return {time.tv_sec, time.tv_nsec};
}

} // namespace

std::string ReplayRecord::ToBytes() const
{
    std::array<std::uint8_t, RecordHeaderSize> header{};
    Realtime::FieldWriter writer(header);
    writer.WriteDouble(Delay.TotalMilliseconds());
    writer.WriteByte(static_cast<std::uint8_t>(Type));
    writer.WriteInt(static_cast<std::int32_t>(Payload.size()));
    return std::string(header.begin(), header.end()) + Payload;
}

ReplayReader ReplayReader::OfNewestIn(const std::filesystem::path& folder)
{
    std::vector<std::filesystem::path> files;
    std::error_code noFolder;
    // The error code turns a folder that can't be opened into an empty listing, so a missing
    // folder ends in the same error as an empty one.
    for (const std::filesystem::directory_entry& entry : std::filesystem::directory_iterator(folder, noFolder))
        if (entry.is_regular_file())
            files.push_back(entry.path());
    if (files.empty())
        throw InvalidOperationError("Nenhuma gravação encontrada.");
    return ReplayReader(*std::ranges::max_element(files, {}, CreationTimeOf));
}

ReplayReader::ReplayReader(const std::filesystem::path& file) : Stream(file, std::ios::binary)
{
    if (!Stream)
        throw FileError("The recording " + file.string() + " can't be opened.");
    // Taken once at opening: bytes added to the file later are not read.
    BytesLeft = static_cast<std::int64_t>(std::filesystem::file_size(file));
}

std::optional<ReplayRecord> ReplayReader::Next()
{
    // Only a remainder of exactly 0 is a proper end. With 1 to 12 bytes left, reading the header
    // throws.
    if (BytesLeft == 0)
        return std::nullopt;
    const std::string bytes = Read(RecordHeaderSize);
    Realtime::FieldReader header({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
    const double delay = header.ReadDouble();
    const auto type = static_cast<ReplayTipo>(header.ReadByte());
    // A delay that is negative, infinite or not a number becomes 0, so a damaged one can't stall
    // the playback.
    return ReplayRecord{TimeSpan::FromMilliseconds(std::isfinite(delay) && delay > 0 ? delay : 0), type, Read(header.ReadInt())};
}

std::string ReplayReader::Read(std::int64_t count)
{
    // Checked before the buffer is made: a negative count would turn into a huge size, and a false
    // length could claim gigabytes.
    const bool isThere = count >= 0 && count <= BytesLeft;
    std::string bytes(isThere ? static_cast<std::size_t>(count) : 0, '\0');
    if (!isThere || !Stream.read(bytes.data(), count))
        throw InvalidOperationError("read e count diferentes");
    BytesLeft -= count;
    return bytes;
}

} // namespace Kwex::Valdor
