#pragma once
#include "framework/storage/Database.h"

#include <typeindex>

namespace Kwex::Tamber {

/// What a session has read and what it will write. Each document is one object within it. For one thread at a time.
class UnitOfWork final : public Shared {
public:
    explicit UnitOfWork(Ref<Database> database) : Store(std::move(database)) {}

    Database& GetDatabase() const { return *Store; }

    /// `declared` describes the record, or one of its bases where its own class is registered.
    void Save(const Ref<IRoot>& record, const Type& declared);
    void Remove(const Ref<IRoot>& record, const Type& declared);

    /// The object that stands for this document in the session; null if it was removed in it.
    Ref<IRoot> AttachedOrAttach(const Ref<IRoot>& record);

    void Complete() { Store->UpdateInsertAndRemoveDocuments(Commit()); }
    void CompleteLater() { Store->WriteLater(Commit()); }
    void RequireOpen() const;

private:
    using Key = std::pair<std::type_index, Guid>;

    struct Marked {
        Ref<IRoot> Record;
        const Type* Class;
        bool IsRemoved;
    };

    static Key KeyOf(const IRoot& record) { return {typeid(record), record.GetId()}; }
    DatabaseChanges Commit();
    void Mark(const Ref<IRoot>& record, const Type& declared, bool isRemoved);

    Ref<Database> Store;
    std::map<Key, Ref<IRoot>> Attached;
    std::map<Key, bool> IsRemovedByKey;
    std::vector<Marked> InOrder; // so that new documents stand in the file as they were saved
    bool Committed = false;
};

} // namespace Kwex::Tamber
