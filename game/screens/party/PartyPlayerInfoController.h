#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class PartySlot;
class ProfileIconController;
class TextController;

/// A member's card, on the party screen or below a pedestal at home. It remembers what it shows, and animates what changes.
class PartyPlayerInfoController final : public Component {
public:
    static void Describe(TypeBuilder<PartyPlayerInfoController>& type);

    void Init(bool showingInHome);
    /// Without a slot it closes.
    void UpdateSlot(const Ref<PartySlot>& slot, const Ref<PartySlot>& localPlayer);

    Event<> OnPlayIntro;
    Event<> OnPlayOutro;

private:
    void Close();
    void ShowButtons(const PartySlot& slot, const PartySlot& localPlayer);
    void FlipReadyTag(bool isReady);
    void OpenProfile() const;
    Task<> AddFriend();

    ObjectRef<TextController> PlayerNameText;
    ObjectRef<TextController> PowerText;
    ObjectRef<TextController> LevelText;
    ObjectRef<ButtonController> ViewProfileTextButton;
    ObjectRef<DsLayoutChanger> LayoutPlayerStatus;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<KinomatorBase> KinomatorLeaderBadge;
    ObjectRef<KinomatorBase> KinomatorReadyTag;
    ObjectRef<DsLayoutChanger> LayoutChangerReadyTag;
    // Home's cards have none of these.
    ObjectRef<ProfileIconController> ProfileIcon;
    ObjectRef<ButtonController> RemoveFromPartyButton;
    ObjectRef<ButtonController> AddFriendButton;

    Ref<PartySlot> Shown;
    Tween Flip;
    bool IsOpen = false;
    bool ShowingInHome = false;
};

} // namespace Kwex::Valdor
