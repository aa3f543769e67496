/*
 * Registers the records that say where flying icons start or go, and looks up the entries of the
 * Bag that such a record means. `Fetch` first checks that the entry exists, then filters by status
 * if asked, then narrows the result to its first item.
 */
#include "framework/effects/flying/TargetItem.h"

#include "engine/base/TypeBuilder.h"
#include "framework/design/bag/Bag.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<TargetItemType>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.itemType");
    type.Value<TargetItemType::Self>();
    type.Value<TargetItemType::Bag>();
    type.Value<TargetItemType::SceneObject>();
}

void BagItemSetup::Describe(TypeBuilder<BagItemSetup>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.BagItemSetup");
    type.Member("BagItem", &BagItemSetup::BagItem);
    type.Member("FirstOnly", &BagItemSetup::FirstOnly);
    type.Member("ByStatus", &BagItemSetup::ByStatus);
    type.Member("ItemStatus", &BagItemSetup::ItemStatus);
}

void TargetItem::Describe(TypeBuilder<TargetItem>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.TargetItem");
    type.Member("ItemType", &TargetItem::ItemType);
    type.Member("Item", &TargetItem::Item);
    type.Member("BagItemSetup", &TargetItem::BagItemSetup);
    type.Member("SpreadSetup", &TargetItem::SpreadSetup);
}

// Callers have to tell two empty results apart: nullopt means no Bag or no such entry, while an
// empty list means that no item passed the status filter, which can only come back with FirstOnly
// off.
std::optional<Bag::ItemList> BagItemSetup::Fetch() const
{
    const ObjectRef<Bag> bag = Bag::Instance();
    // BagItem is dereferenced here, so it must be set whenever a Bag exists.
    if (!bag || !bag->BagItemExists(*BagItem))
        return std::nullopt;
    Bag::ItemList items = ByStatus ? bag->List(*BagItem, ItemStatus) : bag->List(*BagItem);
    if (!FirstOnly)
        return items;
    // Guards `front()` below, which is undefined on an empty list.
    if (items.empty())
        throw InvalidOperationError("No item \"" + BagItem->Id + "\" of the bag has the wanted status.");
    return Bag::ItemList{items.front()};
}

} // namespace Kwex::Tamber
