/*
 * Declares the link between the bases of the scene, the players and the server's command output.
 * Init fills the fields that the other methods rely on, so it comes first.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

class Ctf2Player;
class Ctf2PlayerManager;
class Ctf2TeamBaseController;
class IOrbisSyncSystem;
class IServerOutputSystem;
class PawnController;
class SpawnPoint;
class Spawner;

/// Where each side starts, and where its carriers ask for their capture.
class Ctf2TeamBaseManager final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2TeamBaseManager>& type);

    void Init(const Ref<IOrbisSyncSystem>& syncSystem);

    /// Throws for a player of no team.
    Ctf2TeamBaseController& GetBaseForPlayer(const Ctf2Player& player) const;
    // Chosen by team, then by the player's Index within that team's spawner.
    const SpawnPoint& GetSpawnForPlayer(const Ctf2Player& player) const;

    void GlowBaseAndShowIndicator(const Ctf2Player& player) const;
    // Takes no player, unlike its counterpart: it acts on the local player's base and does nothing
    // for a spectator.
    void ChillBaseAndHideIndicator() const;
    void HighlightIndicator() const;

private:
    ObjectRef<Ctf2TeamBaseController> LocalBase() const;
    void OnPawnEnteredTeamBase(PawnController& pawn, Ctf2TeamBaseController& base);

    ObjectRef<SceneObject> TeamsBaseHolder;
    ObjectRef<Spawner> TeamASpawnPoints;
    ObjectRef<Spawner> TeamBSpawnPoints;
    // Gathered once in Init from below TeamsBaseHolder; a base added later is not found.
    std::vector<ObjectRef<Ctf2TeamBaseController>> TeamBases;
    ObjectRef<Ctf2PlayerManager> PlayerManager;
    Ref<IServerOutputSystem> Output;
};

} // namespace Kwex::Valdor
