#pragma once
#include "engine/assets/Scenes.h"
#include "engine/base/Files.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "tests/support/ErrorLog.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orbis {

/// A headless engine on the stepped clock, with a throw-away private folder. Besides the game's content it finds files
/// below tests/, and those given to WriteContent. An error in the console that the test didn't take fails it.
class EngineTest : public testing::Test {
protected:
    static constexpr TimeSpan Patience = TimeSpan::FromSeconds(120);

    EngineTest();
    ~EngineTest() override;

    /// Ends the engine and starts another on the same folders, as the next run of the program. Types must be added again.
    void RestartEngine();
    void EndEngine() { Running.reset(); }

    static void Step(int frames = 1);
    static void StepFor(double seconds) { Orbis::StepFor(TimeSpan::FromSeconds(seconds)); }

    /// Throws, and so fails the test, if the condition doesn't come.
    static void StepUntil(const std::function<bool()>& condition, Pace pace = Pace::Stepped);

    /// Steps until the task has ended; gives its result, or throws its error.
    template <class T>
    static T Await(Task<T> task, Pace pace = Pace::Stepped)
    {
        StepUntil([&] { return task.IsDone(); }, pace);
        return task.Result();
    }

    template <class... T>
    static void AddTypes()
    {
        Engine::Current().Types.Add<T...>();
    }

    /// Puts a file before all other content.
    void WriteContent(const std::string& key, std::string_view text) const;

    /// Objects from the text of a template, awake in the active scene.
    static SceneObject& Build(std::string_view text);

    std::vector<std::string> TakeErrors() { return Log.TakeErrors(); }

    ErrorLog Log;

private:
    TemporaryFolder Written;
    Folders Places;
    std::optional<Engine> Running;
};

} // namespace Orbis
