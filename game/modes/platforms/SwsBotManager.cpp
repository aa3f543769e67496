/*
 * Sends each bot from platform to platform by giving every candidate a cost and taking the lowest.
 * Prepare stores each platform's neighbours, and CurrentPlatform holds where a bot stands or is
 * heading. Arrival and a rise of the platforms lead to SetTarget, which tries three choices in
 * turn and refuses any that leads down; a failed search or a stuck bot leads to OnSearchFailed,
 * which has no such check. Neighbours must be filled before a bot looks for one, and InitBot must
 * have run for that bot, as both maps are read with at().
 */
#include "game/modes/platforms/SwsBotManager.h"

#include "engine/base/Lists.h"
#include "engine/navigation/NavigationGraph.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/platforms/SwsPlatformController.h"
#include "game/modes/platforms/SwsPlatformManager.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

static constexpr float HeightTolerance = 0.25f;
static constexpr float LongestHesitation = 0.5f;

/// Absent for an empty list.
template <class Cost>
static ObjectRef<SwsPlatformController> Cheapest(const std::vector<ObjectRef<SwsPlatformController>>& platforms, Cost cost)
{
    const std::vector<float> costs = Select(platforms, cost); // once each: some are drawn by chance
    // Costs and platforms share their indices. Of equal costs the first in the list wins.
    return costs.empty() ? nullptr : platforms[std::size_t(std::ranges::min_element(costs) - costs.begin())];
}

static float Lowness(const ObjectRef<SwsPlatformController>& platform)
{
    // Negated, so that the highest platform is the cheapest.
    return -platform->TargetHeight;
}

static bool IsNoLower(float height, const RunnerBotController& bot)
{
    // The tolerance lets level ground pass despite small differences: a bot at height 2 accepts
    // anything above 1.75.
    return height > bot.Position().y - HeightTolerance;
}

void SwsBotManager::Describe(TypeBuilder<SwsBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsBotManager");
    type.Base<ErrandBotManager>();
    type.Required("PlatformManager", &SwsBotManager::PlatformManager);
    type.Member("MapCentre", &SwsBotManager::MapCentre);
}
LIST_TYPE(SwsBotManager);

void SwsBotManager::Prepare()
{
    constexpr float NeighbourRadius = 10;
    const Platforms& all = PlatformManager->PlatformControllers;
    for (const Platform& platform : all)
        Neighbours[platform->Id()] = Where(all, [&](const Platform& other) {
            // A platform is not its own neighbour, or a bot whose search failed could be sent to
            // where it already is.
            return other != platform && Distance2d(other->Position(), platform->Position()) < NeighbourRadius;
        });
}

void SwsBotManager::InitBot(RunnerBotController& bot)
{
    constexpr float LeastStepToJump = 0.1f;
    // Needed before SetTarget below, since TryGoTo reads this entry with at(), which throws where
    // it is missing.
    CurrentPlatform[bot.Id()] = PlatformUnder(bot);

    const auto failed = [this](RunnerBotController& lost, const auto&) { OnSearchFailed(lost); };
    bot.OnTargetFound.Subscribe(*this, [this](RunnerBotController& arrived, const auto&) { OnTargetFound(arrived); });
    bot.OnSearchFailed.Subscribe(*this, failed);
    bot.OnBotStuck.Subscribe(*this, failed);
    bot.SetTargetMinHeight(LeastStepToJump);
    SetTarget(bot);
}

void SwsBotManager::GameReleaseControl(RunnerBotController& bot)
{
    CurrentPlatform.erase(bot.Id());
}

void SwsBotManager::OnPlatformRise()
{
    for (const ObjectRef<RunnerBotController>& bot : StartedBots())
        SetTarget(*bot);
}

/// Where its target is out of reach, it has only come as near as it can.
void SwsBotManager::OnTargetFound(RunnerBotController& bot)
{
    // Looked up afresh, because the bot may have halted on another platform than the one GoTo
    // noted on departure.
    CurrentPlatform[bot.Id()] = PlatformUnder(bot);
    bot.ClearTarget();
    SetTarget(bot);
}

void SwsBotManager::SetTarget(RunnerBotController& bot)
{
    bot.LockTemporarily(LongestHesitation);
    // Each choice is made only if the one before was absent or too low. If all three fail, no new
    // target is set, and a bot that has just arrived stays without one until the next event.
    if (!TryGoTo(bot, BestPlatform(bot)) && !TryGoTo(bot, NearestHighPlatform(bot)))
        TryGoTo(bot, HighestNeighbour(bot));
}

void SwsBotManager::OnSearchFailed(RunnerBotController& bot)
{
    bot.LockTemporarily(LongestHesitation);
    const Platforms& neighbours = NeighboursOf(bot);
    const auto isReachable = [&](const Platform& platform) { return IsReachable(bot, platform); };
    // A dumb bot takes any neighbour, reachable or not; the others take the reachable one with the
    // highest TargetHeight. GoTo is called directly, so this way out may lead down.
    if (const Platform next = bot.IsDumb() ? AnyOf(neighbours) : Cheapest(Where(neighbours, isReachable), Lowness))
        GoTo(bot, next);
}

SwsBotManager::Platform SwsBotManager::PlatformUnder(const RunnerBotController& bot) const
{
    return Cheapest(PlatformManager->PlatformControllers,
        [&](const Platform& platform) { return Distance2d(platform->Position(), bot.Position()); });
}

SwsBotManager::Platform SwsBotManager::BestPlatform(RunnerBotController& bot) const
{
    const Platforms& all = PlatformManager->PlatformControllers;
    // CentreDistance counts an eighth of the distance, so the draw of at most 1 can only upset the
    // order of platforms less than 8 metres apart in their distance to the centre. Neither height
    // nor reach is looked at here.
    if (bot.IsDumb())
        return Cheapest(all, [this](const Platform& platform) { return Random::Range(0.f, 1.f) + CentreDistance(platform); });
    const auto isOpen
        = [&](const Platform& platform) { return IsNoLower(platform->TargetHeight, bot) && IsReachable(bot, platform); };
    // A metre of height outweighs up to 8 metres of distance from the centre. A platform 16 metres
    // out that rises to 5 costs 2 - 5 = -3 and beats one at the centre that rises to 2, which
    // costs -2.
    return Cheapest(
        Where(all, isOpen), [this](const Platform& platform) { return CentreDistance(platform) + Lowness(platform); });
}

SwsBotManager::Platform SwsBotManager::NearestHighPlatform(const RunnerBotController& bot) const
{
    // Goes by the height the platform has now, not by its TargetHeight, and does not ask whether
    // the bot can get there.
    const auto isHigh = [&](const Platform& platform) { return IsNoLower(platform->Position().y, bot); };
    return Cheapest(Where(PlatformManager->PlatformControllers, isHigh),
        [&](const Platform& platform) { return Distance2d(platform->Position(), bot.Position()) + CentreDistance(platform); });
}

SwsBotManager::Platform SwsBotManager::HighestNeighbour(const RunnerBotController& bot) const
{
    return Cheapest(
        Where(NeighboursOf(bot), [&](const Platform& platform) { return IsNoLower(platform->TargetHeight, bot); }), Lowness);
}

bool SwsBotManager::TryGoTo(RunnerBotController& bot, const Platform& platform)
{
    // With a current TargetHeight of 3, one of 2.8 is worth it and one of 2.75 is not. The current
    // platform itself passes as well, which ends the fallbacks in SetTarget.
    const bool isWorthIt = platform && CurrentPlatform.at(bot.Id())->TargetHeight - HeightTolerance < platform->TargetHeight;
    if (isWorthIt)
        GoTo(bot, platform);
    return isWorthIt;
}

void SwsBotManager::GoTo(RunnerBotController& bot, const Platform& platform)
{
    // Noted on departure, so while the bot is still on its way, its neighbours and the check in
    // TryGoTo already go by the destination.
    CurrentPlatform[bot.Id()] = platform;
    bot.SetTarget(platform->Owner());
}

const SwsBotManager::Platforms& SwsBotManager::NeighboursOf(const RunnerBotController& bot) const
{
    return Neighbours.at(CurrentPlatform.at(bot.Id())->Id());
}

bool SwsBotManager::IsReachable(const RunnerBotController& bot, const Platform& platform) const
{
    // Asked from where the bot really is, which may not be its CurrentPlatform.
    return Graph->AreConnected(bot.Position(), platform->Position());
}

float SwsBotManager::CentreDistance(const Platform& platform) const
{
    constexpr float CentreWeight = 0.125f;
    return Distance2d(platform->Position(), MapCentre) * CentreWeight;
}

} // namespace Kwex::Valdor
