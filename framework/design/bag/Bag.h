#pragma once
#include "framework/design/bag/BagItem.h"

#include <map>

namespace Kwex::Tamber {

/// The registry of named targets on the screen; there is one for the whole run. A look-up takes an item as its pattern
/// and reads only its id, so a screen can name a target of another one.
class Bag final : public Component {
public:
    using ItemList = std::vector<ObjectRef<BagItem>>;

    static void Describe(TypeBuilder<Bag>& type);

    /// On a new object of the active scene.
    static Bag& Create();
    /// The first that was created, or absent.
    static ObjectRef<Bag> Instance();

    void Add(BagItem& item);
    void Remove(const BagItem& item);

    bool BagItemExists(const BagItem& bagItem) const;
    bool BagItemExists(const BagItem& bagItem, BagItem::Status status) const;

    /// In the order they came. These throw NotFoundError for an id that was never registered.
    ItemList List(const BagItem& bagItem) const;
    ItemList List(const BagItem& bagItem, BagItem::Status status) const;

    /// These throw NotFoundError where there is none.
    BagItem& First(const BagItem& bagItem) const;
    BagItem& First(const BagItem& bagItem, BagItem::Status status) const;
    /// Throws InvalidOperationError where there are several.
    BagItem& Single(const BagItem& bagItem) const;

    ObjectRef<BagItem> FirstOrDefault(const BagItem& bagItem, BagItem::Status status) const;

private:
    void OnCreated() override;

    std::map<std::string, ItemList, std::less<>> Items;
};

} // namespace Kwex::Tamber
