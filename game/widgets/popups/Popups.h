#pragma once
#include "engine/base/Guid.h"
#include "engine/base/Ref.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

class PublicProfile;

/// A small notice that closes by itself, over whatever screen is open. Give it to the PopupManager.
class BasePopup : public Shared {
public:
    explicit BasePopup(TextKey message) : Message(message) {}

    /// Asked when it is handed in, and again when its turn comes, which may be much later. With false it is dropped.
    virtual bool IsTimely() const { return true; }

    /// Fetches what it needs. With false it is dropped.
    virtual Task<bool> Init();

    // One of these tells how it ended, unless code has hidden it.
    virtual void OnClick() {}
    virtual void OnDismissClick() {}
    virtual void WaitAndHideCompleted() {}

    TextKey Message;
    bool InputBlock = false;    // the screen below takes no touches
    int InputBlockDuration = 0; // seconds until a touch beside the popup dismisses it
    int Duration = 3;           // seconds
};

class TextPopup final : public BasePopup {
public:
    using BasePopup::BasePopup;
};

/// Another player asks this one into their party. Left alone, it counts as refused. Only for a party at home: in a round it would
/// cover the controls.
class InvitePartyPopup final : public BasePopup {
public:
    InvitePartyPopup(Guid playerId, TextKey message, std::string partyCode);

    bool IsTimely() const override;
    Task<bool> Init() override;
    void OnClick() override;
    void OnDismissClick() override;
    void WaitAndHideCompleted() override { OnDismissClick(); }

    Guid PlayerId;
    Ref<PublicProfile> Player; // after Init
    std::string PartyCode;
};

} // namespace Kwex::Valdor
