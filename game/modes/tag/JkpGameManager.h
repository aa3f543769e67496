#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/session/modes/JkpComponents.h"

#include <map>

namespace Kwex::Valdor {

class CageAreaController;
class EndgameCountdownManager;
class IServerOutputSystem;
class PawnController;
class PawnManager;

/// Knows who holds which symbol, reports the catches of this client's pawns, and shows what the server makes of them: the cage,
/// the markers and the hints.
class JkpGameManager final : public Component {
public:
    static void Describe(TypeBuilder<JkpGameManager>& type);

    void Init(Ref<IServerOutputSystem> outputSystem, Valdor::PawnManager& pawnManager);

    /// Absent for a draw, as with one who holds no symbol.
    ObjectRef<PawnController> GetLoserPlayer(PawnController& player, PawnController& otherPlayer) const;

    /// `Symbols` must be those of the new step.
    void UpdateTurnStep(const Ecs::JkpTurn& turn);

    void OnPlayerCollided(PawnController& player, PawnController& otherPlayer);
    void PlayTaggedAnimation(PawnController& pawn);

    /// By its place, and so before the cage has felt it.
    bool CheckInCage(const PawnController& pawn) const;

    /// The countdown is only for who sits in the cage.
    void VerifyEndGameCountdown(EndgameCountdownManager& countdown, const PawnController& localPawn) const;

    Event<> OnTurnUpdate; ///< after each change of step
    Event<Vector3> OnLocalPlayerTagged;

    std::map<int, SymbolType> Symbols; ///< by the player's index
    JkpTurnStep CurrentStep{};         ///< neither, until play begins
    ObjectRef<Valdor::CageAreaController> CageAreaController;

private:
    void BeginTag();
    void BeginShuffle();
    void TagPlayer(const PawnController& winner, const PawnController& loser) const;
    void MoveToEliminationArea(PawnController& pawn) const;
    void OnPlayerEnteredCageArea(PawnController& pawn);
    void OnPlayerExitedCageArea(PawnController& pawn);
    void UpdateMarker(PawnController& pawn) const;
    void UpdateJokenpoIcon(PawnController& pawn) const;

    Ref<IServerOutputSystem> OutputSystem;
    ObjectRef<Valdor::PawnManager> PawnManager;
};

} // namespace Kwex::Valdor
