#pragma once
#include "engine/base/Errors.h"
#include "engine/base/Guid.h"
#include "framework/Tamber.h"

#include <filesystem>
#include <functional>
#include <mutex>
#include <vector>

namespace Kwex::Tamber {

/// With it, files are named by a hash and their lines scrambled. That keeps off a glance, and no more: what protects the
/// data is that only the user may enter the folder.
enum class Obfuscation : bool { Off, On };

struct Document {
    Guid Id;
    std::string Json;
};

/// A stored document that decodes, but that this build can make no record of: a newer one may have written it.
class UnreadableRecordError : public Error {
public:
    UnreadableRecordError(const std::string& cause, bool isReplaceable) : Error(cause), IsReplaceable(isReplaceable) {}

    bool IsReplaceable; // the program can go on without it
};

/// What one write does to one collection. Removing wins over writing.
struct CollectionChange {
    /// Becomes the change that has the effect of this one and then the later one.
    void Append(const CollectionChange& later);

    std::vector<Document> Written;
    std::vector<Guid> Removed;
};

/// The file of one collection: a line for each document. Any thread may use it, with the store's lock shared.
///
/// Whenever the process ends, the next start reads the state before a write or the one after it. A line that doesn't decode
/// moves to the file NAME_unreadable, and so does an unreadable record that is replaceable. All else that is wrong stays in
/// place and stays an error: taken for "no record", a stored login would be replaced by a new account.
class CollectionFile {
public:
    CollectionFile(std::filesystem::path file, Obfuscation obfuscation);

    /// Gives each document's JSON to `visit` until that answers false, as they will be after `unwritten`. It reads the file
    /// anew, and doesn't wait for a write that is under way.
    void Scan(const CollectionChange& unwritten, const std::function<bool(std::string_view json)>& visit);

    /// A document replaces the line with its Id, or else is appended.
    void Write(const std::vector<Document>& written, const std::vector<Guid>& removed);

private:
    struct Line {
        Guid Id;
        std::string Text;
    };

    struct Stamp {
        std::uint64_t Node = 0;
        std::int64_t Size = 0;
        std::int64_t Changed = 0;

        bool operator==(const Stamp&) const = default;
    };

    using Visit = std::function<void(std::string_view json)>;

    std::string Serialize(std::string_view json) const;
    bool TryVisit(std::string_view line, const Visit& visit) const;
    bool TryVisitDocument(std::string_view json, const Visit& visit) const;
    void ScanFile(const std::function<bool(std::string_view json)>& visit);
    std::string ReadCurrent() const;
    std::optional<Stamp> ReadStamp() const;

    // Under the mutex.
    void Index();
    void SetAside(const std::vector<std::string_view>& lines) const;
    void Append(const std::string& line) const;
    void Replace(std::string_view content) const;

    const std::filesystem::path FileName;
    const std::filesystem::path TempFileName;
    const std::filesystem::path TempBkpFileName;
    const Obfuscation Ofuscar;

    std::mutex Mutex;
    std::vector<Line> Lines; // so that a write need not decode them all again
    std::optional<Stamp> IndexedAt;
    bool EndsWithLineFeed = true;
};

} // namespace Kwex::Tamber
