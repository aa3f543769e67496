#pragma once
#include "game/match/players/BaseMultiplayerGameManager.h"

namespace Kwex::Valdor {

class BaseBotManager;
class Ctf2CategoryManager;
class Ctf2FlagManager;
class Ctf2GrassManager;
class Ctf2TeamScoreManager;
class GameModeConfig;
class IOrbisSyncSystem;
class PartyUpdate;

class Ctf2MultiplayerGameManager : public BaseMultiplayerGameManager {
public:
    static void Describe(TypeBuilder<Ctf2MultiplayerGameManager>& type);

protected:
    bool GameShouldRunSync() override;
    void GameSync(TimeSpan /*timeSinceStart*/) override;
    /// What both forms of the game need.
    bool HasFlagState() const;

private:
    void OnCreated() override;

    ObjectRef<Ctf2TeamScoreManager> TeamScoreManager;
    ObjectRef<Ctf2FlagManager> FlagManager;
    ObjectRef<Ctf2CategoryManager> CategoryManager;
    ObjectRef<Ctf2GrassManager> GrassManager; // absent where no grass grows
};

class CtfsMultiplayerGameManager final : public Ctf2MultiplayerGameManager {
public:
    static void Describe(TypeBuilder<CtfsMultiplayerGameManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem, ObjectRef<BaseBotManager> botManager, Ref<PartyUpdate> partyUpdate,
        Ref<GameModeConfig> gameModeConfig) override;

private:
    bool GameShouldRunSync() override;
    void GameSync(TimeSpan timeSinceStart) override;
};

} // namespace Kwex::Valdor
