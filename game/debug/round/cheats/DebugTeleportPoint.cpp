/*
 * Finds teleport points by key and moves the pawns of one driver to them. While a point is enabled
 * it also listens to the input action named after its key; OnEnabled takes that action and
 * OnDisabled gives it back, so the two have to stay mirror images.
 */
#include "game/debug/round/cheats/DebugTeleportPoint.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Random.h"
#include "engine/input/InputActions.h"
#include "game/debug/round/DebugPawns.h"
#include "game/pawns/PawnController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void DebugTeleportPoint::Describe(TypeBuilder<DebugTeleportPoint>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugTeleportPoint");
    type.Base<Component>();
    type.Member("Key", &DebugTeleportPoint::Key);
    type.Member("InputActionAsset", &DebugTeleportPoint::InputActionAsset);
}
LIST_TYPE(DebugTeleportPoint);

void DebugTeleportPoint::OnEnabled()
{
    const InputActions* const actions = InputActionAsset.Peek();
    if (!actions)
        return;
    // Key 3 listens to "Debug/3". A Key changed later counts only from the next enabling.
    Shortcut = Ref(&actions->Get(fmt::format("Debug/{}", Key)));
    Presses = Shortcut->Performed.Subscribe([this](const InputActionEvent&) { Teleport(PossessorMode::LocalPlayer); });
    Shortcut->Enable();
}

void DebugTeleportPoint::OnDisabled()
{
    Presses.End();
    // Shortcut is null if there were no input actions on enabling. Clearing it keeps a second call
    // from disabling the action again.
    if (Shortcut)
        std::exchange(Shortcut, nullptr)->Disable();
}

ObjectRef<DebugTeleportPoint> DebugTeleportPoint::WithKey(int key)
{
    for (const ObjectRef<DebugTeleportPoint>& point : Scenes::Current().FindAll<DebugTeleportPoint>())
        if (point->Key == key)
            return point;
    return {};
}

void DebugTeleportPoint::Teleport(PossessorMode possessor) const
{
    constexpr float Spread = 3;
    Vector2 offset{0};
    for (const ObjectRef<PawnController>& pawn : DebugPawns::DrivenBy(possessor)) {
        DebugPawns::Move(*pawn, Owner().Position() + Vector3(offset.x, 0, offset.y));
        // Drawn after the move, so the first pawn uses the zero offset and each later one its own,
        // up to 3 units away on the ground plane.
        offset = Spread * Random::InUnitCircle();
    }
}

} // namespace Kwex::Valdor
