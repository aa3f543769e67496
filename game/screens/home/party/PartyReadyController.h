#pragma once
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/widgets/ButtonController.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

/// Play, or Ready in a party, with its twin Cancel. A tap switches them at once; the next update has the last word.
/// It must come before the match-mode button in home's list, which notes a new mode as seen.
class PartyReadyController final : public BasePartyUpdatableController {
public:
    using Action = std::function<void()>;
    using BasePartyUpdatableController::Init;

    static constexpr int SecondsToWaitReceivePartyUpdate = 10;

    static void Describe(TypeBuilder<PartyReadyController>& type);

    void Init(Action onReady, Action onCancel);
    void EnableComponents(bool enable) override;
    void UpdateInternalData(const PartyUpdate& partyUpdate) override;

    void Ready();
    void Cancel();

private:
    void AwaitAnswer(ButtonController& tapped);
    Routine TimeOut();
    void UnlockButtons();

    ObjectRef<ButtonController> ReadyButton;
    ObjectRef<ButtonController> CancelButton;
    ObjectRef<DsLayoutChanger> BackgroundLayoutChanger;
    ObjectRef<DsLayoutChanger> PlayLabelLayoutChanger;
    Action OnReady;
    Action OnCancel;
    RoutineHandle Timeout;
};

} // namespace Kwex::Valdor
