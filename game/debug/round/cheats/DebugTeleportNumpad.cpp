/*
 * Numbers the buttons below its object when it starts and gives each a click handler by its key.
 * Clicks on 1 to 9, and on 0 for the local player, go to the DebugTeleportPoint of that key, while
 * 0 for the bots starts a routine that moves the live bots one at a time. SetUp reads
 * PossessorMode once to choose key 0's handler, so the mode has to be set before OnStarted, and
 * the points have to be in the scene by then for their buttons to show.
 */
#include "game/debug/round/cheats/DebugTeleportNumpad.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Random.h"
#include "engine/physics/Colliders.h"
#include "engine/tasks/Tasks.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "game/debug/round/DebugPawns.h"
#include "game/debug/round/cheats/DebugTeleportPoint.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/match/playfield/QualifyTrigger.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/RunnerBotController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

// Draws a random spot around the centre of the goal's bounds. The reach is half the extents, so
// that a pawn doesn't land on the rim: extents of 4 on x allow offsets from -2 to 2.
Vector3 WellWithin(const Collider& goal)
{
    const Bounds bounds = goal.WorldBounds();
    const Vector3 reach = bounds.Extents() / 2.f;
    // A sphere gets spots at varying heights, any other collider only at the height of its centre.
    if (dynamic_cast<const SphereCollider*>(&goal))
        return bounds.Centre() + Random::InUnitSphere() * reach;
    return bounds.Centre() + Vector3(Random::Range(-reach.x, reach.x), 0, Random::Range(-reach.z, reach.z));
}

} // namespace

void DebugTeleportNumpad::Describe(TypeBuilder<DebugTeleportNumpad>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugTeleportNumpad");
    type.Base<Component>();
    type.Member("PossessorMode", &DebugTeleportNumpad::PossessorMode);
    type.Method("ReturnBots", &DebugTeleportNumpad::ReturnBots);
}
LIST_TYPE(DebugTeleportNumpad);

void DebugTeleportNumpad::OnStarted()
{
    constexpr int Keys = 10;
    int number = 1;
    // The tenth button gets 10 % 10 = 0. Buttons after it are left as they are.
    for (const ObjectRef<Button>& button : Owner().FindAllBelow<Button>())
        if (number <= Keys)
            SetUp(*button, number++ % Keys);
}

void DebugTeleportNumpad::SetUp(Button& button, int key)
{
    const bool qualifiesBots = key == 0 && PossessorMode == PossessorMode::BotPlayer;
    const bool qualifiesPlayer = key == 0 && PossessorMode == PossessorMode::LocalPlayer;
    SceneObject& object = button.Owner();
    object.Name = qualifiesBots ? "Qualify local bots" : fmt::format("POS-{}", key);
    object.Child(0).Find<Label>()->SetText(qualifiesPlayer ? "Qualify local player" : object.Name);
    object.SetActive(bool(DebugTeleportPoint::WithKey(key)));
    if (qualifiesBots)
        button.Clicked.Subscribe(*this, &DebugTeleportNumpad::OnEliminatedClick);
    else if (key != 0 || qualifiesPlayer)
        button.Clicked.Subscribe(*this, [this, key] { OnButtonClick(key); });
}

void DebugTeleportNumpad::OnButtonClick(int key) const
{
    // Looked up anew at each click, so a point that has gone since the start makes the click do
    // nothing.
    if (const ObjectRef<DebugTeleportPoint> point = DebugTeleportPoint::WithKey(key))
        point->Teleport(PossessorMode);
}

void DebugTeleportNumpad::OnEliminatedClick()
{
    // Goals are compared by the diagonal of their bounds. Those without a collider are passed
    // over, and of two equally large ones the later found wins.
    const auto diagonal = [](const Collider& collider) { return glm::length(collider.WorldBounds().Size()); };
    ObjectRef<Collider> largest;
    for (const ObjectRef<QualifyTrigger>& goal : Scenes::Current().FindAll<QualifyTrigger>())
        if (const ObjectRef<Collider> collider = goal->Owner().Find<Collider>();
            collider && (!largest || diagonal(*collider) >= diagonal(*largest)))
            largest = collider;
    // On the bots' manager, so that folding the panel away doesn't leave half of them behind.
    if (largest && BaseBotManager::Instance)
        BaseBotManager::Instance->StartRoutine(Qualify(largest, BaseBotManager::Instance->LiveBots()));
}

// Takes its arguments by value because it outlives the call that starts it. The list is that of
// the click, so bots that come later are not moved.
Routine DebugTeleportNumpad::Qualify(ObjectRef<Collider> goal, std::vector<ObjectRef<RunnerBotController>> bots)
{
    constexpr double SecondsApart = 0.1;
    for (const ObjectRef<RunnerBotController>& bot : bots) {
        // Checked at each turn, as a bot or the goal may be gone after the waits. A bot that is
        // gone still costs its 0.1 seconds.
        if (bot && goal)
            DebugPawns::Move(*bot->PawnController, WellWithin(*goal));
        co_await Seconds(SecondsApart);
    }
}

void DebugTeleportNumpad::ReturnBots()
{
    if (BaseBotManager::Instance)
        BaseBotManager::Instance->ResetBots();
}

} // namespace Kwex::Valdor
