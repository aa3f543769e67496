#pragma once
#include "engine/objects/ObjectRef.h"
#include "game/domain/match/Medal.h"
#include "game/pawns/movement/NetworkPawnKey.h"
#include "game/session/Words.h"

namespace Kwex::Valdor {

class NetworkPawnMovement;
class PawnController;

/// Who feeds a player's pawn.
enum class PlayerInput { Unknown, Local, Network, LocalBot };
void Describe(TypeBuilder<PlayerInput>& type);

/// A player as this client first sees them.
struct PlayerArrival {
    Ref<Realtime::Entity> Entity;   ///< null in a round without a server
    ObjectRef<PawnController> Pawn; ///< absent for one who only watches, and once destroyed
    std::uint32_t ServerId = 0;
    std::uint8_t Index = 0;
    bool IsLocal = false;
    bool Spectator = false;
    bool Qualified = false;
    bool Eliminated = false;
};

/// One participant of a round, with what has been shown of their fate. A mode derives its own, which takes over the constructor.
/// Write its members only through its methods; those that can happen once throw the second time.
class BasePlayer : public Shared, public PlayerArrival {
public:
    explicit BasePlayer(const PlayerArrival& arrival);

    /// Whether this client hosts it.
    bool IsBot() const;

    void SetInput(PlayerInput input);
    void Eliminate();
    void Qualify();
    void Spectate();
    void ShowSpectatorMode();
    void ShowEliminatedBanner();
    void ShowMedal(Valdor::MedalType medalType);

    /// Gives up its pawn.
    ObjectRef<PawnController> Destroy();

    void FinishQualifiedAnimation() { PlayingQualifiedAnimation = false; }
    void FinishEliminatedAnimation() { PlayingEliminatedAnimation = false; }
    void SetRecordInitialized() { RecordInitialized = true; }

    /// Tells the pawn where the server has it; whether it goes there is the pawn's affair.
    void UpdateNetworkPlayerPosition() const;
    NetworkPawnKey CreateRunnerKey() const;

    virtual std::string ToString() const;

    std::uint32_t EntityId = 0;
    ObjectRef<Valdor::NetworkPawnMovement> NetworkPawnMovement;
    PlayerInput Input = PlayerInput::Unknown;
    Valdor::MedalType MedalType = Valdor::MedalType::None;
    bool ShowingSpectatorMode = false;
    bool ShownEliminatedBanner = false;
    bool MedalShown = false;
    bool RecordInitialized = false;
    bool PlayingQualifiedAnimation = false;
    bool PlayingEliminatedAnimation = false;
    bool Destroyed = false;
};

} // namespace Kwex::Valdor
