/*
 * Opens the road screen for three players who differ in level, experience and pending rewards.
 * Each player is set before the push, so that the screen opens on that state.
 */
#include "game/screens/lumoroad/LumoRoadSceneData.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

SCREEN_SAMPLE(LumoRoad)
{
    co_await sample->SetPlayer(R"({"Level": 10, "Xp": 130, "PendingRewards": [9]})");
    sample->Push(MakeRef<LumoRoadSceneData>(SourceScene::Home));
}

SCREEN_SAMPLE(LumoRoadStart)
{
    co_await sample->SetPlayer(R"({"Level": 12, "Xp": 40, "PendingRewards": [1, 2, 3, 4]})");
    sample->Push(MakeRef<LumoRoadSceneData>(SourceScene::Home));
    // Tapped only after the push, since the button is on the opened screen.
    co_await sample->Tap("SafeArea/ButtonInfo");
}

SCREEN_SAMPLE(LumoRoadEnd)
{
    co_await sample->SetPlayer(R"({"Level": 20, "Xp": 300, "PendingRewards": [20]})");
    sample->Push(MakeRef<LumoRoadSceneData>(SourceScene::Home));
}

} // namespace Kwex::Valdor
