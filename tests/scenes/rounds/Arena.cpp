/*
 * Drives the local pawn over a practice ground and checks a dash, a walk to the side under the
 * follow camera, and what happens at the goal. All of it is one sequence on one pawn, so each part
 * starts where the part before left off. Keys are sent as input and the results are read from
 * positions in the scene.
 */
#include "engine/graphics/Camera.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/input/InputManager.h"
#include "tests/scenes/rounds/PracticeSteps.h"

namespace Kwex::Valdor {
namespace {

class ArenaSteps final : public PracticeSteps {
public:
    static void Describe(TypeBuilder<ArenaSteps>& type)
    {
        type.Name("Tests.ArenaSteps");
        type.Base<PracticeSteps>();
    }

    ArenaSteps() : PracticeSteps("rounds/ArenaGround", SessionType::Sup) {}

private:
    Task<> Play() override
    {
        // Dash reads the absolute z and WalkSideways the absolute x, so both count on a pawn that
        // still stands near zero on that axis.
        co_await Booted();
        co_await Dash();
        co_await WalkSideways();

        co_await Step("the goal ends the game, once");
        Put(Thing("Goal").Position());
        co_await Seconds(0.2);
        Expect(!GameWorldEssentials::Essentials->InputManager->IsReadingInput(), "the controls are taken");
        // Going away and coming back enters the goal a second time. Endings grows with each call,
        // so a repeated outro would make it 2.
        Put({0, 0.1f, 16});
        co_await Seconds(0.2);
        Put(Thing("Goal").Position());
        co_await Seconds(4);
        Expect(Scene->Endings == 1, "one outro is played");
    }

    Task<> Dash()
    {
        co_await Step("a dash");
        co_await Hold(Control::Space, 0.2);
        Expect(Place().y < 0.3f, "the pawn stays on the ground");
        co_await Seconds(0.6);
        const float reached = Place().z;
        Expect(reached > 4 && reached < 5.6f, "it covers about five metres");

        co_await Hold(Control::Space, 0.4);
        // Neither key may carry the pawn on: if the dash ended at z 5, anything from 5.1 up fails.
        co_await Hold(Control::Q, 0.1);
        Expect(Place().z < reached + 0.1f, "the next must wait, and there is no ability");
    }

    Task<> WalkSideways()
    {
        co_await Step("the camera follows, and never turns");
        const ObjectRef<SceneObject> camera = GameWorldEssentials::Essentials->CameraManager->Camera->Owner();
        // Read before the keys are sent, so the check below measures how far the camera itself has
        // moved.
        const float before = camera->Position().x;
        co_await Hold(Control::Left, 0.3);
        co_await Hold(Control::D, 0.8);
        co_await Seconds(0.5);
        Expect(Place().x > 4 && camera->Position().x > before + 2, "both have moved to the right");
        Expect(glm::distance(camera->Rotation() * Forward, FromAngles({55, 0, 0}) * Forward) < 0.01f,
            "it looks along z, from above");
    }
};
LIST_TYPE(ArenaSteps);

} // namespace
} // namespace Kwex::Valdor
