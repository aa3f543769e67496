#include "framework/storage/CollectionFile.h"

#include "engine/base/Files.h"
#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "framework/logging/Log.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>
#include <sys/stat.h>

#include <fcntl.h>
#include <unordered_set>

namespace Kwex::Tamber {

namespace fs = std::filesystem;

namespace {

/// Added to every byte of a line. What players have stored can be read with no other.
constexpr char Shift = 0x2B;

std::string Shifted(std::string bytes, int shift)
{
    for (char& byte : bytes)
        byte = static_cast<char>(byte + shift);
    return bytes;
}

struct AnyObject {
    static void Describe(TypeBuilder<AnyObject>& type) { type.Name("Kwex.Tamber.DataMapper.AnyObject"); }
};

struct DocumentHead {
    static void Describe(TypeBuilder<DocumentHead>& type)
    {
        type.Name("Kwex.Tamber.DataMapper.DocumentHead");
        type.Member("Id", &DocumentHead::Id);
    }

    std::optional<Guid> Id;
};

bool IsJson(std::string_view text)
{
    try {
        ReadRecord<AnyObject>(text);
        return true;
    } catch (const FormatError&) {
        return false;
    }
}

Guid IdOf(std::string_view json)
{
    const std::optional<Guid> id = ReadRecord<DocumentHead>(json).Id;
    if (!id)
        throw InvalidOperationError(
            "KeyNotFoundException - mto provavelmente o objeto nao tem a property Id (ler innerException)");
    return *id;
}

std::vector<std::string_view> LinesOf(std::string_view content)
{
    std::vector<std::string_view> lines = Split(content, '\n');
    std::erase(lines, "");
    return lines;
}

void RefuseTwins(std::vector<Guid> ids)
{
    std::ranges::sort(ids);
    if (std::ranges::adjacent_find(ids) != ids.end())
        throw ArgumentError("Two documents of one write have the same Id.");
}

[[noreturn]] void Fail(const fs::path& file, const char* action)
{
    throw FileError(fmt::format("{} could not be {}: {}.", file.string(), action, std::generic_category().message(errno)));
}

} // namespace

void CollectionChange::Append(const CollectionChange& later)
{
    for (const Document& document : later.Written) {
        std::erase(Removed, document.Id);
        if (Document* const former = FindBy(Written, &Document::Id, document.Id))
            *former = document;
        else
            Written.push_back(document);
    }
    for (const Guid& id : later.Removed) {
        std::erase_if(Written, [&](const Document& document) { return document.Id == id; });
        if (!Contains(Removed, id))
            Removed.push_back(id);
    }
}

CollectionFile::CollectionFile(fs::path file, Obfuscation obfuscation)
    : FileName(std::move(file)), TempFileName(FileName.string() + "_tmp"), TempBkpFileName(FileName.string() + "_tmpbkp"),
      Ofuscar(obfuscation)
{
}

std::string CollectionFile::Serialize(std::string_view json) const
{
    return Ofuscar == Obfuscation::On ? ToBase64(Shifted(std::string(json), Shift)) : std::string(json);
}

/// False for a line to set aside.
bool CollectionFile::TryVisit(std::string_view line, const Visit& visit) const
{
    std::string json(line);
    if (Ofuscar == Obfuscation::On)
        json = Shifted(FromBase64(line).value_or(""), -Shift);
    return TryVisitDocument(json, visit);
}

/// Only a visit that fails has the text checked, so a sound document is parsed once.
bool CollectionFile::TryVisitDocument(std::string_view json, const Visit& visit) const
{
    if (!json.starts_with('{'))
        return false;
    try {
        visit(json);
        return true;
    } catch (const Error& error) {
        const auto* const unreadable = dynamic_cast<const UnreadableRecordError*>(&error);
        if (!IsJson(json))
            return false;
        if (!unreadable || !unreadable->IsReplaceable)
            throw;
        Log::I(this, fmt::format("A record begins anew, as the stored one can't be read: {}", error.what()));
        return false;
    }
}

void CollectionFile::Scan(const CollectionChange& unwritten, const std::function<bool(std::string_view json)>& visit)
{
    if (unwritten.Written.empty() && unwritten.Removed.empty())
        return ScanFile(visit);

    CollectionChange outcome;
    ScanFile([&](std::string_view json) {
        outcome.Written.push_back({IdOf(json), std::string(json)});
        return true;
    });
    outcome.Append(unwritten);
    for (const Document& document : outcome.Written) {
        bool goesOn = true;
        TryVisitDocument(document.Json, [&](std::string_view json) { goesOn = visit(json); }); // a later scan sets it aside
        if (!goesOn)
            return;
    }
}

/// Reads without the mutex, which a writer holds while it syncs. A file is replaced in one step, and a line that is caught
/// half appended doesn't decode: SetAside, which waits for the writer, no longer finds it.
void CollectionFile::ScanFile(const std::function<bool(std::string_view json)>& visit)
{
    const std::string content = ReadCurrent();
    std::vector<std::string_view> unreadable;
    bool goesOn = true;
    for (const std::string_view line : LinesOf(content))
        if (goesOn && !TryVisit(line, [&](std::string_view json) { goesOn = visit(json); }))
            unreadable.push_back(line);
    if (unreadable.empty())
        return;
    const std::lock_guard lock(Mutex);
    try {
        SetAside(unreadable);
    } catch (const FileError&) { // the sound documents have been read all the same
        Log::E(this, std::current_exception());
    }
}

void CollectionFile::Write(const std::vector<Document>& written, const std::vector<Guid>& removed)
{
    std::vector<Guid> writtenIds;
    for (const Document& document : written)
        writtenIds.push_back(document.Id);
    RefuseTwins(std::move(writtenIds));
    RefuseTwins(removed);

    const std::lock_guard lock(Mutex);
    Index();
    IndexedAt.reset(); // should the write fail, the lines here are ahead of the file
    const std::size_t countBefore = Lines.size();
    for (const Document& document : written) {
        if (Line* const known = FindFirst(Lines, [&](const Line& line) { return line.Id == document.Id; }))
            known->Text = Serialize(document.Json);
        else
            Lines.push_back({document.Id, Serialize(document.Json)});
    }
    if (written.size() == 1 && removed.empty() && countBefore > 0 && Lines.size() > countBefore && EndsWithLineFeed) {
        Append(Lines.back().Text);
    } else {
        const std::unordered_set<Guid> gone(removed.begin(), removed.end());
        std::erase_if(Lines, [&](const Line& line) { return gone.contains(line.Id); });
        std::string content;
        for (const Line& line : Lines)
            content.append(line.Text).push_back('\n');
        Replace(content);
    }
    EndsWithLineFeed = true;
    IndexedAt = ReadStamp();
}

/// Nothing only where there is no such file; one that can't be looked at is an error.
std::optional<CollectionFile::Stamp> CollectionFile::ReadStamp() const
{
    struct stat facts{};
    if (stat(FileName.c_str(), &facts) == 0)
        return Stamp{facts.st_ino, facts.st_size, facts.st_ctim.tv_sec * 1'000'000'000 + facts.st_ctim.tv_nsec};
    if (errno != ENOENT)
        Fail(FileName, "read");
    return std::nullopt;
}

std::string CollectionFile::ReadCurrent() const
{
    // The format allows a writer to delete the main file before it renames the new one: its backup is then all there is.
    if (!ReadStamp() && rename(TempBkpFileName.c_str(), FileName.c_str()) != 0 && errno != ENOENT)
        Fail(TempBkpFileName, "restored");
    return OpenFile(FileName, O_RDONLY | O_CREAT).ReadAll();
}

void CollectionFile::Index()
{
    if (IndexedAt && IndexedAt == ReadStamp())
        return;
    IndexedAt.reset();
    Lines.clear();
    const std::string content = ReadCurrent();
    std::vector<std::string_view> unreadable;
    for (const std::string_view line : LinesOf(content))
        if (!TryVisit(line, [&](std::string_view json) { Lines.push_back({IdOf(json), std::string(line)}); }))
            unreadable.push_back(line);
    if (!unreadable.empty())
        SetAside(unreadable);
    EndsWithLineFeed = content.ends_with('\n');
    std::error_code absent;
    fs::remove(TempBkpFileName, absent);
}

void CollectionFile::SetAside(const std::vector<std::string_view>& lines) const
{
    const std::string content = ReadCurrent(); // again, as a write may have come in between
    std::string kept;
    std::string moved;
    for (const std::string_view line : LinesOf(content))
        (Contains(lines, line) ? moved : kept).append(line).push_back('\n');
    if (moved.empty())
        return;
    const fs::path side = FileName.string() + "_unreadable";
    const OpenFile file(side, O_WRONLY | O_CREAT | O_APPEND);
    file.Write(moved);
    file.Sync();
    Replace(kept);
    Log::I(this, fmt::format("Lines that can't be read were moved to {}.", side.string()));
}

/// One new document costs the same however long the file is. A line that a crash cuts short doesn't decode and is set
/// aside, which leaves the state before the write; of several, some could stay, so those replace the file.
void CollectionFile::Append(const std::string& line) const
{
    const OpenFile file(FileName, O_WRONLY | O_APPEND);
    file.Write(line + '\n');
    file.Sync();
}

/// The rename swaps the files in one step, so the old state needs no backup.
void CollectionFile::Replace(std::string_view content) const
{
    const OpenFile file(TempFileName, O_WRONLY | O_CREAT | O_TRUNC);
    file.Write(content);
    file.Sync();
    if (rename(TempFileName.c_str(), FileName.c_str()) != 0)
        Fail(FileName, "replaced");
    SyncFolder(FileName.parent_path());
}

} // namespace Kwex::Tamber
