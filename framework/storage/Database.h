#pragma once
#include "framework/files/StorageLock.h"
#include "framework/json/PluxoConverter.h"
#include "framework/storage/CollectionFile.h"
#include "framework/storage/IRoot.h"

#include <map>
#include <memory>

namespace Kwex::Tamber {

class Database;

/// Brings stored data up to its version. Migrations are numbered 2, 3, 4, ... without gaps, and each runs once.
class IDatabaseMigration {
public:
    virtual ~IDatabaseMigration() = default;
    virtual int Version() const = 0;
    virtual void Migrate(Database& database) = 0;
};

/// The one record of the store about itself.
class DatabaseVersion final : public Shared, public IRoot {
public:
    static void Describe(TypeBuilder<DatabaseVersion>& type);

    Guid GetId() const override { return Id; }
    int Version() const { return Number; }
    void UpdateVersion(int version);

private:
    Guid Id;
    int Number = 1;
};

/// By the collection's name.
using DatabaseChanges = std::map<std::string, CollectionChange>;

/// The document store: a folder with a file for each root class. Services go through a session instead; migrations use this.
/// Once its types are registered any thread may use it, but only one process.
class Database final : public Shared {
public:
    /// Makes the folder, and runs the migrations that the stored version has not seen. A fresh store runs none.
    Database(const std::filesystem::path& rootPath, std::vector<Ref<IDatabaseMigration>> migrations, Obfuscation ofuscar,
        Ref<StorageLock> lock = MakeRef<StorageLock>());

    const std::filesystem::path& RootPath() const { return Root; }
    void RegisterType(const Type& type) { Converter.RegisterType(type); }
    RecordRules Rules() const { return Converter.Rules(); }

    /// The name of a root class's file; throws for a class that is no root.
    std::string CollectionName(const Type& type) const;

    /// The same for any full name, such as that of a class that no longer exists.
    std::string CollectionName(std::string_view name) const;

    /// Gives each document's JSON to `visit`, in the file's order, until that answers false. What is still to be written later
    /// is seen as if it had been, without waiting for the disk.
    void Scan(const std::string& collection, const std::function<bool(std::string_view json)>& visit);

    /// One collection after the other; where one fails, those before it stay written.
    void UpdateInsertAndRemoveDocuments(const DatabaseChanges& changes);

    /// Returns at once, and a worker writes. Reads see the change from now on, and other writes wait for it, so the order
    /// holds. Of several states of one document that are waiting, only the last is written. A failure goes to the log.
    void WriteLater(const DatabaseChanges& changes);

    /// Returns when nothing is waiting any more.
    void Flush();

    /// Deletes every collection, after the writes under way.
    void ClearData();

    /// From now on writes succeed without writing.
    void DropWrites() { DropsWrites = true; }

private:
    struct Backlog {
        DatabaseChanges Changes;
        unsigned Erasures = 0; // the lock's count when they were asked for: void once that has moved on
    };

    CollectionFile& FileOf(const std::string& collection);
    CollectionChange UnwrittenIn(const std::string& collection);
    void Write(const DatabaseChanges& changes, unsigned erasures);
    void Migrate(std::vector<Ref<IDatabaseMigration>> migrations);
    void StoreVersion(int number);

    const std::filesystem::path Root;
    const Obfuscation Ofuscar;
    const Ref<StorageLock> Lock;
    PluxoConverter Converter{PluxoSettings::DomainSettings};
    std::mutex FilesMutex;
    std::map<std::string, std::unique_ptr<CollectionFile>> Files;
    std::atomic<int> UnstoredVersion = 0;

    std::mutex FlushMutex; // held while what was waiting is written
    std::mutex WaitingMutex;
    Backlog Waiting;
    Backlog BeingWritten; // changed under both mutexes
    std::atomic<bool> DropsWrites = false;
};

} // namespace Kwex::Tamber
