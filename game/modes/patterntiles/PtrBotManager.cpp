/*
 * Steers the bots over the pattern tiles. UpdateStep gathers the checkpoints at the intro, and at
 * each new hint works out the matching tiles and sends the live bots off. SetTarget makes the
 * choice of where to run; zones, deaths and failed searches lead back to it. What it needs to know
 * of a bot is in Racers, from GameTakeControl until GameReleaseControl.
 */
#include "game/modes/patterntiles/PtrBotManager.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Finally.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/physics/Collider.h"
#include "game/match/bots/AStarCheckpoint.h"
#include "game/match/bots/NavigationAids.h"
#include "game/modes/patterntiles/PtrSteps.h"
#include "game/modes/patterntiles/tiles/PtrTileController.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

/// How far away goal and islands are worth running for.
static constexpr float FirmGroundReach = 60;

void PtrBotManager::Describe(TypeBuilder<PtrBotManager>& type)
{
    type.Name("Kwex.Valdor.PtrBotManager");
    type.Base<BaseBotManager>();
    type.Member("Qualify", &PtrBotManager::Qualify);
    type.Member("Zones", &PtrBotManager::Zones);
}
LIST_TYPE(PtrBotManager);

void PtrBotManager::UpdateStep(const Ref<BasePtrStep>& step)
{
    constexpr float HesitationSeconds = 2;
    if (step.As<PtrPlayingIntroStep>()) {
        Checkpoints = Scenes::Current().FindAll<AStarCheckpoint>();
        for (const ObjectRef<AStarCheckpoint>& checkpoint : Checkpoints)
            checkpoint->SetBotManager(*this);
        // From here on SetTarget works; before that it returns at once.
        IsSetUp = true;
        return;
    }
    const auto newHints = step.As<PtrShowingNewHintStep>();
    // Only the step that shows a new hint leaves time to set out, so a bot that dies in a later
    // step of the turn waits for the next hint.
    IsTooLate = !newHints;
    if (!newHints)
        return;
    const auto tiles = Scenes::Current().FindAll<PtrTileController>();
    // The outer index is that of the hint, and SendToTile looks it up by the bot's zone. So Zones
    // must be in the order of the hints.
    Candidates = Select(newHints->SectionsHint,
        [&](const PtrSection& hint) { return Where(tiles, [&](const auto& tile) { return hint.Admits(tile->Pattern()); }); });
    for (const ObjectRef<RunnerBotController>& bot : LiveBots()) {
        bot->LockTemporarily(HesitationSeconds);
        SetTarget(*bot);
    }
}

Routine PtrBotManager::StartBots()
{
    // The index is captured by value, since the handler runs long after the loop has moved on.
    for (std::size_t index = 0; index < Zones.size(); index++)
        Zones[index]->OnEnterZone.Subscribe(*this, [this, index](AStarZone&, RunnerBotController& bot) {
            Racers.at(bot.Id()).Zone = index;
            SetTarget(bot);
        });
    // Tiles to run for are known only from the first hint on.
    co_await Until([this] { return !Candidates.empty(); });
    for (const ObjectRef<RunnerBotController>& bot : LiveBots())
        SetTarget(*bot);
}

void PtrBotManager::GameTakeControl(RunnerBotController& bot)
{
    // Creates the bot's entry. Without it Racers.at throws, so this must come before the bot is
    // given a target or enters a zone. The position fixes the start of the course for IsAhead.
    Racers[bot.Id()].StartPosition = bot.Position();
    bot.NeverGoCrazy();
    bot.OnDeath.Subscribe(*this, [this](RunnerBotController& dead, ObjectRef<SceneObject>) { OnDeath(dead); });
    bot.OnSearchFailed.Subscribe(*this, [this](RunnerBotController& lost, ObjectRef<SceneObject>) { OnSearchFailed(lost); });
}

void PtrBotManager::GameReleaseControl(RunnerBotController& bot)
{
    Racers.erase(bot.Id());
    bot.OnDeath.Unsubscribe(*this);
    bot.OnSearchFailed.Unsubscribe(*this);
}

// While the hint is new the bot sets out again. Afterwards it loses its target and stands still
// for 3 s.
void PtrBotManager::OnDeath(RunnerBotController& bot)
{
    constexpr float MourningSeconds = 3;
    if (!IsTooLate)
        return SetTarget(bot);
    bot.ClearTarget();
    bot.LockTemporarily(MourningSeconds);
}

/// A new target is searched for at once, and refused if the bot is there already. Answering that at once might never end.
void PtrBotManager::OnSearchFailed(RunnerBotController& bot)
{
    Racer& racer = Racers.at(bot.Id());
    // A failure outside SetTarget came later, during the run, and can be answered straight away.
    if (!racer.IsBeingSent)
        return SetTarget(bot);
    racer.Retry = StartRoutine(SetTargetNextFrame(bot));
}

Routine PtrBotManager::SetTargetNextFrame(ObjectRef<RunnerBotController> bot)
{
    co_await NextFrame();
    // The bot may have gone during the frame.
    if (!bot)
        co_return;
    Racers.at(bot->Id()).Retry = {}; // or SetTarget would stop this routine
    SetTarget(*bot);
}

void PtrBotManager::SetTarget(RunnerBotController& bot)
{
    if (!IsSetUp)
        return;
    Racer& racer = Racers.at(bot.Id());
    // Stopped before the sending and not after it, since a refusal in the sending starts a new
    // retry that has to live on.
    racer.Retry.Stop();
    racer.IsBeingSent = true;
    // Clears the flag on every way out, exceptions included. Left set, it would put off the answer
    // to each later failure by a frame.
    const Finally sent([&] { racer.IsBeingSent = false; });
    // Near the goal nothing else is tried. Otherwise a checkpoint comes before a tile, and the
    // goal is what remains if neither will do.
    if (glm::distance(bot.Position(), Qualify->Position()) < FirmGroundReach || !(SendToCheckpoint(bot) || SendToTile(bot)))
        SendToGoal(bot);
}

// Compares with the direction from the bot's start to the goal, not from where it is now. A point
// 45 degrees off gives 0.71 and is ahead; one 70 degrees off gives 0.34 and is not.
bool PtrBotManager::IsAhead(const RunnerBotController& bot, Vector3 point) const
{
    constexpr float DotLimit = 0.5f; // 60 degrees to either side
    const Vector3 course = Normalised(Qualify->Position() - Racers.at(bot.Id()).StartPosition);
    return glm::dot(course, Normalised(point - bot.Position())) > DotLimit;
}

bool PtrBotManager::SendToCheckpoint(RunnerBotController& bot) const
{
    constexpr float LongestDelay = 0.2f;
    const auto ahead
        = Where(Checkpoints, [&](const auto& one) { return !one->IsClose(bot) && IsAhead(bot, one->Owner().Position()); });
    // Only the nearest one is considered. If that is out of reach, those behind it are not tried.
    const auto* const nearest
        = Nearest(ahead, [&](const auto& one) { return glm::distance(one->Owner().Position(), bot.Position()); });
    if (!nearest)
        return false;
    AStarCheckpoint& checkpoint = **nearest;
    const Vector3 offset = checkpoint.GetClosestTarget(bot);
    // Measured to the chosen spot, not to the centre: a checkpoint 63 away will do if its spot is
    // 58 away.
    if (glm::distance(checkpoint.Owner().Position() + offset, bot.Position()) >= FirmGroundReach)
        return false;
    bot.SetTarget(checkpoint.Owner(), offset, Random::Range(0.f, LongestDelay));
    checkpoint.AddBot(bot);
    return true;
}

bool PtrBotManager::SendToTile(RunnerBotController& bot) const
{
    constexpr float NearestTile = 35, FarthestTile = 65;
    if (Candidates.empty())
        return false;
    // Candidates covers all fields, so distance and direction narrow it to tiles further on: one
    // 50 away may be taken, one 20 or 70 away not.
    const auto tile = AnyOf(Where(Candidates.at(Racers.at(bot.Id()).Zone), [&](const auto& one) {
        const Vector3 place = one->Owner().Position();
        const float distance = glm::distance(place, bot.Position());
        return distance > NearestTile && distance < FarthestTile && IsAhead(bot, place);
    }));
    if (tile)
        bot.SetTarget(tile->Owner());
    return static_cast<bool>(tile);
}

void PtrBotManager::SendToGoal(RunnerBotController& bot) const
{
    // Spreads the bots over the goal's area instead of its centre: a collider 10 wide gives
    // offsets from -5 to 5.
    const Vector3 half = Qualify->Find<Collider>()->WorldBounds().Extents();
    bot.SetTarget(Qualify, {Random::Range(-half.x, half.x), 0, Random::Range(-half.z, half.z)});
}

} // namespace Kwex::Valdor
