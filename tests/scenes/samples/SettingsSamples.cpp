/*
 * Registers samples of the settings overlay and the modals that belong to it. Some end as soon as
 * the overlay is asked for, others go on with taps to reach a state inside it. OpenOverlay does
 * not wait for the scene, so it is Tap, which waits for its object to be in reach, that keeps the
 * steps in order.
 */
#include "game/debug/launchers/MockAccounts.h"
#include "game/screens/settings/SettingsSceneData.h"
#include "game/screens/settings/account/DataManagementModalScene.h"
#include "game/screens/settings/account/PlayerConflictModalScene.h"
#include "game/screens/settings/account/PlayerSyncModalScene.h"
#include "game/screens/settings/locale/CountrySelectionModalScene.h"
#include "game/screens/settings/locale/LanguageSelectionModalScene.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

SCREEN_SAMPLE(Settings)
{
    co_return sample->OpenOverlay(MakeRef<SettingsSceneData>());
}

SCREEN_SAMPLE(SettingsSupport)
{
    sample->OpenOverlay(MakeRef<SettingsSceneData>());
    co_await sample->Tap("Screen/SafeArea/Shortcuts/Support/Button");
}

SCREEN_SAMPLE(LanguageSelectionModal)
{
    co_return sample->OpenOverlay(MakeRef<LanguageSelectionModalSceneData>());
}

// The row is tapped before the action, and the script ends there, which leaves what the action
// brings up on the screen.
SCREEN_SAMPLE(LanguageQuestion)
{
    sample->OpenOverlay(MakeRef<LanguageSelectionModalSceneData>());
    co_await sample->Tap("Panels/List/Panel/Details/Window/Content/Row");
    co_await sample->Tap("Panels/List/Panel/Action");
}

SCREEN_SAMPLE(CountrySelectionModal)
{
    co_return sample->OpenOverlay(MakeRef<CountrySelectionModalSceneData>());
}

SCREEN_SAMPLE(DataManagementModal)
{
    co_return sample->OpenOverlay(MakeRef<DataManagementModalSceneData>());
}

SCREEN_SAMPLE(EraseQuestion)
{
    sample->OpenOverlay(MakeRef<DataManagementModalSceneData>());
    co_await sample->Tap("Terms/Panel/Action");
}

SCREEN_SAMPLE(PlayerSyncModal)
{
    co_return sample->OpenOverlay(MakeRef<PlayerSyncModalSceneData>(MockAccounts::ToSync()));
}

SCREEN_SAMPLE(PlayerConflictModal)
{
    // A name of wide letters tries the room for text. SetPlayer is awaited so that the account has
    // the push before the modal opens.
    co_await sample->SetPlayer(R"({"Name": "WWWWWWWWWWWWWWWW"})");
    sample->OpenOverlay(MakeRef<PlayerConflictModalSceneData>(MockAccounts::Conflict()));
}

} // namespace Kwex::Valdor
