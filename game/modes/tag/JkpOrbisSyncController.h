#pragma once
#include "game/modes/common/entities/BaseOrbisSyncController.h"
#include "game/session/modes/JkpComponents.h"

namespace Kwex::Valdor {

class JkpGameManager;
class TextController;

/// Turns what changes on one entity of the tag round into the game manager's calls: a player's catch, the round's step.
class JkpOrbisSyncController final : public BaseOrbisSyncController {
public:
    static void Describe(TypeBuilder<JkpOrbisSyncController>& type);

    /// `debugLabel` shows developers the present step.
    void Init(Valdor::JkpGameManager& gameManager, TextController& debugLabel);
    void Sync() override;

private:
    void GameAddColliderComponent(PawnController& pawn) override;
    void SyncCatch(Ecs::JkpTagged& tagged) const;
    void SyncTurn(const Ecs::JkpTurn& turn);
    void DeleteAllJkpTaggedComponentsOnShuffle() const;
    void UpdateAllSymbols() const;

    ObjectRef<Valdor::JkpGameManager> JkpGameManager;
    ObjectRef<TextController> DebugLabel;
    int CurrentTurnNumber = 0;
    JkpTurnStep CurrentTurnStep{};
};

} // namespace Kwex::Valdor
