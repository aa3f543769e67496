#pragma once
#include "framework/design/bag/BagItem.h"
#include "framework/effects/flying/SpreadSetup.h"

namespace Kwex::Tamber {

enum class TargetItemType {
    Self,       ///< the generator's object
    Bag,        ///< those of an entry of the Bag
    SceneObject ///< `Item`
};
void Describe(TypeBuilder<TargetItemType>& type);

/// Which items of the Bag are meant.
struct BagItemSetup {
    static void Describe(TypeBuilder<BagItemSetup>& type);

    /// Nothing where the Bag has no item of the id. Throws InvalidOperationError where the first of a status is asked for
    /// and none has it.
    std::optional<std::vector<ObjectRef<Tamber::BagItem>>> Fetch() const;

    /// Only its id counts. On an inactive object it names the entry without joining it.
    ObjectRef<Tamber::BagItem> BagItem;
    bool FirstOnly = true;
    bool ByStatus = false;
    Tamber::BagItem::Status ItemStatus = Tamber::BagItem::Status::Active;
};

/// Where flying icons start, or where they go.
struct TargetItem {
    static void Describe(TypeBuilder<TargetItem>& type);

    TargetItemType ItemType = TargetItemType::Self;
    ObjectRef<SceneObject> Item;
    Tamber::BagItemSetup BagItemSetup;
    Tamber::SpreadSetup SpreadSetup;
};

} // namespace Kwex::Tamber
