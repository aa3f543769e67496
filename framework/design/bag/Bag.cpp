/*
 * Files items in lists by id and answers look-ups by filtering those lists. The first Bag whose
 * OnCreated runs becomes the instance that others find. Look-ups for a single item build on List,
 * which leaves out destroyed ones, and Found turns an empty result into an error.
 */
#include "framework/design/bag/Bag.h"

#include "engine/base/Lists.h"
#include "engine/host/Engine.h"

namespace Kwex::Tamber {

namespace {

/// With the engine and not in a static, so that each run starts without a bag.
struct BagInstance final : System {
    ObjectRef<Bag> First;
};

// The pattern only supplies the id for the message.
BagItem& Found(const ObjectRef<BagItem>& item, const BagItem& pattern)
{
    if (!item)
        throw NotFoundError("The bag has no such item: " + pattern.Id);
    return *item;
}

} // namespace

void Bag::Describe(TypeBuilder<Bag>& type)
{
    type.Name("Kwex.Tamber.Kelto.Bag");
    type.Base<Component>();
}
LIST_TYPE(Bag);

Bag& Bag::Create()
{
    const auto object = MakeRef<SceneObject>("Kelto.Bag");
    object->SetParent(nullptr);
    return object->Add<Bag>();
}

ObjectRef<Bag> Bag::Instance()
{
    const BagInstance* const instance = Engine::Find<BagInstance>();
    return instance ? instance->First : nullptr;
}

void Bag::OnCreated()
{
    // A further Bag still works as an object, but doesn't replace the first as the instance.
    if (!Instance())
        Engine::Get<BagInstance>().First = this;
}

void Bag::Add(BagItem& item)
{
    // Filed under the id it has now, so the id must stay the same until Remove, which looks in
    // that list. Adding an item twice lists it twice; Remove drops both.
    Items[item.Id].emplace_back(item);
}

void Bag::Remove(const BagItem& item)
{
    // Sweeps out emptied references on the way. The list itself stays, even with nothing in it, so
    // its id still counts as registered.
    if (ItemList* const list = FindValue(Items, item.Id))
        std::erase_if(*list, [&](const ObjectRef<BagItem>& one) { return !one || one.Get() == &item; });
}

bool Bag::BagItemExists(const BagItem& bagItem) const
{
    // Asked first, because List throws for an id that was never registered.
    return Items.contains(bagItem.Id) && !List(bagItem).empty();
}

bool Bag::BagItemExists(const BagItem& bagItem, BagItem::Status status) const
{
    return bool(FirstOrDefault(bagItem, status));
}

/// What is destroyed only leaves at the frame's end.
Bag::ItemList Bag::List(const BagItem& bagItem) const
{
    return Where(LookUp(Items, bagItem.Id), [](const ObjectRef<BagItem>& item) { return bool(item); });
}

Bag::ItemList Bag::List(const BagItem& bagItem, BagItem::Status status) const
{
    return Where(List(bagItem), [&](const ObjectRef<BagItem>& item) { return item->CurrentStatus == status; });
}

BagItem& Bag::First(const BagItem& bagItem) const
{
    const ItemList items = List(bagItem);
    return Found(items.empty() ? nullptr : items.front(), bagItem);
}

BagItem& Bag::First(const BagItem& bagItem, BagItem::Status status) const
{
    return Found(FirstOrDefault(bagItem, status), bagItem);
}

BagItem& Bag::Single(const BagItem& bagItem) const
{
    // With none at all, First below throws NotFoundError instead.
    if (List(bagItem).size() > 1)
        throw InvalidOperationError("Bag contem mais do que 1 elemento com esse Id");
    return First(bagItem);
}

ObjectRef<BagItem> Bag::FirstOrDefault(const BagItem& bagItem, BagItem::Status status) const
{
    // An unknown id becomes an empty list here, so this look-up answers with nothing where List
    // would throw.
    const ItemList items = Items.contains(bagItem.Id) ? List(bagItem, status) : ItemList();
    return items.empty() ? nullptr : items.front();
}

} // namespace Kwex::Tamber
