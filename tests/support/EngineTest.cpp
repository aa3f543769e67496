#include "tests/support/EngineTest.h"

#include "engine/assets/Templates.h"
#include "engine/base/Authored.h"

#include <fstream>

/// Read by the leak checker, where there is one. With a display but no session bus, the bus's library looks for one and keeps a text.
extern "C" const char* __lsan_default_suppressions() // NOLINT(bugprone-reserved-identifier)
{
    return "leak:libdbus-1.so";
}

namespace Orbis {

EngineTest::EngineTest() : Places(Folders::ThrowAway())
{
    Places.ReadOnly.insert(Places.ReadOnly.begin(), Written.Path());
    Places.ReadOnly.push_back(FindProgramHome() / "tests");
    RestartEngine();
}

EngineTest::~EngineTest()
{
    EndEngine();
    EXPECT_THAT(TakeErrors(), testing::IsEmpty()) << "errors in the console that the test didn't take";
}

void EngineTest::RestartEngine()
{
    Running.emplace(Places);
}

void EngineTest::Step(int frames)
{
    for (int frame = 0; frame < frames; frame++)
        Engine::Current().Step(HeadlessFrameSeconds);
}

void EngineTest::StepUntil(const std::function<bool()>& condition, Pace pace)
{
    if (!Orbis::StepUntil(condition, Patience, pace))
        throw Error("What the test waits for did not come.");
}

void EngineTest::WriteContent(const std::string& key, std::string_view text) const
{
    const std::filesystem::path file = Written.Path() / key;
    MakePrivateFolder(file.parent_path());
    std::ofstream(file, std::ios::binary) << text;
}

SceneObject& EngineTest::Build(std::string_view text)
{
    return Clone(*ReadObjects(Authored::Parse(text, "test.json")), nullptr);
}

} // namespace Orbis
