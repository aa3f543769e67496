#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class PartyPlayerInfoController;
class PartySlot;

/// One of the party screen's places: a card, or the well that waits for one.
class PartyFrameSlotController final : public Component {
public:
    static void Describe(TypeBuilder<PartyFrameSlotController>& type);

    void Init();
    void UpdateSlot(const Ref<PartySlot>& slot, const Ref<PartySlot>& localPlayer);

private:
    ObjectRef<PartyPlayerInfoController> Card;
    ObjectRef<KinomatorBase> EmptySlot;
};

} // namespace Kwex::Valdor
