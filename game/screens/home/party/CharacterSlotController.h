#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class CharacterParty;
class PartyPlayerInfoController;
class PartySlot;
class WorldPin;

/// One pedestal at home: a member's fellow and card, or the button that invites one.
class CharacterSlotController final : public Component {
public:
    static void Describe(TypeBuilder<CharacterSlotController>& type);

    void Init();
    /// Without a slot it is empty.
    void UpdateSlot(const Ref<PartySlot>& slot, const Ref<PartySlot>& localPlayer);
    void TrySetPartyButtonInteractive(bool enable);

private:
    void SetEmpty(const PartySlot& localPlayer);
    Task<> ShowCharacter();

    ObjectRef<SceneObject> FilledSlotContainer;
    ObjectRef<SceneObject> EmptySlotContainer;
    ObjectRef<PartyPlayerInfoController> PlayerInfoController;
    ObjectRef<CharacterParty> Character;
    ObjectRef<ButtonController> ClickableArea;
    ObjectRef<ButtonController> InviteButton;
    ObjectRef<KinomatorBase> LeaderBadgeKinomator; // the local player's
    ObjectRef<WorldPin> Pin;

    Ref<PartySlot> Shown;
};

} // namespace Kwex::Valdor
