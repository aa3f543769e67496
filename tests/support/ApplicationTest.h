#pragma once
#include "engine/base/Finally.h"
#include "engine/input/Hand.h"
#include "framework/logging/Logger.h"
#include "tests/support/EngineTest.h"
#include "tests/support/LocalBackend.h"
#include "tests/support/RunningGame.h"

namespace Kwex::Valdor {

/// The whole game without a window, against a backend of its own. A test sets the backend's switches, then starts it.
class ApplicationTest : public EngineTest {
protected:
    ApplicationTest()
    {
        Backend.ExportToEnvironment();
        IsNewcomer = false;
    }

    ~ApplicationTest() override
    {
        EndEngine(); // before the backend goes
        Logger::Reset();
    }

    /// Returns at once, for a test that follows the boot itself. One that answers the consent too loads the start scene.
    static void Launch()
    {
        RunningGame::LoadStartScene();
        (IsNewcomer ? UnattendedPlayer::PlayAsNewcomer() : UnattendedPlayer::Play()).Forget();
    }

    static void LaunchAndBoot()
    {
        Launch();
        StepUntil(RunningGame::HasBooted);
    }

    /// Steps to the end of a boot that is under way, and keeps the launch screen from leading on.
    static void StayAtLaunch()
    {
        bool isHeld = false;
        const Finally forget([] { LaunchScene::LastStep = nullptr; });
        LaunchScene::LastStep = [&] {
            isHeld = true;
            return Until([] { return false; }).AsTask();
        };
        StepUntil([&] { return isHeld; });
    }

    static SceneManager& Navigation() { return *GetManager<SceneManager>(); }

    /// Steps until a T is the topmost screen or overlay, and can be touched.
    template <class T>
    static Ref<T> AwaitScreen()
    {
        StepUntil([] { return bool(RunningGame::Showing<T>()); });
        return RunningGame::Showing<T>();
    }

    /// A finger on the object at this path below the topmost canvas.
    static void Tap(std::string_view path) { Await(Hand::Tap(RunningGame::OnTop(path))); }

    /// Otherwise the player has had all tutorials but the first match.
    static inline bool IsNewcomer = false;

    LocalBackend Backend;
};

} // namespace Kwex::Valdor
