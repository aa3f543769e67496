/*
 * Starts the whole game for a scene's steps: the backend first, then the start scene, then
 * Arrange, with Arranged as the task that Booted hands out.
 */
#include "tests/scenes/ApplicationSteps.h"

#include "engine/tasks/Tasks.h"

namespace Kwex::Valdor {

void ApplicationSteps::Describe(TypeBuilder<ApplicationSteps>& type)
{
    type.Name("Tests.ApplicationSteps");
    type.Base<Steps>();
}

void ApplicationSteps::OnStarted()
{
    Scenes::Current().KeepAcrossLoads(Owner());
    Backend.emplace().ExportToEnvironment();
    Arranged = StartGame();
    // Must come last: Play may ask for Booted at once, which throws while Arranged is empty.
    Steps::OnStarted();
}

Task<> ApplicationSteps::StartGame()
{
    co_await NextFrame();
    RunningGame::LoadStartScene();
    if (PlaysTheBoot())
        co_return;
    UnattendedPlayer::Play({}, Lifetime()).Forget();
    co_await WaitUntil(RunningGame::HasBooted, "the game has booted");
    co_await Arrange();
}

Task<> ApplicationSteps::Arrange()
{
    return CompletedTask();
}

} // namespace Kwex::Valdor
