#pragma once
#include "engine/base/Maths.h"
#include "game/modes/common/bots/ErrandBotManager.h"

#include <map>

namespace Kwex::Valdor {

class SwsPlatformController;
class SwsPlatformManager;

/// Keeps the bots climbing towards what is high and near the middle.
class SwsBotManager final : public ErrandBotManager {
public:
    static void Describe(TypeBuilder<SwsBotManager>& type);

    void OnPlatformRise();
    void SetTarget(RunnerBotController& bot) override;

private:
    using Platform = ObjectRef<SwsPlatformController>;
    using Platforms = std::vector<Platform>;

    void Prepare() override;
    void InitBot(RunnerBotController& bot) override;
    void GameReleaseControl(RunnerBotController& bot) override;

    void OnTargetFound(RunnerBotController& bot);
    void OnSearchFailed(RunnerBotController& bot);

    Platform PlatformUnder(const RunnerBotController& bot) const;

    // Each may be absent.
    Platform BestPlatform(RunnerBotController& bot) const;
    Platform NearestHighPlatform(const RunnerBotController& bot) const;
    Platform HighestNeighbour(const RunnerBotController& bot) const;

    /// Whether it is worth the move: only not where that leads down.
    bool TryGoTo(RunnerBotController& bot, const Platform& platform);
    void GoTo(RunnerBotController& bot, const Platform& platform);
    const Platforms& NeighboursOf(const RunnerBotController& bot) const;
    bool IsReachable(const RunnerBotController& bot, const Platform& platform) const;
    float CentreDistance(const Platform& platform) const;

    ObjectRef<SwsPlatformManager> PlatformManager;
    Vector3 MapCentre{0, 0, -3};
    std::map<std::int32_t, Platforms> Neighbours;     // by the platform's id
    std::map<std::int32_t, Platform> CurrentPlatform; // by the bot's id: where it stands, or is heading
};

} // namespace Kwex::Valdor
