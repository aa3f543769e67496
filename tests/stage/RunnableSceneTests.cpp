#include "engine/assets/Assets.h"
#include "engine/base/Checked.h"
#include "engine/base/Text.h"
#include "game/GameTypes.h"
#include "tests/scenes/Steps.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

std::vector<std::string> RunnableScenes()
{
    std::vector<std::string> names;
    for (const std::string& key : Folders{{FindProgramHome() / "tests/scenes"}}.List(""))
        if (key.ends_with(".json"))
            names.push_back(key.substr(0, key.rfind('.')));
    return names;
}

class RunnableScene : public EngineTest, public testing::WithParamInterface<std::string> {
protected:
    RunnableScene()
    {
        Kwex::Valdor::AddGameTypes(Engine::Current().Types);
        AddRunnableSceneTypes(Engine::Current().Types);
    }

    /// Each run is a new player's: a backend of its own wouldn't know the account of the run before.
    void PlayAndClose()
    {
        for (const auto& stored : std::filesystem::directory_iterator(Engine::Current().Folders.Private))
            if (stored.is_directory())
                std::filesystem::remove_all(stored);
        Scenes::Current().LoadNow(GetParam());
        const ObjectRef<Steps> steps = Scenes::Current().Find<Steps>();
        ASSERT_TRUE(steps) << "a runnable scene needs a Steps component, if only NoSteps";
        const std::vector<std::string> expected = steps->ExpectedErrors;
        const Task<> finished = steps->Finished();
        ASSERT_TRUE(Orbis::StepUntil([&] { return finished.IsDone(); }, TimeSpan::FromDays(366)));
        EXPECT_FALSE(finished.Failure());

        Scenes::Current().UnloadAll();
        StepUntil([] { return !OutsideWork::IsUnderWay(); });
        StepFor(1);
        Assets::Current().UnloadUnused();
        Step();
        for (const std::string& error : TakeErrors())
            if (!FindFirst(expected, [&](const std::string& part) { return error.find(part) != error.npos; }))
                ADD_FAILURE() << error;
    }
};

TEST_P(RunnableScene, PlaysToItsEndAndLeavesNothingBehind)
{
    PlayAndClose(); // the first run makes what the engine keeps for good
    const Census before = Engine::Current().TakeCensus();
    PlayAndClose();
    EXPECT_EQ(Engine::Current().TakeCensus(), before);
    EXPECT_FALSE(before.contains("waiting tasks"));
}

INSTANTIATE_TEST_SUITE_P(
    All, RunnableScene, testing::ValuesIn(RunnableScenes()), [](const auto& scene) { return ReplaceAll(scene.param, "/", "_"); });

} // namespace
} // namespace Orbis
