#include "engine/base/Checked.h"
#include "engine/base/Text.h"
#include "tests/scenes/RunnableScenes.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

class RunnableScene : public EngineTest, public testing::WithParamInterface<std::string> {
protected:
    void PlayAndClose()
    {
        const ObjectRef<Steps> steps = RunnableScenes::Open(GetParam());
        const std::vector<std::string> expected = steps->ExpectedErrors;
        const Task<> finished = steps->Finished();
        ASSERT_TRUE(Orbis::StepUntil([&] { return finished.IsDone(); }, TimeSpan::FromDays(366)));
        EXPECT_FALSE(finished.Failure());

        RunnableScenes::Close();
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

INSTANTIATE_TEST_SUITE_P(All, RunnableScene, testing::ValuesIn(RunnableScenes::Names()),
    [](const auto& scene) { return ReplaceAll(scene.param, "/", "_"); });

} // namespace
} // namespace Orbis
