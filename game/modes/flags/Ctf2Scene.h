#pragma once
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/match/scene/BaseMultiplayerGameSceneData.h"

#include <string>

namespace Kwex::Valdor {

struct Ctf2SceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;
    std::string SceneName() const override { return "Ctf2"; }
};

struct CtfsSceneData final : BaseMultiplayerGameSceneData {
    using BaseMultiplayerGameSceneData::BaseMultiplayerGameSceneData;
    std::string SceneName() const override { return "Ctfs"; }
};

/// Two teams carry letter flags home, and there type a word that begins with the letter. All its managers stand on the object of
/// the game manager.
class BaseFlagsScene : public BaseMultiplayerGameScene {
public:
    static void Describe(TypeBuilder<BaseFlagsScene>& type);

    /// For the developers' tools. The server counts these points only after the switch "flag-free-score".
    void InitDebugScoreButtons();

protected:
    Task<> GameDidLoad() override;
};

/// Played to a winning score, in a garden whose grass hides.
class Ctf2Scene final : public BaseFlagsScene {
public:
    static void Describe(TypeBuilder<Ctf2Scene>& type);

private:
    Task<> GameDidLoad() override;
};

/// Played against the clock; a tie goes on to the next point.
class CtfsScene final : public BaseFlagsScene {
public:
    static void Describe(TypeBuilder<CtfsScene>& type);
};

} // namespace Kwex::Valdor
