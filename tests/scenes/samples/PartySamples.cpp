/*
 * Opens the party screen and the input for a party code, the latter also as it looks after a
 * touch.
 */
#include "engine/input/Hand.h"
#include "game/screens/party/PartyInputCodeScene.h"
#include "game/screens/party/PartySceneData.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

SCREEN_SAMPLE(Party)
{
    co_return sample->OpenOverlay(
        MakeRef<PartySceneData>(PartyAnalyticsSourceElement::PartyNavigation, SourceScene::Home), false);
}

SCREEN_SAMPLE(PartyInputCode)
{
    co_return sample->OpenOverlay(MakeRef<PartyInputCodeSceneData>());
}

/// With the keyboard that a finger is given.
SCREEN_SAMPLE(PartyInputCodeByTouch)
{
    // The tap lies outside the screen, so it counts as a touch without pressing anything. It must
    // come before the overlay opens.
    co_await Hand::TapAt({-1, -1});
    sample->OpenOverlay(MakeRef<PartyInputCodeSceneData>());
}

} // namespace Kwex::Valdor
