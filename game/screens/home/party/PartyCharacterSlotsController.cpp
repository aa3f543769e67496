#include "game/Valdor.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/screens/home/party/CharacterSlotController.h"

namespace Kwex::Valdor {

/// Three of the party stand at home: the player in the middle, and on the left the leader, where that is another.
class PartyCharacterSlotsController final : public BasePartyUpdatableController {
public:
    static void Describe(TypeBuilder<PartyCharacterSlotsController>& type);

    void Init() override
    {
        for (const auto& slot : {LocalPlayerSlot, LeftSlot, RightSlot})
            slot->Init();
    }

    void EnableComponents(bool enable) override
    {
        for (const auto& slot : {LocalPlayerSlot, LeftSlot, RightSlot})
            slot->TrySetPartyButtonInteractive(enable);
    }

    void UpdateInternalData(const PartyUpdate& partyUpdate) override
    {
        const Ref<PartySlot>& local = partyUpdate.PlayerSlot;
        const auto firstOther = [&](const auto& fits) -> Ref<PartySlot> {
            for (const Ref<PartySlot>& slot : partyUpdate.Slots)
                if (slot != local && fits(slot))
                    return slot;
            return nullptr;
        };
        const Ref<PartySlot> left = firstOther([&](const auto& slot) { return local->Leader || slot->Leader; });
        const Ref<PartySlot> right = firstOther([&](const auto& slot) { return partyUpdate.Slots.size() > 2 && slot != left; });
        LocalPlayerSlot->UpdateSlot(local, local);
        LeftSlot->UpdateSlot(left, local);
        RightSlot->UpdateSlot(right, local);
    }

private:
    ObjectRef<CharacterSlotController> LocalPlayerSlot;
    ObjectRef<CharacterSlotController> LeftSlot;
    ObjectRef<CharacterSlotController> RightSlot;
};

void PartyCharacterSlotsController::Describe(TypeBuilder<PartyCharacterSlotsController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.PartyCharacterSlotsController");
    type.Base<BasePartyUpdatableController>();
    type.Required("LocalPlayerSlot", &PartyCharacterSlotsController::LocalPlayerSlot);
    type.Required("LeftSlot", &PartyCharacterSlotsController::LeftSlot);
    type.Required("RightSlot", &PartyCharacterSlotsController::RightSlot);
}
LIST_TYPE(PartyCharacterSlotsController);

} // namespace Kwex::Valdor
