#include "game/match/PawnManager.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/modes/tag/JKpPlayerCollider.h"
#include "game/modes/tag/JkpGameManager.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

namespace {

/// Bots stroll while the symbols are dealt, and then go for the nearest pawn that they beat, caged or not.
class JkpBotManager final : public BaseBotManager {
public:
    static void Describe(TypeBuilder<JkpBotManager>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Jkp.JkpBotManager");
        type.Base<BaseBotManager>();
        type.Required("JkpGameManager", &JkpBotManager::JkpGameManager);
        type.Required("PlayerManager", &JkpBotManager::PlayerManager);
        type.Required("RandomTargets", &JkpBotManager::RandomTargets);
    }

    void SetTarget(RunnerBotController& bot) override
    {
        const JkpTurnStep step = JkpGameManager->CurrentStep;
        if (step == JkpTurnStep::Shuffle || (step == JkpTurnStep::Tag && bot.IsDumb()))
            bot.SetTarget(AnyOf(RandomTargets));
        else if (step == JkpTurnStep::Tag)
            Hunt(bot);
    }

private:
    void OnEnabled() override
    {
        BaseBotManager::OnEnabled();
        JkpGameManager->OnTurnUpdate.Subscribe(*this, &JkpBotManager::OnTurnUpdate);
    }

    void OnDisabled() override
    {
        BaseBotManager::OnDisabled();
        if (JkpGameManager)
            JkpGameManager->OnTurnUpdate.Unsubscribe(*this);
    }

    /// Each bot is set up as it comes, and the first step sends it off.
    Routine StartBots() override { co_await NextFrame(); }

    void GameTakeControl(RunnerBotController& bot) override
    {
        constexpr float ArrivalRadius = 2;
        bot.SetTargetMinDistance(ArrivalRadius);
        bot.SetGoToActualTarget(true);
        bot.OnTargetFound.Subscribe(*this, [this](RunnerBotController& arrived, ObjectRef<SceneObject>) { SetTarget(arrived); });

        // Its new machine knows nothing of a catch that the former host left unfinished, and it would fall through the table.
        if (JKpPlayerCollider::Of(*bot.PawnController).IsBeingCaught)
            JkpGameManager->PlayTaggedAnimation(*bot.PawnController);
    }

    void OnTurnUpdate()
    {
        for (const ObjectRef<RunnerBotController>& bot : LiveBots())
            SetTarget(*bot);
    }

    void Hunt(RunnerBotController& bot) const
    {
        std::vector<SceneObject*> prey, threats;
        for (const ObjectRef<PawnController>& pawn : PlayerManager->GetPawns().Values())
            if (const ObjectRef<PawnController> loser = JkpGameManager->GetLoserPlayer(*pawn, *bot.PawnController))
                (loser == pawn ? prey : threats).push_back(&pawn->Owner());

        const auto distance = [&](const SceneObject* pawn) { return glm::distance(pawn->Position(), bot.Position()); };
        if (!prey.empty())
            bot.SetTarget(**Nearest(prey, distance));
        else if (!threats.empty())
            bot.SetDanger(**Nearest(threats, distance));
    }

    ObjectRef<Valdor::JkpGameManager> JkpGameManager;
    ObjectRef<PawnManager> PlayerManager;
    std::vector<ObjectRef<SceneObject>> RandomTargets; // none in the cage: strolling is what takes the caught out of it
};

LIST_TYPE(JkpBotManager);

} // namespace

} // namespace Kwex::Valdor
