/*
 * Puts the debug panel into each new round once its pawns are ready, and keeps the game info
 * display supplied with the scene's extra text. OnUpdate watches for a change of world and starts
 * Equip for it. Equip waits, remembers the scene in RoundScene for later updates, and creates the
 * panel.
 */
#include "game/debug/round/DebugRoundTools.h"

#include "engine/assets/Scenes.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/pawns/PawnController.h"
#include "game/screens/debug/DebugGameInfoManager.h"

namespace Kwex::Valdor {

namespace {

bool ArePawnsReady(const GameWorldEssentials& world)
{
    if (world.GameStateManager->GetCurrentState() == LocalGameState::Connecting)
        return false;
    const std::vector<ObjectRef<PawnController>> pawns = Scenes::Current().FindAll<PawnController>();
    // all_of is true for an empty list, so a round whose pawns don't exist yet has to be ruled out
    // separately.
    return !pawns.empty() && std::ranges::all_of(pawns, [](const ObjectRef<PawnController>& pawn) { return pawn->Loaded; });
}

} // namespace

void DebugRoundTools::Describe(TypeBuilder<DebugRoundTools>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugRoundTools");
    type.Base<Component>();
    type.Required("Panel", &DebugRoundTools::Panel);
}
LIST_TYPE(DebugRoundTools);

void DebugRoundTools::OnStarted()
{
    GetPersistentObject<DebugGameInfoManager>()->StartUpdating();
}

void DebugRoundTools::OnUpdate()
{
    if (GameWorldEssentials::Essentials && GameWorldEssentials::Essentials != EquippedWorld) {
        // Noted before the routine starts, or each frame of the wait would start another one and
        // the round would get several panels.
        EquippedWorld = GameWorldEssentials::Essentials;
        StartRoutine(Equip(EquippedWorld));
    }
    if (RoundScene)
        GetPersistentObject<DebugGameInfoManager>()->SetExtraInfo(RoundScene->DebugExtraInfo());
}

Routine DebugRoundTools::Equip(ObjectRef<GameWorldEssentials> world)
{
    if (!GameCanvasEssentials::Essentials || !world->GameStateManager) // a few pawns on show are no round
        co_return;

    // The world can go away during the wait. An empty reference ends it, and the test below then
    // leaves without a panel.
    co_await Until([world] { return !world || ArePawnsReady(*world); });
    if (!world)
        co_return;
    // Stays empty in a round without a multiplayer scene, and OnUpdate then sends no extra info.
    RoundScene = Scenes::Current().Find<BaseMultiplayerGameScene>();
    // Made a child of the world, so that the panel belongs to this round and not to the tools,
    // which serve several.
    Instantiate(Panel, &world->Owner());
}

} // namespace Kwex::Valdor
