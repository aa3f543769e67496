#include "game/modes/flags/Ctf2BotManager.h"

#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/flags/Ctf2Player.h"
#include "game/modes/flags/Ctf2PlayerManager.h"
#include "game/modes/flags/field/Ctf2FlagBaseController.h"
#include "game/modes/flags/field/Ctf2FlagManager.h"
#include "game/modes/flags/field/Ctf2TeamBaseController.h"
#include "game/modes/flags/field/Ctf2TeamBaseManager.h"
#include "game/pawns/CtfAnswerState.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

static constexpr float BotArrivalRadius = 1;
static constexpr float FlagBaseReach = 1.2f;
static constexpr double SecondsToNoticeAGrab = 1;

void Ctf2BotManager::Describe(TypeBuilder<Ctf2BotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2BotManager");
    type.Base<ErrandBotManager>();
}
LIST_TYPE(Ctf2BotManager);

void Ctf2BotManager::SetTarget(RunnerBotController& bot)
{
    const Ctf2Player* const player = PlayerOf(bot);
    if (!player)
        return;
    if (bot.PawnController->IsAnswering()) // with anywhere to go it would take itself for stuck
        bot.SetTarget(bot.Owner());
    else if (player->HasFlag())
        bot.SetTarget(TeamBaseManager->GetBaseForPlayer(*player).Owner());
    else if (const ObjectRef<Ctf2FlagBaseController> base = ChooseFlagBase(bot))
        bot.SetTarget(base->Owner());
}

void Ctf2BotManager::OnCreated()
{
    ErrandBotManager::OnCreated();
    FlagManager = Owner().Find<Ctf2FlagManager>();
    PlayerManager = Owner().Find<Ctf2PlayerManager>();
    TeamBaseManager = Owner().Find<Ctf2TeamBaseManager>();
    PlayerManager->OnCaptureConfirmed.Subscribe(*this, [this](Ctf2Player& player) {
        if (const auto bot = player.Pawn->Owner().Find<RunnerBotController>()) {
            SetTarget(*bot);
            StartAnswering(*bot);
        }
    });
}

void Ctf2BotManager::GameReleaseControl(RunnerBotController& bot)
{
    BotRoutines.erase(bot.Id());
}

void Ctf2BotManager::InitBot(RunnerBotController& bot)
{
    Ctf2Player* const player = PlayerOf(bot);
    if (!player)
        return;
    if (player->IsAnswering() && !bot.PawnController->IsAnswering()) // its former host was thinking for it
        player->SetAnswerState(CtfAnswerState::None);

    bot.JumpOnStep = false;
    bot.SetTargetMinDistance(BotArrivalRadius);
    bot.OnTargetFound.Subscribe(*this, &Ctf2BotManager::OnTargetFound);
    ChooseAnewWhenStranded(bot);
    player->OnDizzyChanged.Subscribe(bot, [this, &bot](Ctf2Player&, bool isDizzy) {
        if (!isDizzy)
            SetTarget(bot);
    });
    bot.PawnController->OnFlagGrabbed.Subscribe(
        bot, [this, &bot](auto&&...) { bot.CallAfter(SecondsToNoticeAGrab, [this, &bot] { TurnAwayFromTargetOf(bot); }); });
    SetTarget(bot);
}

Ctf2Player* Ctf2BotManager::PlayerOf(const RunnerBotController& bot) const
{
    return PlayerManager->FindPlayer(*bot.PawnController);
}

ObjectRef<Ctf2FlagBaseController> Ctf2BotManager::ChooseFlagBase(RunnerBotController& bot) const
{
    const auto distance = [&](const auto& base) { return glm::distance(base->Owner().Position(), bot.Position()); };
    const auto others = Where(FlagManager->FlagBases, [&](const auto& base) { return distance(base) > FlagBaseReach; });
    if (!bot.IsDumb()) {
        const auto flagged = Where(others, [](const auto& base) { return base->HasFlag(); });
        if (const auto* const nearest = Nearest(flagged, distance))
            return *nearest;
    }
    return AnyOf(Where(others, [&](const auto& base) { return &base->Owner() != bot.GetTarget().Get(); }));
}

void Ctf2BotManager::TurnAwayFromTargetOf(RunnerBotController& carrier)
{
    const ObjectRef<SceneObject> taken = carrier.GetTarget();
    for (const ObjectRef<RunnerBotController>& bot : LiveBots())
        if (bot->GetTarget() == taken)
            SetTarget(*bot);
}

void Ctf2BotManager::OnTargetFound(RunnerBotController& bot, ObjectRef<SceneObject> oldTarget)
{
    const Ctf2Player* const player = PlayerOf(bot);
    if (player && oldTarget.Get() == &TeamBaseManager->GetBaseForPlayer(*player).Owner())
        StartAnswering(bot);
    else
        SetTarget(bot);
}

void Ctf2BotManager::StartAnswering(RunnerBotController& bot)
{
    if (bot.PawnController->IsLocalPlayer()) // only steered like a bot: the answer screen is open
        return;
    RoutineHandle& answering = BotRoutines[bot.Id()];
    answering.Stop();
    answering = bot.StartRoutine(Answer(bot));
}

Routine Ctf2BotManager::Answer(ObjectRef<RunnerBotController> bot)
{
    co_await Seconds(Random::Range(1.5f, 2.f));
    if (bot->PawnController->IsAnswering()) {
        const bool givesUp = bot->IsDumb();
        co_await Seconds(givesUp ? Random::Range(3.f, 6.f) : Random::Range(5.f, 10.f));
        if (!bot->PawnController->IsAnswering() || !Ready)
            co_return; // the round is over
        givesUp ? Ctf2PlayerManager::BotCancel(*PlayerOf(*bot)) : PlayerManager->BotScore(*PlayerOf(*bot));
    }
    SetTarget(*bot);
}

void CtfsBotManager::Describe(TypeBuilder<CtfsBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctfs.CtfsBotManager");
    type.Base<Ctf2BotManager>();
}
LIST_TYPE(CtfsBotManager);

} // namespace Kwex::Valdor
