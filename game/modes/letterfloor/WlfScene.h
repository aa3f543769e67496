#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

class SectionAnalyticsManager;
class WlfPlayerAnalyticsManager;

struct WlfSceneData final : BaseMultiplayerGameSceneData {
    /// Throws ArgumentError for a session of another mode.
    explicit WlfSceneData(RoundSetup setup);
    std::string SceneName() const override { return Course; }

private:
    std::string Course;
};

/// The letter floor: a race over boards of letter blocks, of which only those of a riddle's answer hold.
class WlfScene final : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<WlfScene>& type);

private:
    Task<> GameDidLoad() override;

    ObjectRef<Valdor::SectionAnalyticsManager> SectionAnalyticsManager;
    ObjectRef<WlfPlayerAnalyticsManager> PlayerAnalyticsManager;
};

} // namespace Kwex::Valdor
