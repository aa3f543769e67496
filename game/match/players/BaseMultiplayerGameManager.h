#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class BaseBotManager;
class BasePlayerManager;
class GameModeConfig;
class IOrbisSyncSystem;
class PartyUpdate;

/// Does a tick's work in the modes that get their entities in one call: clock, players, abilities, counts and countdown, and
/// last the mode's own. Its player manager is on the same object.
class BaseMultiplayerGameManager : public Component {
public:
    static void Describe(TypeBuilder<BaseMultiplayerGameManager>& type);

    virtual void Init(Ref<IOrbisSyncSystem> orbisSyncSystem, ObjectRef<BaseBotManager> botManager, Ref<PartyUpdate> partyUpdate,
        Ref<GameModeConfig> gameModeConfig);

    /// Does nothing until the server has sent the time, the players and whatever GameShouldRunSync waits for.
    void Sync();

protected:
    /// Once, before the first tick that counts.
    virtual void GameInit() {}
    virtual void GameSync(TimeSpan /*timeSinceStart*/) {}
    virtual bool GameShouldRunSync() { return true; }

    ObjectRef<BasePlayerManager> Players;
    Ref<IOrbisSyncSystem> OrbisSyncSystem;
    bool Initialized = false;

private:
    bool ShouldRunSync();
};

/// One that knows the class of its player manager. Describe the class below it with `type.Base<BaseMultiplayerGameManager>()`.
template <class TPlayerManager>
class BaseMultiplayerGameManagerOf : public BaseMultiplayerGameManager {
public:
    TPlayerManager& PlayerManager() const { return *Players.As<TPlayerManager>(); }
};

} // namespace Kwex::Valdor
