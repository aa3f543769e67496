#pragma once
#include "framework/storage/UnitOfWork.h"

namespace Kwex::Tamber {

template <class T>
class Repository;

/// Reads through repositories, marks records, and writes each touched collection once when it is completed; abandoned, it
/// writes nothing. Copies are the same session. Files are read and written inside the calls.
///
///     const Session session = DatabaseManager->CreateSession();
///     for (const auto& event : session.GetRepository<AnalyticsEvent>().ListAll())
///         session.Remove(event);
///     session.Complete();
class Session {
public:
    explicit Session(Ref<Database> database) : Work(MakeRef<UnitOfWork>(std::move(database))) {}

    template <class T>
    Repository<T> GetRepository() const
    {
        return Repository<T>(Work);
    }

    /// The record may be seen as any of its interfaces. It is written as it is at the time of Complete.
    template <class T>
    void Save(const Ref<T>& record) const
    {
        Work->Save(AsRoot(record), Declared<T>());
    }

    /// It need not have been read: its Id and class count.
    template <class T>
    void Remove(const Ref<T>& record) const
    {
        Work->Remove(AsRoot(record), Declared<T>());
    }

    /// After it, every use of the session throws.
    void Complete() const { Work->Complete(); }

    /// The same without waiting for the disk: the records are taken as they are now, and a worker writes them, in order with
    /// all other sessions. A failure is only logged, so not for what must be safe before the next step.
    void CompleteLater() const { Work->CompleteLater(); }

private:
    template <class T>
    static Ref<IRoot> AsRoot(const Ref<T>& record)
    {
        return Ref<IRoot>(&dynamic_cast<IRoot&>(*record), record.Whole());
    }

    template <class T>
    static const Type& Declared()
    {
        if constexpr (requires(TypeBuilder<T>& type) { T::Describe(type); })
            return TypeOf<T>();
        else
            return TypeOf<IRoot>();
    }

    Ref<UnitOfWork> Work;
};

} // namespace Kwex::Tamber
