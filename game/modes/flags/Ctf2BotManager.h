#pragma once
#include "game/modes/common/bots/ErrandBotManager.h"

#include <map>

namespace Kwex::Valdor {

class Ctf2FlagBaseController;
class Ctf2FlagManager;
class Ctf2Player;
class Ctf2PlayerManager;
class Ctf2TeamBaseManager;
class RunnerBotController;

/// Sends bots for a flag, and home with it. They type nothing: they think for a while, and then score or give up.
class Ctf2BotManager : public ErrandBotManager {
public:
    static void Describe(TypeBuilder<Ctf2BotManager>& type);

    void SetTarget(RunnerBotController& bot) override;

private:
    void OnCreated() override;
    void GameReleaseControl(RunnerBotController& bot) override;

    /// The subscriptions and routines are the bot's own, and end when it is handed on.
    void InitBot(RunnerBotController& bot) override;
    Ctf2Player* PlayerOf(const RunnerBotController& bot) const;

    /// Never the one that it stands on: only entering grabs.
    ObjectRef<Ctf2FlagBaseController> ChooseFlagBase(RunnerBotController& bot) const;
    void TurnAwayFromTargetOf(RunnerBotController& carrier);
    void OnTargetFound(RunnerBotController& bot, ObjectRef<SceneObject> oldTarget);

    void StartAnswering(RunnerBotController& bot);
    Routine Answer(ObjectRef<RunnerBotController> bot);

    ObjectRef<Ctf2FlagManager> FlagManager;
    ObjectRef<Ctf2PlayerManager> PlayerManager;
    ObjectRef<Ctf2TeamBaseManager> TeamBaseManager;
    std::map<std::int32_t, RoutineHandle> BotRoutines; // by bot: its answering
};

class CtfsBotManager final : public Ctf2BotManager {
public:
    static void Describe(TypeBuilder<CtfsBotManager>& type);
};

} // namespace Kwex::Valdor
