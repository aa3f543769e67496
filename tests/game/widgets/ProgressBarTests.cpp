#include "engine/text/Label.h"
#include "game/widgets/ProgressBarView.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

using ProgressBar = EngineTest;

TEST_F(ProgressBar, OnlyTheLastAnimationCompletesAndThePercentageNeverRoundsUp)
{
    SceneObject& object = Build(
        R"({"components": [{"_t": "Image"}, {"_t": "Label"}, {"_t": "ProgressBarView", "Bar": ".", "TextPercentage": "."}]})");
    ProgressBarView& bar = *object.Find<ProgressBarView>();
    const Task<> replaced = bar.AnimateProgress(0.2f, 1);
    Step(5);
    Await(bar.AnimateProgress(0.999f, 0.25f));
    StepFor(2);
    EXPECT_FALSE(replaced.IsDone());
    EXPECT_EQ(object.Find<Label>()->Text(), "99%");

    const Task<> unfinished = bar.AnimateProgress(0, 1);
    object.Destroy();
    EXPECT_THROW(Await(unfinished), CancelledError);
}

} // namespace
} // namespace Kwex::Valdor
