/*
 * Gathers what a session marks and turns it into one set of changes for the store. Saving and
 * removing meet in Mark, reading goes through AttachedOrAttach, and both use keys of actual class
 * and Id. Commit closes the session.
 */
#include "framework/storage/UnitOfWork.h"

#include "engine/base/Checked.h"

namespace Kwex::Tamber {

void UnitOfWork::RequireOpen() const
{
    if (Committed)
        throw InvalidOperationError("sessão ja commitada");
}

void UnitOfWork::Save(const Ref<IRoot>& record, const Type& declared)
{
    Mark(record, declared, false);
}

void UnitOfWork::Remove(const Ref<IRoot>& record, const Type& declared)
{
    Mark(record, declared, true);
}

void UnitOfWork::Mark(const Ref<IRoot>& record, const Type& declared, bool isRemoved)
{
    RequireOpen();
    const IRoot& root = *record;
    const Key key = KeyOf(root);
    const Type& type = ActualType(typeid(root), declared, Store->Rules().Types);
    const auto [mark, isFirst] = IsRemovedByKey.emplace(key, isRemoved);
    if (mark->second != isRemoved)
        throw InvalidOperationError(isRemoved ? "IRoot marked to be saved" : "IRoot marked to be removed");
    // A repeated mark of the same kind changes nothing: the first keeps its place in the order.
    if (!isFirst)
        return;
    InOrder.push_back({record, &type, isRemoved});
    // Later reads of this document now give the marked object, not the one read before.
    if (Ref<IRoot>* const read = FindValue(Attached, key))
        *read = record;
}

Ref<IRoot> UnitOfWork::AttachedOrAttach(const Ref<IRoot>& record)
{
    RequireOpen();
    if (!record)
        return nullptr;
    const Key key = KeyOf(*record);
    if (const bool* const isRemoved = FindValue(IsRemovedByKey, key); isRemoved && *isRemoved)
        return nullptr;
    return Attached.emplace(key, record).first->second;
}

DatabaseChanges UnitOfWork::Commit()
{
    RequireOpen();
    // Set before the changes are built, so a session whose writing fails stays closed too.
    Committed = true;
    DatabaseChanges changes;
    for (const auto& [record, type, isRemoved] : InOrder) {
        CollectionChange& change = changes[Store->CollectionName(*type)];
        if (isRemoved) {
            change.Removed.push_back(record->GetId());
            continue;
        }
        Document& document = change.Written.emplace_back(Document{record->GetId()});
        // The cast finds the start of the whole object, since a virtual base such as IRoot may lie
        // elsewhere in it.
        WriteRecord(document.Json, *type, dynamic_cast<const void*>(record.Get()), Store->Rules());
    }
    return changes;
}

} // namespace Kwex::Tamber
