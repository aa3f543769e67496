/*
 * Stores documents in one file for each collection below a root folder, and brings an older store
 * up to date when it is opened. Changes go to the files at once or wait in a backlog that a worker
 * flushes; a scan lays the backlog over the file, so it also sees what is not written yet. Changes
 * carry the lock's erasure count, and those whose count no longer matches are dropped. Reading and
 * writing share the lock's mutex, while clearing holds it alone.
 */
#include "framework/storage/Database.h"

#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/tasks/Scheduler.h"
#include "framework/storage/Cursor.h"
#include "framework/utilities/Hashes.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace fs = std::filesystem;

void DatabaseVersion::Describe(TypeBuilder<DatabaseVersion>& type)
{
    type.Name("Kwex.Tamber.DataMapper.DatabaseVersion");
    type.Base<IRoot>();
    type.Member("Id", &DatabaseVersion::Id);
    type.Member("Version", &DatabaseVersion::Number);
}
LIST_TYPE(DatabaseVersion);

void DatabaseVersion::UpdateVersion(int version)
{
    if (version < 1)
        throw ArgumentError("The store's version must be at least 1. (Parameter 'version')");
    Number = version;
}

Database::Database(
    const fs::path& rootPath, std::vector<Ref<IDatabaseMigration>> migrations, Obfuscation ofuscar, Ref<StorageLock> lock)
    : Root(rootPath), Ofuscar(ofuscar), Lock(std::move(lock))
{
    if (IsBlank(Root.native()))
        throw InvalidOperationError("RootPath invalido");
    {
        const std::unique_lock alone(Lock->Mutex);
        MakePrivateFolder(Root);
        Lock->KeptFolders.push_back(Root);
    }
    Migrate(std::move(migrations));
}

// Versions must run 2, 3, 4 without gap or twin. A store at 2 with these three skips the first and
// runs the others.
void Database::Migrate(std::vector<Ref<IDatabaseMigration>> migrations)
{
    std::ranges::sort(migrations, {}, [](const Ref<IDatabaseMigration>& migration) { return migration->Version(); });
    const int latest = migrations.empty() ? 1 : migrations.back()->Version();
    const Ref<DatabaseVersion> record = Cursor<DatabaseVersion>{*this}.FirstOrDefault();
    // A store without the record counts as new: it takes the latest number and no migration runs.
    if (!record)
        return Guard([&] { StoreVersion(latest); }); // on a full disk it follows with whatever is stored first
    int stored = record->Version();
    if (stored == latest)
        return;
    int expected = 1;
    for (const Ref<IDatabaseMigration>& migration : migrations) {
        if (migration->Version() != ++expected)
            throw InvalidOperationError(
                fmt::format("incorrect migration - current version:{} migration version:{} database version: {}", expected,
                    migration->Version(), stored));
        if (stored >= expected)
            continue;
        migration->Migrate(*this);
        // Stored after each step, so that a start after a failure resumes with the migration that
        // failed.
        StoreVersion(stored = expected);
    }
}

void Database::StoreVersion(int number)
{
    // Stays set until a Write has put it in the file, so a failed attempt is made again by the
    // next Write.
    UnstoredVersion = number;
    Write({}, Lock->Erasures);
}

std::string Database::CollectionName(const Type& type) const
{
    if (!type.Is(TypeOf<IRoot>()))
        throw InvalidOperationError(std::string(type.Name) + " nao herda de IRoot");
    // A class with such a base lives in the collection of the root it names, not in one of its
    // own.
    const auto* const shares = FindFirst(type.Bases, [](const TypeBase& base) { return base.Base->Name == RootAttributeName; });
    return CollectionName(shares ? shares->Base->Element().Name : type.Name);
}

std::string Database::CollectionName(std::string_view name) const
{
    return Ofuscar == Obfuscation::On ? Md5::ComputeHash(name) : std::string(name);
}

CollectionFile& Database::FileOf(const std::string& collection)
{
    // Guards the map only. The reference outlives the lock, as the file object stays put when the
    // map grows.
    const std::lock_guard lock(FilesMutex);
    std::unique_ptr<CollectionFile>& file = Files[collection];
    if (!file)
        file = std::make_unique<CollectionFile>(Root / collection, Ofuscar);
    return *file;
}

void Database::Scan(const std::string& collection, const std::function<bool(std::string_view json)>& visit)
{
    // Before the file is read: what a worker writes in between is then in both, rather than in neither.
    const CollectionChange unwritten = UnwrittenIn(collection);
    const std::shared_lock lock(Lock->Mutex);
    FileOf(collection).Scan(unwritten, visit);
}

CollectionChange Database::UnwrittenIn(const std::string& collection)
{
    const std::lock_guard lock(WaitingMutex);
    CollectionChange unwritten;
    // The older backlog comes first: a document written there and removed in Waiting must end up
    // removed.
    for (const Backlog* const backlog : {&BeingWritten, &Waiting})
        if (const CollectionChange* const change = FindValue(backlog->Changes, collection);
            change && backlog->Erasures == Lock->Erasures)
            unwritten.Append(*change);
    return unwritten;
}

void Database::UpdateInsertAndRemoveDocuments(const DatabaseChanges& changes)
{
    // Taken before the flush, so that an erasure in the meantime drops these changes too.
    const unsigned erasures = Lock->Erasures;
    Flush();
    Write(changes, erasures);
}

void Database::WriteLater(const DatabaseChanges& changes)
{
    if (DropsWrites)
        return;
    const std::lock_guard lock(WaitingMutex);
    if (const unsigned erasures = Lock->Erasures; Waiting.Erasures != erasures)
        Waiting = {.Erasures = erasures};
    // Only the first change starts a worker; later ones join the backlog that its flush will take.
    if (Waiting.Changes.empty())
        Scheduler::Current().Workers.Run([self = Ref(this)] { self->Flush(); });
    for (const auto& [collection, change] : changes)
        Waiting.Changes[collection].Append(change);
}

void Database::Flush()
{
    const std::lock_guard turn(FlushMutex);
    std::unique_lock lock(WaitingMutex);
    // New changes can gather in Waiting during the slow writes, while scans still find the old
    // ones in BeingWritten.
    std::swap(BeingWritten, Waiting);
    lock.unlock();
    for (const auto& change : BeingWritten.Changes) // they come from different callers: one's failure is not the others'
        Guard([&] { Write({change}, BeingWritten.Erasures); });
    lock.lock();
    // Only after the writes, or a scan could miss a change in both backlog and file.
    BeingWritten.Changes.clear();
}

void Database::Write(const DatabaseChanges& changes, unsigned erasures)
{
    const std::shared_lock lock(Lock->Mutex);
    if (DropsWrites || Lock->Erasures != erasures)
        return;
    if (const int version = UnstoredVersion) {
        DatabaseVersion record;
        record.UpdateVersion(version);
        FileOf(CollectionName(TypeOf<DatabaseVersion>())).Write({{record.GetId(), Converter.ToJsonString(record)}}, {});
        UnstoredVersion = 0;
    }
    for (const auto& [collection, change] : changes)
        FileOf(collection).Write(change.Written, change.Removed);
}

void Database::ClearData()
{
    // Must precede the lock: Write takes the same mutex shared and would wait forever.
    Flush();
    const std::unique_lock lock(Lock->Mutex);
    MakePrivateFolder(Root);
    // Listed in full first, as removing files during the iteration could affect what it yields.
    for (const fs::directory_entry& entry : std::vector(fs::directory_iterator(Root), {}))
        if (!entry.is_directory())
            fs::remove(entry);
    SyncFolder(Root);
}

} // namespace Kwex::Tamber
