/*
 * Takes the application from the home screen to a single-player ground, and gives the step classes
 * their means to move the pawn and press keys. Arrange pushes the scene data, keeps the scene that
 * appears and waits until input is read. Place, Thing and Put go through that stored scene, so
 * they can be used only after Arrange has set it.
 */
#include "tests/scenes/rounds/PracticeSteps.h"

#include "engine/host/Engine.h"
#include "engine/input/Input.h"
#include "engine/physics/Body.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/input/InputManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/RunnerNPCController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/screens/home/HomeScene.h"

namespace Kwex::Valdor {
namespace {

// Hands the ground's name and session type to the scene through the overrides. The type is written
// as Valdor::SessionType because plain SessionType names the method inside this struct.
struct PracticeSceneData final : BaseSinglePlayerGameSceneData {
    PracticeSceneData(std::string name, Valdor::SessionType type)
        : BaseSinglePlayerGameSceneData(false), Name(std::move(name)), Type(type)
    {
    }

    std::string SceneName() const override { return Name; }
    Valdor::SessionType SessionType() const override { return Type; }

    std::string Name;
    Valdor::SessionType Type;
};

} // namespace

void PracticeScene::Describe(TypeBuilder<PracticeScene>& type)
{
    type.Name("Tests.PracticeScene");
    type.Base<BaseSinglePlayerGameScene>();
}
LIST_TYPE(PracticeScene);

Task<> PracticeScene::DidAppear()
{
    // The list is kept across the base call, so the runners set ready below are the same ones that
    // got the mode's config here.
    const std::vector<ObjectRef<RunnerNPCController>> runners = Scenes::Current().FindAll<RunnerNPCController>();
    for (const ObjectRef<RunnerNPCController>& runner : runners)
        runner->Init(GameModeConfig);
    co_await BaseSinglePlayerGameScene::DidAppear();
    for (const ObjectRef<RunnerNPCController>& runner : runners)
        runner->SetReadyTrue();
}

void PracticeSteps::Describe(TypeBuilder<PracticeSteps>& type)
{
    type.Name("Tests.PracticeSteps");
    type.Base<ApplicationSteps>();
}

Task<> PracticeSteps::Arrange()
{
    co_await Shown<HomeScene>();
    Navigation().Push(MakeRef<PracticeSceneData>(GroundName, Type));
    Scene = *co_await Shown<PracticeScene>();
    const std::function<bool()> hasControls = [] { return GameWorldEssentials::Essentials->InputManager->IsReadingInput(); };
    co_await WaitUntil(hasControls, "the intro is over");
}

Vector3 PracticeSteps::Place() const
{
    return Pawn().Owner().Position();
}

SceneObject& PracticeSteps::Thing(std::string_view path) const
{
    // Paths begin at the parent of the scene's own object, which puts that object's siblings
    // within reach.
    return Scene->Owner().Parent()->At(path);
}

void PracticeSteps::Put(Vector3 position) const
{
    Pawn().MovementController->SetPosition(position, NoRotation);
    // Without this, a pawn moved in the middle of a fall or a dash would carry its speed on from
    // the new place.
    Pawn().MovementController->Body->SetVelocity(Vector3(0));
}

// Sends a press, waits, then sends the release. The extra frame at the end lets the release be
// taken in before the caller sends another key or checks a position.
Task<> PracticeSteps::Hold(Control key, double seconds)
{
    Engine::Get<Input>().Send(ControlChange{key, {1, 0}});
    co_await Seconds(seconds);
    Engine::Get<Input>().Send(ControlChange{key, {0, 0}});
    co_await NextFrame();
}

} // namespace Kwex::Valdor
