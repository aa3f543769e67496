#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class PlayerCardController;
class PlayerSummary;
class TooltipController;

/// A friend who can be invited into the party, once.
class PlayerCardPartyController final : public Component {
public:
    static void Describe(TypeBuilder<PlayerCardPartyController>& type);

    void Init(Ref<PlayerSummary> summary, bool online, TooltipController& tooltip);
    void ChangeStatus(bool online);
    /// Leaves with its outro.
    void Remove();
    /// Those online come first, and then by name.
    bool StandsBefore(const PlayerCardPartyController& other) const;

private:
    void OnClickInviteToParty();
    void OnClickTooltipButton();

    ObjectRef<PlayerCardController> CardController;
    ObjectRef<ButtonController> InviteToPartyButton;
    ObjectRef<ButtonController> TooltipButton;
    ObjectRef<DsLayoutChanger> ConnectionLayout;
    ObjectRef<KinomatorBase> Kinomator;

    ObjectRef<TooltipController> Tooltip;
    Ref<PlayerSummary> Summary;
    bool Online = false;
};

} // namespace Kwex::Valdor
