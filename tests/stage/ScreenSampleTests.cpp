#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "framework/logging/Logger.h"
#include "tests/scenes/samples/ScreenSample.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {

namespace {

class ScreenSamples : public EngineTest, public testing::WithParamInterface<std::string> {
protected:
    ~ScreenSamples() override
    {
        EndEngine(); // before the sample's backend goes
        Logger::Reset();
    }

    Ref<ScreenSample> Sample = MakeRef<ScreenSample>(GetParam());
};

TEST_P(ScreenSamples, OpensAndTurnsUprightWithoutAnError)
{
    Sample->Start();
    RunningGame::LoadStartScene();
    StepUntil([this] { return Sample->IsShown(); }, Pace::Real);
    StepFor(1);
    Engine::Get<Screen>().Resize(720, 1280);
    StepFor(1);
}

INSTANTIATE_TEST_SUITE_P(
    , ScreenSamples, testing::ValuesIn(ScreenSample::Names()), [](const auto& sample) { return sample.param; });

} // namespace

} // namespace Kwex::Valdor
