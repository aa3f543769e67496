#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/match/players/BasePlayerManager.h"
#include "game/modes/flags/Ctf2Player.h"

namespace Kwex::Valdor {

class Ctf2CategoryManager;
class Ctf2TeamBaseManager;
class KineSpeedModifier;
class PawnController;
struct PlayerArrival;

/// On a pawn's sensor: tells of the pawns that it touches, for as long as it does.
class Ctf2PlayerCollider final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2PlayerCollider>& type);

    Event<PawnController&, PawnController&> OnPlayerCollision; ///< its own first, which is played here

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerStay(const Touch& touch) override;
};

/// Shows on the pawns what the server says of flags, dizziness and answers, and reports tackles.
class Ctf2PlayerManager : public BasePlayerManagerOf<Ctf2Player> {
public:
    static void Describe(TypeBuilder<Ctf2PlayerManager>& type);

    /// Null for a pawn that is no player's.
    Ctf2Player* FindPlayer(const PawnController& pawn) const;

    void BotScore(Ctf2Player& player);
    static void BotCancel(Ctf2Player& player);

    // What happens to the local player.
    Event<> OnPlayerDizzy;
    Event<> OnPlayerInvincible;

    Event<Ctf2Player&> OnCaptureConfirmed;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnCreated() override;
    void GameAddColliderComponent(PawnController& pawn) override;
    Ref<Ctf2Player> CreatePlayer(const PlayerArrival& arrival) override;
    void GameUpdatePlayer(Ctf2Player& player) override;

    void LocalCheckCaptureConfirmation(Ctf2Player& player);
    void CheckFlag(Ctf2Player& player);
    void HandFlagTo(Ctf2Player& player);
    void PlantFlagBeside(Ctf2Player& player);
    void ShowAnswerOnFlag(Ctf2Player& player);
    static void CheckAnswerState(Ctf2Player& player);
    void OnPlayerCollidedWithAnotherPlayer(PawnController& pawn, PawnController& other);

    Template PrefabCarriedFlag;
    Template PrefabPlacedFlag;
    ObjectRef<Ctf2TeamBaseManager> TeamBaseManager;
    ObjectRef<Ctf2CategoryManager> CategoryManager;
};

/// Also lets those splash who wade.
class CtfsPlayerManager final : public Ctf2PlayerManager {
public:
    static void Describe(TypeBuilder<CtfsPlayerManager>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;

    ObjectRef<KineSpeedModifier> Water;
};

} // namespace Kwex::Valdor
