/*
 * Connects the debug pages to the round that is running when the panel is created. OnCreated first
 * wires the tools that work in any round, and then looks at the pawns, the session and the mode in
 * turn. Each of those steps searches the scene for what a page needs, hides the page's objects
 * through Offer if it isn't there, and otherwise hands it to the tool. Events are subscribed with
 * the panel as their owner, while the shared path switch and input action are put back in
 * OnDestroyed.
 */
#include "game/debug/round/DebugRoundPanel.h"

#include "engine/assets/Scenes.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/input/InputActions.h"
#include "engine/text/Label.h"
#include "engine/widgets/Toggle.h"
#include "game/debug/DebugPanelToggles.h"
#include "game/debug/DebugUiToggle.h"
#include "game/debug/round/BenchmarkDrone.h"
#include "game/debug/round/DebugPawns.h"
#include "game/debug/round/cheats/DebugTeleportNumpad.h"
#include "game/debug/round/cheats/DebugToggleElimination.h"
#include "game/debug/round/cheats/InvisibleWallsHideRenderers.h"
#include "game/debug/round/entities/DebugEcsManager.h"
#include "game/debug/round/tuning/DebugAbilities.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/playfield/EliminationZone.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/modes/coins/SupScene.h"
#include "game/modes/flags/Ctf2Scene.h"
#include "game/modes/flagtrail/CtvTriviaSet.h"
#include "game/modes/memorydoors/MmdScene.h"
#include "game/modes/patterntiles/tutorial/PtrMiniScene.h"
#include "game/modes/snakes/MvwScene.h"
#include "game/modes/tag/JkpScene.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/session/IGameSession.h"
#include "game/session/SessionEcs.h"
#include "game/session/systems/IOrbisSyncSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void DebugRoundPanel::Describe(TypeBuilder<DebugRoundPanel>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugRoundPanel");
    type.Base<Component>();
    type.Required("InputActionAsset", &DebugRoundPanel::InputActionAsset);
    type.Required("PawnViews", &DebugRoundPanel::PawnViews);
    type.Required("DroneResult", &DebugRoundPanel::DroneResult);
    type.Required("WallsToggle", &DebugRoundPanel::WallsToggle);
    type.Required("Parts", &DebugRoundPanel::Parts);
    type.Method("FlyDrone", &DebugRoundPanel::FlyDrone);
}
LIST_TYPE(DebugRoundPanel);

namespace {

constexpr std::string_view ResetBots = "Debug/ResetBots";

} // namespace

template <class Tool>
Tool& DebugRoundPanel::FindTool() const
{
    // Searches inactive objects too, since a tool may sit on a page that is closed or hidden. The
    // result is dereferenced unchecked, so the template has to contain each tool asked for.
    return *Owner().FindBelow<Tool>(Inactive::Include);
}

void DebugRoundPanel::OnCreated()
{
    FindTool<DebugPanelToggles>().RegisterListeners();
    FindTool<DebugUiToggle>().CanvasGroupsToHide = {GameCanvasEssentials::Essentials->Owner().Find<CanvasGroup>()};
    WallsToggle->ValueChanged.Subscribe(
        *this, [this](bool areShown) { FindTool<InvisibleWallsHideRenderers>().ShowRenderers(areShown); });
    BindPawns();
    BindSession();
    BindMode();
}

void DebugRoundPanel::OnDestroyed()
{
    RunnerBotController::DrawPath = false; // as the next round's switch will say
    // Also runs after a round without a server, in which BindSession never enabled the action.
    InputActionAsset->Get(ResetBots).Disable();
}

// Can hide but never show: an object that is already off stays off. An object listed under two
// parts therefore needs both, whichever is offered first; with "Server" offered and "Abilities"
// not, it ends up hidden. The part must be a key of Parts, or at() throws.
void DebugRoundPanel::Offer(std::string_view part, bool isOffered) const
{
    for (const ObjectRef<SceneObject>& object : Parts.at(std::string(part)))
        object->SetActive(isOffered && object->IsActiveSelf());
}

void DebugRoundPanel::BindPawns()
{
    const GameWorldEssentials& world = *GameWorldEssentials::Essentials;
    for (const ObjectRef<PawnController>& pawn : Scenes::Current().FindAll<PawnController>())
        AddViews(*pawn);
    // The loop above serves the pawns that are already there, this the ones created later. With
    // just one of the two, some pawns would have no views.
    world.PawnManager->OnPawnCreated.Subscribe(*this, &DebugRoundPanel::AddViews);

    const std::vector<ObjectRef<PawnController>> local = DebugPawns::DrivenBy(PossessorMode::LocalPlayer);
    // A local pawn alone isn't enough: the round also needs an abilities manager and a multiplayer
    // scene. The test for an empty list comes first and also guards the front() below.
    const bool hasAbilities = !local.empty() && world.AbilitiesManager && Scenes::Current().Find<BaseMultiplayerGameScene>();
    if (hasAbilities)
        FindTool<DebugAbilities>().Attach(*local.front());
    Offer("Player", !local.empty());
    Offer("Abilities", hasAbilities);
}

void DebugRoundPanel::AddViews(PawnController& pawn)
{
    Instantiate(PawnViews, &pawn.Owner());
}

/// A tutorial has no server, and so neither entities nor bots.
void DebugRoundPanel::BindSession()
{
    const ObjectRef<BaseMultiplayerGameScene> scene = Scenes::Current().Find<BaseMultiplayerGameScene>();
    Offer("Server", bool(scene));
    // Stands before the early return, because a lesson has to get its listener even when there is
    // no multiplayer scene.
    if (const ObjectRef<PtrMiniScene> lesson = Scenes::Current().Find<PtrMiniScene>())
        lesson->DebugAddPanelListener();
    if (!scene)
        return;
    scene->DebugAddPanelListener();
    // The entity tool gets its sync system by way of the scene's session, so this can only follow
    // the return above.
    FindTool<DebugEcsManager>().Init(scene->Round().GameSession->Ecs()->SyncSystem());

    InputAction& reset = InputActionAsset->Get(ResetBots);
    reset.Performed.Subscribe(*this, [this](const InputActionEvent&) { FindTool<DebugTeleportNumpad>().ReturnBots(); });
    // The action is enabled here and not in OnCreated, so the key does nothing in a round that has
    // no bots to bring back.
    reset.Enable();
}

// The mode is recognised by which types the scene holds, not by a setting. A search that finds
// nothing gives an empty reference, which Offer receives as false.
void DebugRoundPanel::BindMode()
{
    const Scenes& scenes = Scenes::Current();
    Offer("Snakes", bool(scenes.Find<MvwScene>()));
    Offer("Steps", bool(scenes.Find<MmdScene>()));
    Offer("Countries", bool(scenes.Find<CtvTriviaSet>()));
    Offer("Tag", bool(scenes.Find<JkpScene>()));
    Offer("Coins", bool(scenes.Find<SupScene>()));

    const ObjectRef<EliminationZone> zone = scenes.Find<EliminationZone>();
    Offer("Zone", bool(zone));
    // The tool is given the zone's whole object, not the component.
    if (zone)
        FindTool<DebugToggleElimination>().EliminationZone = zone->Owner();

    const ObjectRef<BaseFlagsScene> teams = scenes.Find<BaseFlagsScene>();
    Offer("Teams", bool(teams));
    if (teams)
        teams->InitDebugScoreButtons();
}

void DebugRoundPanel::FlyDrone()
{
    BenchmarkDrone& drone = FindTool<BenchmarkDrone>();
    // Blocks until the pictures are finished, and must come before RenderedFrames, which tells of
    // the last run. Forty pictures in 200 ms are reported as "40 pictures in 200 ms: 5.0 ms each".
    const double milliseconds = drone.RenderCameras();
    DroneResult->SetText(fmt::format(
        "{} pictures in {:.0f} ms: {:.1f} ms each", drone.RenderedFrames(), milliseconds, milliseconds / drone.RenderedFrames()));
}

} // namespace Kwex::Valdor
