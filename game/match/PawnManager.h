#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Event.h"
#include "game/match/SlotMap.h"
#include "game/pawns/PossessorMode.h"
#include "game/pawns/movement/DeathType.h"
#include "game/session/Words.h"

namespace Orbis {
class Collider;
}

namespace Kwex::Valdor {

class GameModeConfig;
class IInputListener;
class PawnController;
class PlayerCustom;
class Spawner;
class SpawnPoint;
struct PawnData;

/// Makes the pawns of a round, and knows those that are still in it by their server ids.
class PawnManager final : public Component {
public:
    using Pawns = SlotMap<std::uint32_t, ObjectRef<PawnController>>;

    static void Describe(TypeBuilder<PawnManager>& type);

    void Init(Ref<GameModeConfig> gameModeConfig);

    /// At the spawn point of the player's index. Each but the local player's begins as another client's.
    PawnController& CreateNewPawn(const Entity& entity);

    /// The only one of a round without a server, under the id 0.
    PawnController& CreateSinglePlayerLocalPawn(const std::string& playerName, const Ref<PlayerCustom>& playerCustom);

    static void SetupLocalPlayerCustomAndName(PawnController& pawn, const Ref<PlayerCustom>& playerCustom);
    void SetupLocalPlayerCamera(PawnController& pawn, const SpawnPoint& spawnPoint);

    /// From now on the controls feed this pawn's machine, and no other. Call it again once the pawn has a new one.
    void ConnectInput(PawnController& pawn);

    /// Only forgets it: the caller destroys the object, or leaves it lying.
    void DestroyPawn(const Entity& entity);

    const Pawns& GetPawns() const { return PawnControllers; }

    /// Those whose object is tagged "Player".
    std::vector<ObjectRef<PawnController>> GetLocalPlayers() const;
    ObjectRef<PawnController> GetPawnControllerByIndex(int index) const;

    /// Absent for one who only watches, or has been eliminated.
    ObjectRef<PawnController> GetLocalPawn() const;

    // Who is behind a collider. Nobody is behind a trigger, not even a pawn's own.
    static ObjectRef<PawnController> GetPawnController(const Collider& collider);
    static PossessorMode GetPossessorMode(const Collider& collider);

    /// Absent unless it is the local player's, or that of a bot which this client hosts.
    static ObjectRef<PawnController> GetPawnPlayedHere(const Collider& collider);

    void DebugAddTestPawn(PawnController& pawn);
    void DebugClearPawnControllers() { PawnControllers = {}; }

    Event<std::uint32_t> OnPawnRemoved; ///< with its server id
    Event<PawnController&> OnPawnCreated;
    Event<DeathType, Vector3> OnLocalPawnDied;

    ObjectRef<Valdor::Spawner> Spawner; ///< unless given, the one of the scene

private:
    PawnController& Spawn(const PawnData& player);
    void SetupLocalPawn(PawnController& pawn);
    void DisconnectInput();
    void Register(PawnController& pawn);

    Template PawnTemplate;
    Pawns PawnControllers;
    Ref<IInputListener> FedListener;
    Ref<Valdor::GameModeConfig> GameModeConfig;
};

} // namespace Kwex::Valdor
