#pragma once
#include "engine/objects/SceneObject.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/home/nags/MatchModeMessageController.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/services/account/IAccountService.h"

namespace Orbis {
class CanvasGroup;
}

namespace Kwex::Valdor {

class ButtonController;

/// Opens the mode picker for a leader who has unlocked it, and tells everyone else why not. Hidden until the first match.
class MatchModeButtonController final : public BasePartyUpdatableController, public IPlayerUpdateListener {
public:
    using BasePartyUpdatableController::Init;

    static void Describe(TypeBuilder<MatchModeButtonController>& type);

    void Init(MatchModeMessageController& messageController);
    void EnableComponents(bool enable) override;
    void UpdateInternalData(const PartyUpdate& partyUpdate) override;

    /// The server has changed its list of modes.
    void MatchModesUpdated();

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void RefreshLock(const PartyUpdate& partyUpdate);
    void SetShowing(bool isShowing);
    void RefreshNewTag();
    void OpenPicker() const;
    void ExplainLock() const;

    ObjectRef<ButtonController> ChangeMatchModeButton;
    ObjectRef<ButtonController> DisableChangeMatchModeButton;
    ObjectRef<SceneObject> LockIcon;
    ObjectRef<SceneObject> NewMatchModeTag;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;
    ObjectRef<MatchModeMessageController> MessageController;
};

} // namespace Kwex::Valdor
