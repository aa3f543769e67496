#pragma once
#include "framework/storage/Database.h"

namespace Kwex::Tamber {

/// A class says `static constexpr bool IsIrreplaceable = true` if an unreadable record of it must stay an error.
template <class T>
constexpr bool IsReplaceable = !requires { T::IsIrreplaceable; };

/// A query over the documents of a root class. Each run reads the file anew, and gives new objects.
template <class T>
struct Cursor {
    /// Empty accepts all.
    using Predicate = std::function<bool(const T&)>;

    std::vector<Ref<T>> ToList() const
    {
        std::vector<Ref<T>> found;
        int skipped = 0;
        if (Limit != 0)
            ForEach([&](Ref<T> record) {
                if (skipped++ >= Skip)
                    found.push_back(std::move(record));
                return std::ssize(found) != Limit;
            });
        return found;
    }

    Ref<T> FirstOrDefault() const
    {
        const std::vector<Ref<T>> found = Cursor{Store, Query, Skip, 1}.ToList();
        return found.empty() ? nullptr : found.front();
    }

    /// Of all that match, whatever Skip and Limit say.
    int Count() const
    {
        int count = 0;
        ForEach([&](const Ref<T>&) { return ++count > 0; });
        return count;
    }

    Database& Store;
    Predicate Query;
    int Skip = -1;  // none
    int Limit = -1; // none

private:
    static Ref<T> Read(std::string_view json, const RecordRules& rules)
    {
        try {
            return ReadRecord<Ref<T>>(json, rules);
        } catch (const Error& error) {
            throw UnreadableRecordError(error.what(), IsReplaceable<T>);
        }
    }

    void ForEach(const auto& visit) const
    {
        const RecordRules rules = Store.Rules();
        Store.Scan(Store.CollectionName(TypeOf<T>()), [&](std::string_view json) {
            Ref<T> record = Read(json, rules);
            return (Query && !Query(*record)) || visit(std::move(record));
        });
    }
};

} // namespace Kwex::Tamber
