#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

class PtrAnalyticsManager;
class PtrTurnManager;
class SeedManager;

struct PtrSceneData final : BaseMultiplayerGameSceneData {
    /// Throws ArgumentError for a session of another mode.
    explicit PtrSceneData(RoundSetup setup);
    std::string SceneName() const override { return Course; }

private:
    std::string Course;
};

/// The pattern tiles: a race over three fields, from which in each turn all tiles drop that don't match the field's hint.
class PtrScene final : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<PtrScene>& type);

private:
    Task<> GameDidLoad() override;
    void EcsDidUpdate() override;

    ObjectRef<PtrTurnManager> TurnManager;
    ObjectRef<Valdor::SeedManager> SeedManager;
    ObjectRef<PtrAnalyticsManager> AnalyticsManager;
};

} // namespace Kwex::Valdor
