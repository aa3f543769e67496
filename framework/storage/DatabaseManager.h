#pragma once
#include "framework/storage/Repository.h"

namespace Kwex::Tamber {

/// The services' door to the document store.
class IDatabaseManager {
public:
    virtual ~IDatabaseManager() = default;

    virtual Session CreateSession() = 0;

    /// A class that stands behind an interface in stored documents. At the start only.
    virtual void RegisterType(const Type& type) = 0;

    /// Every IPersistable among them that can be made.
    void RegisterPersistableTypes(const TypeRegistry& types);

    /// Deletes every collection.
    virtual void ClearData() = 0;

    /// The same, and until the next reset whatever is saved is dropped without an error.
    virtual void ClearDataAndDropWrites() = 0;

    /// Returns when all that was stored for later is on the disk.
    virtual void Flush() = 0;

    /// A whole session that reads the one record of a class. Null where there is none.
    template <class T>
    Ref<T> Load()
    {
        return SingleRepository<T>(CreateSession()).Get();
    }

    /// A whole session that saves one record.
    template <class T>
    void Store(const Ref<T>& record)
    {
        const Session session = CreateSession();
        session.Save(record);
        session.Complete();
    }

    /// The same without holding up the frame; see Session::CompleteLater.
    template <class T>
    void StoreLater(const Ref<T>& record)
    {
        const Session session = CreateSession();
        session.Save(record);
        session.CompleteLater();
    }
};

class DatabaseManager final : public Shared, public IDatabaseManager {
public:
    explicit DatabaseManager(Ref<Tamber::Database> database) : Database(std::move(database)) {}

    Session CreateSession() override { return Session(Database); }
    void RegisterType(const Type& type) override { Database->RegisterType(type); }
    void ClearData() override { Database->ClearData(); }
    void ClearDataAndDropWrites() override;
    void Flush() override { Database->Flush(); }

private:
    Ref<Tamber::Database> Database;
};

} // namespace Kwex::Tamber
