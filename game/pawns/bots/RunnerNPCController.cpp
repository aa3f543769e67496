#include "game/pawns/bots/RunnerNPCController.h"

#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "engine/tasks/Clock.h"
#include "framework/application/Lookups.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/PlayerParts.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/NPCPath.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void RunnerNPCController::Describe(TypeBuilder<RunnerNPCController>& type)
{
    type.Name("Kwex.Valdor.RunnerNPCController");
    type.Base<Component>();
    type.Required("PawnController", &RunnerNPCController::PawnController);
    type.Required("NpcPath", &RunnerNPCController::NpcPath);
    type.Member("CanJump", &RunnerNPCController::CanJump);
    type.Method("SetReady", &RunnerNPCController::SetReady);
    type.Method("SetReadyTrue", &RunnerNPCController::SetReadyTrue);
}
LIST_TYPE(RunnerNPCController);

void RunnerNPCController::Init(Ref<GameModeConfig> gameModeConfig)
{
    PawnController->Init(PawnData::Empty(), PossessorMode::Npc, std::move(gameModeConfig), nullptr,
        GetService<IAccountService>()->CreateEmptyPlayerAbilities());
    PointIndex = 0;
    WayPoints = NpcPath->GetWayPoints();
    WayPointInterval = NpcPath->IntervalBetweenWayPoints;
    PawnController->LoadCharacter(nullptr); // it keeps the model that its object has
}

void RunnerNPCController::AssignNewPath(ObjectRef<NPCPath> path)
{
    PawnController->InputListener()->OnMoveCanceled();
    NpcPath = path;
    PointIndex = 0;
    WayPoints = path->GetWayPoints();
    Ready = true;
}

void RunnerNPCController::JumpPress()
{
    if (std::exchange(Jumping, true))
        return;
    PawnController->InputListener()->OnJumpStarted();
    CallAfter(Random::Range(1.f, 1.5f), [this] {
        PawnController->InputListener()->OnJumpCanceled();
        Jumping = false;
    });
}

void RunnerNPCController::OnEnabled()
{
    PawnController->MovementController->OnTeleport.Subscribe(*this, &RunnerNPCController::OnPlayerTeleport);
}

void RunnerNPCController::OnDisabled()
{
    if (PawnController && PawnController->MovementController)
        PawnController->MovementController->OnTeleport.Unsubscribe(*this);
    Jumping = false;
}

void RunnerNPCController::OnUpdate()
{
    if (!Ready)
        return;
    const Ref<IInputListener> input = PawnController->InputListener();
    if (WaitTime > 0) {
        WaitTime -= Clock::Current().FrameSeconds();
        return input->OnMoveCanceled();
    }
    if (PointIndex >= WayPoints.size()) {
        Ready = false;
        return input->OnMoveCanceled();
    }
    const Vector3 direction = NextDirection();
    if (CanJump && IsJumpWanted())
        JumpPress();
    IsZero(direction) ? input->OnMoveCanceled() : input->OnMovePerformed(direction);
}

Vector3 RunnerNPCController::NextDirection()
{
    constexpr float Reached = 0.5f, Astray = 1.5f;
    const Vector3 position = Owner().Position(), to = WayPoints[PointIndex];
    if (Distance2d(position, to) < Reached) {
        if (PointIndex + 1 < WayPoints.size()) {
            PointIndex++;
            WaitTime = WayPointInterval;
        }
        return Vector3(0);
    }
    const Vector3 from = WayPoints[PointIndex > 0 ? PointIndex - 1 : 0], leg = to - from;
    const Vector3 onRoute = from + leg * InverseLerp(0, glm::dot(leg, leg), glm::dot(position - from, leg));
    return Normalised(ZeroY((Distance2d(position, onRoute) > Astray ? onRoute : to) - position));
}

bool RunnerNPCController::IsJumpWanted() const
{
    constexpr float HighestStep = 0.25f;
    const SceneObject& runner = PawnController->MovementController->Owner();
    const auto ground = Physics::RayCast(runner.Position() + runner.Rotation() * (Up * 4.f + Forward), -Up, 100);
    return !ground || ground->Point.y - runner.Position().y > HighestStep;
}

/// It goes on with the nearest point that lies towards the end; if none does, with the last.
void RunnerNPCController::OnPlayerTeleport(Vector3)
{
    if (WayPoints.empty())
        return;
    const Vector3 position = Owner().Position(), toEnd = WayPoints.back() - position;
    PointIndex = WayPoints.size() - 1;
    for (std::size_t i = WayPoints.size(); i-- > 0;)
        if (glm::dot(toEnd, WayPoints[i] - position) > 0
            && glm::distance(WayPoints[i], position) <= glm::distance(WayPoints[PointIndex], position))
            PointIndex = i;
}

} // namespace Kwex::Valdor
