#pragma once
#include "game/modes/common/entities/BaseOrbisSyncController.h"
#include "game/session/modes/SupComponents.h"

namespace Kwex::Valdor {

class SupGameManager;
class TextController;

/// Turns what changes in the server's turn into events on the board, and shows a player's points.
class SupOrbisSyncController final : public BaseOrbisSyncController {
public:
    static void Describe(TypeBuilder<SupOrbisSyncController>& type);

    /// `debugLabel` shows developers the present step.
    void Init(Valdor::SupGameManager& gameManager, TextController& debugLabel);
    void Sync() override;

private:
    /// What has been shown of the present turn.
    struct Shown {
        int TurnNumber = -1;
        SupTurnStep Step = SupTurnStep::Unknown;
        bool LayoutInitialized = false;
        std::vector<SupCoinState> CoinStates;
        std::vector<SupDoorState> DoorStates;
        std::vector<SupPortalState> PortalStates;
        std::vector<SupCoinsVisibility> VisibilityState;
    };

    void SyncTurn(const Ecs::SupTurn& turn);
    void VerifyStep(const Ecs::SupTurn& turn);
    void VerifyLists(const Ecs::SupTurn& turn);

    ObjectRef<Valdor::SupGameManager> SupGameManager;
    ObjectRef<TextController> DebugLabel;
    Shown Current;
};

} // namespace Kwex::Valdor
