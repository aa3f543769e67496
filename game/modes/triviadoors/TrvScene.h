#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"

namespace Kwex::Valdor {

class TrvSceneData final : public BaseMultiplayerGameSceneData {
public:
    /// Throws ArgumentError for a session of another mode.
    explicit TrvSceneData(RoundSetup setup);

    std::string SceneName() const override { return Course; }

private:
    std::string Course;
};

/// The trivia doors, in the garden or on the beach.
class TrvScene final : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<TrvScene>& type);
};

} // namespace Kwex::Valdor
