#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class PartySlot;
class ProfileIconController;

/// One avatar in home's party bar.
class BarSlotController final : public Component {
public:
    static void Describe(TypeBuilder<BarSlotController>& type);

    void Init();
    /// Without a slot it leaves.
    void UpdateSlot(const Ref<PartySlot>& slot);
    void SetInteractive(bool enable);

private:
    void Leave();
    void OpenProfile() const;

    ObjectRef<ProfileIconController> ProfileIcon;
    ObjectRef<ButtonController> ProfileButton;
    ObjectRef<KinomatorBase> SlotKinomator;
    ObjectRef<KinomatorBase> LeaderStateKinomator;
    ObjectRef<KinomatorBase> ReadyStateKinomator;
    ObjectRef<DsLayoutChanger> LayoutChangerReadyTag;

    Ref<PartySlot> Shown;
};

} // namespace Kwex::Valdor
