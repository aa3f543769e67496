#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/session/components/CommandType.h"
#include "game/session/modes/SupComponents.h"

#include <set>

namespace Orbis {
class Animator;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class AudioPlayer;
class IServerOutputSystem;
class SupBotManager;
class SupCollectibleController;
class SupTeleporter;
class SupTile;
class SupWallLayout;

/// The board of tiles and coins. It shows what the server has confirmed, and passes on what this client's pawns touch.
/// Ids that lie outside the board are ignored.
class SupGameManager final : public Component {
public:
    static void Describe(TypeBuilder<SupGameManager>& type);

    // A turn

    /// From 0. The others sink at once, and this one rises a second later.
    void SetLayout(int layout);

    /// Replaces all coins. Their ids run on from tile to tile.
    void SetTilesCoinCount(const std::vector<std::uint8_t>& tilesCoinCount);
    void SetTurnPhase(SupTurnStep phase);
    void ShowTileValue(int tileIndex, bool isHidden);

    /// The time to choose is running out. The board's animation calls it.
    void AntecipationWarning();

    // From the server

    void CoinAvailable(int id);
    void CoinConfirmedCollected(int id);
    void DoorConfirmedOpen(int id);
    void DoorConfirmedClosed(int id, bool closeImmediately);
    void TeleporterConfirmedClosed(int id);

    /// For what the server says and this board doesn't have: an error in the log, the first time.
    void ReportMisfit(const std::string& what);

    // To the server

    void LocalWantsToCollect(std::uint8_t id, std::uint32_t serverId) const { Ask(CommandType::GetCoin, id, serverId); }
    void LocalWantsToCloseDoor(std::uint8_t id, std::uint32_t serverId) const { Ask(CommandType::CrossDoor, id, serverId); }
    void LocalWantsToCloseTeleporter(std::uint8_t id, std::uint32_t serverId) const
    {
        Ask(CommandType::CrossPortal, id, serverId);
    }

    // All by their ids.
    std::vector<ObjectRef<SupWallLayout>> Layouts;
    std::vector<ObjectRef<SupTile>> Tiles;
    std::vector<ObjectRef<SupTeleporter>> Teleporters;
    std::vector<ObjectRef<SupCollectibleController>> Collectibles; ///< those that were collected are absent

    ObjectRef<SupWallLayout> CurrentLayout; ///< absent if the server names one that isn't here
    SupTurnStep Phase = SupTurnStep::Unknown;
    Ref<IServerOutputSystem> ServerOutputSystem; ///< null without a server

private:
    void OnStarted() override;
    void Anticipate();
    void OpenWays();
    void BringCoins();
    void SetForceField(bool isUp);
    std::vector<ObjectRef<SupTeleporter>> TeleportersOfLayout() const;
    void Ask(CommandType command, std::uint8_t id, std::uint32_t serverId) const;

    float CoinSpawnRadius = 1.75f;
    Template CollectablePrefab;
    ObjectRef<SceneObject> ForceField;
    ObjectRef<SceneObject> ForceFieldColliders;
    ObjectRef<Animator> AnimatorEnvironment;
    ObjectRef<Particles> PfxPoof;
    ObjectRef<AudioPlayer> AudioStageWarning;
    ObjectRef<AudioPlayer> AudioStageGo;
    ObjectRef<AudioPlayer> AudioCollectibleSpawn;
    ObjectRef<AudioPlayer> AudioWallsUp;
    ObjectRef<AudioPlayer> AudioWallsDown;
    ObjectRef<SupBotManager> BotManager; // may be left out

    RoutineHandle Rising;
    Tween ForceFieldGrowth;
    std::set<std::string> ReportedMisfits;
};

} // namespace Kwex::Valdor
