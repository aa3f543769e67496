#pragma once
#include "framework/storage/Cursor.h"
#include "framework/storage/Session.h"

namespace Kwex::Tamber {

/// The stored documents of a root class, in the file's order, as one session sees them: reading one twice gives the same
/// object, and one that the session has removed is left out.
template <class T>
class Repository {
public:
    using Predicate = typename Cursor<T>::Predicate;

    explicit Repository(Ref<UnitOfWork> work) : Work(std::move(work)) {}

    Ref<T> FirstOrDefault(Predicate query = {}) const { return Attached(Cursor<T>{Work->GetDatabase(), query}.FirstOrDefault()); }
    std::vector<Ref<T>> ListAll() const { return Where({}); }

    /// -1 is no skip, or no limit.
    std::vector<Ref<T>> Where(Predicate query, int skip = -1, int limit = -1) const
    {
        Work->RequireOpen();
        std::vector<Ref<T>> records;
        for (const Ref<T>& read : Cursor<T>{Work->GetDatabase(), query, skip, limit}.ToList())
            if (Ref<T> record = Attached(read))
                records.push_back(std::move(record));
        return records;
    }

    /// As the file has them, whatever the session has marked.
    int Count(Predicate query = {}) const { return Cursor<T>{Work->GetDatabase(), query}.Count(); }

private:
    Ref<T> Attached(const Ref<T>& read) const
    {
        const Ref<IRoot> known = Work->AttachedOrAttach(read);
        return known == read ? read : known.template As<T>();
    }

    Ref<UnitOfWork> Work;
};

/// Base of a repository that has questions of its own.
template <class T>
class BaseRepository {
public:
    explicit BaseRepository(const Session& session) : Repository(session.GetRepository<T>()) {}

protected:
    Tamber::Repository<T> Repository;
};

/// The repository of a class that has one record, or none yet.
template <class T>
class SingleRepository : public BaseRepository<T> {
public:
    using BaseRepository<T>::BaseRepository;

    Ref<T> Get() const { return this->Repository.FirstOrDefault(); }
};

} // namespace Kwex::Tamber
