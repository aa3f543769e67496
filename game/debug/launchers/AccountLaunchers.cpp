/*
 * Opens the two account modals, for a conflict and for a sync, as overlays filled with mock
 * accounts. A tap reaches OnClickButton through DebugButton, which wraps the mock in the modal's
 * scene data and hands it to PushOverlay.
 */
#include "game/debug/DebugButton.h"
#include "game/debug/launchers/MockAccounts.h"
#include "game/screens/settings/account/PlayerConflictModalScene.h"
#include "game/screens/settings/account/PlayerSyncModalScene.h"

namespace Kwex::Valdor {

namespace {

class DebugOpenPlayerConflictModalController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenPlayerConflictModalController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenPlayerConflictModalController");
        type.Base<DebugButton>();
    }

private:
    // New scene data is made at each tap. The second argument is left out, so withVisibleOverlay
    // is true.
    Task<> OnClickButton() override { return PushOverlay(MakeRef<PlayerConflictModalSceneData>(MockAccounts::Conflict())); }
};
LIST_TYPE(DebugOpenPlayerConflictModalController);

class DebugOpenPlayerSyncModalController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenPlayerSyncModalController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenPlayerSyncModalController");
        type.Base<DebugButton>();
    }

private:
    // Hands back PushOverlay's own task, so this needs no coroutine of its own.
    Task<> OnClickButton() override { return PushOverlay(MakeRef<PlayerSyncModalSceneData>(MockAccounts::ToSync())); }
};
LIST_TYPE(DebugOpenPlayerSyncModalController);

} // namespace

} // namespace Kwex::Valdor
