#include "game/pawns/bots/RunnerBotController.h"

#include "engine/animation/Gradient.h"
#include "engine/base/Random.h"
#include "engine/effects/Line.h"
#include "engine/graphics/DebugLines.h"
#include "engine/navigation/NavigationGraph.h"
#include "engine/navigation/Seeker.h"
#include "engine/physics/Body.h"
#include "engine/tasks/Clock.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/BaseBotMiniManager.h"
#include "game/pawns/movement/PawnMovementController.h"

#include <fmt/format.h>

// What a bot is told and what happens to it. Its steering in each frame is in RunnerBotSteering.cpp.

namespace Kwex::Valdor {

/// After a death, a teleport or getting stuck.
static constexpr float BewilderedSeconds = 3;

double BotTime()
{
    return Clock::Current().GameTime().TotalSeconds();
}

void RunnerBotController::Describe(TypeBuilder<RunnerBotController>& type)
{
    type.Name("Kwex.Valdor.RunnerBotController");
    type.Base<Component>();
}
LIST_TYPE(RunnerBotController);

void RunnerBotController::OnCreated()
{
    PawnController = Owner().Find<Valdor::PawnController>();
}

void RunnerBotController::OnEnabled()
{
    RunnerRigidbody = Owner().Find<Body>();
    Seeker = Owner().Add<Orbis::Seeker>();
    PawnMovementController& movement = *PawnController->MovementController;
    movement.OnDie.Subscribe(*this, [this](DeathType, Vector3) { OnLocalPlayerDie(); });
    movement.OnTeleport.Subscribe(*this, [this](Vector3) { OnPlayerTeleport(); });
    movement.OnBumperHit.Subscribe(*this, [this] { OnBumperHit(*this); });
    EnablePath(DrawPath);
    Searching = false;
    SearchTarget();
}

void RunnerBotController::OnDisabled()
{
    if (PawnController && PawnController->MovementController) {
        PawnMovementController& movement = *PawnController->MovementController;
        movement.OnDie.Unsubscribe(*this);
        movement.OnTeleport.Unsubscribe(*this);
        movement.OnBumperHit.Unsubscribe(*this);
    }
    if (Seeker)
        Seeker->Destroy();
    EnablePath(false);
}

void RunnerBotController::OnDestroyed()
{
    OnDestroyEvent(*this, Target);
}

Vector3 RunnerBotController::Position() const
{
    return Owner().Position();
}

bool RunnerBotController::IsGrounded() const
{
    return PawnController->MovementController->IsGrounded;
}

LayerMask RunnerBotController::GroundMask() const
{
    return PawnController->MovementController->GroundMask;
}

/// Asked anew each time: a pawn's machine may be replaced.
Ref<IInputListener> RunnerBotController::InputListener() const
{
    return PawnController->InputListener();
}

Vector3 RunnerBotController::Goal() const
{
    return Target->Position() + TargetOffset;
}

void RunnerBotController::SetTarget(ObjectRef<SceneObject> target, Vector3 targetOffset, float delay)
{
    if (delay > 0 && TargetIsNull)
        LockTemporarily(delay);
    Target = target;
    TargetOffset = targetOffset;
    TargetIsNull = !target;
    TargetFoundInvoked = Searching = false;
    Path.clear();
    SearchTarget();
}

void RunnerBotController::ShiftTarget(Vector3 targetOffset)
{
    TargetOffset = targetOffset;
    SearchTarget();
}

void RunnerBotController::ClearTarget()
{
    Target = nullptr;
    TargetIsNull = true;
    TargetFoundInvoked = false;
}

void RunnerBotController::SetDanger(ObjectRef<SceneObject> danger)
{
    Danger = danger;
    Target = nullptr;
    TargetIsNull = true;
}

void RunnerBotController::SearchTarget()
{
    if (Searching)
        return;
    if (!Target || glm::distance(Position(), Goal()) < TargetMinDistance)
        return OnSearchFailed(*this, Target);
    if (!Seeker)
        return;
    Searching = true;
    State = BotState::Searching;
    PathIndex = 0;
    const ObjectRef<NavigationGraph> graph = NavigationGraph::Active();
    const Vector3 start = graph ? graph->NearestPoint(Position()).value_or(Position()) : Position();
    Seeker->StartPath(start, Goal(), [self = ObjectRef(this)](std::vector<Vector3> path) {
        if (self)
            self->OnPathCalculated(std::move(path));
    });
}

void RunnerBotController::OnPathCalculated(std::vector<Vector3> path)
{
    Searching = false;
    if (!Target)
        return TargetLost();
    if (glm::distance(Position(), Goal()) < TargetMinDistance)
        return TargetFound();
    for (std::size_t i = 1; i + 1 < path.size(); i++)
        path[i] = (path[i - 1] + path[i] + path[i + 1]) / 3.f;
    Path = std::move(path);
    PathIndex = 0;
    if (DrawPath && PathLine) {
        PathLine->Points = Path;
        for (Vector3& point : PathLine->Points)
            point += Up;
    }
    if (Path.empty())
        OnNoRoute(*this, Target);
}

void RunnerBotController::TargetFound()
{
    StopMoving();
    if (TargetFoundInvoked || Locked)
        return;
    Path.clear();
    State = BotState::TargetFound;
    TargetFoundInvoked = true; // first, as a handler may give the next target
    OnTargetFound(*this, Target);
}

void RunnerBotController::TargetLost()
{
    if (TargetFoundInvoked)
        return;
    State = BotState::TargetLost;
    OnTargetFound(*this, Target);
    TargetFoundInvoked = true;
}

bool RunnerBotController::IsDumb()
{
    return LastWasDumb ? LastWasDumb = false : IsDumbRaw();
}

bool RunnerBotController::IsDumbRaw()
{
    return LastWasDumb = Dumbness > Random::Range(0.f, 1.f);
}

bool RunnerBotController::IsDoubleDumb() const
{
    return Random::Range(0.f, 1.f) < Dumbness * Dumbness;
}

/// So that it doesn't die of the same mistake again and again.
void RunnerBotController::DecreaseDumbness()
{
    constexpr float AlertSeconds = 5;
    Dumbness /= 2;
    RestoringDumbness.Stop();
    RestoringDumbness = CallAfter(AlertSeconds, [this] { Dumbness = OriginalDumbness; });
}

void RunnerBotController::LockTemporarily(float maxTime)
{
    State = BotState::Locked;
    Locked = true;
    LockedSeconds = 0;
    Unlocking.Stop();
    const float longest = IsDumb() ? maxTime : maxTime / 2;
    Unlocking = CallAfter(Random::Range(0.f, longest), [this] { Locked = false; });
}

void RunnerBotController::Unlock()
{
    Unlocking.Stop();
    Locked = false;
}

void RunnerBotController::GoCrazy(float crazyTime)
{
    CrazyPhase = Random::Range(-180.f, 180.f);
    CrazyForward = Target ? Normalised(Target->Position() - Position()) : Owner().Rotation() * Forward;
    CrazyUntil = BotTime() + Random::Range(crazyTime / 2, crazyTime) + 0.5;
    LockTemporarily(BewilderedSeconds);
}

bool RunnerBotController::IsCrazy() const
{
    return BotTime() < CrazyUntil;
}

void RunnerBotController::StartOver()
{
    LockTemporarily(BewilderedSeconds);
    Danger = nullptr;
    Path.clear();
    PathIndex = 0;
    Searching = false;
}

void RunnerBotController::OnLocalPlayerDie()
{
    StartOver();
    DecreaseDumbness();
    LastPosition = Position();
    LastMoveTime = BotTime();
    CrazyUntil = 0;
    Target ? SearchTarget() : TargetLost();
    OnDeath(*this, Target);
}

void RunnerBotController::OnPlayerTeleport()
{
    StartOver();
    OnTeleport(*this, Target);
    Target ? SearchTarget() : TargetLost();
}

void RunnerBotController::SetOverrider(bool isEnabled, BaseBotMiniManager& overrider)
{
    if (isEnabled) {
        Overrider = overrider;
        return;
    }
    if (Overrider.Get() != &overrider)
        return;
    Overrider = nullptr;
    if (const Vector3* const nearest = Nearest(Path, [&](Vector3 point) { return glm::distance(point, Position()); })) {
        MoveIntentRaw = Vector3(0);
        PathIndex = static_cast<std::size_t>(nearest - Path.data());
    }
}

void RunnerBotController::OverrideGoTo(Vector3 point, BaseBotMiniManager& overrider)
{
    constexpr float Lead = 2; // it steers against its own drift
    if (!Overrider)
        Overrider = overrider;
    MoveIntentRaw = ClampLength(ZeroY(point - Position() - Lead * Normalised(RunnerRigidbody->Velocity())), 1);
}

Colour RunnerBotController::GetColor() const
{
    constexpr int Hues = 12;
    const float hue = float(BotIndex % Hues) / Hues * 6;
    const Vector3 shares = glm::clamp(glm::abs(glm::mod(hue + Vector3(0, 4, 2), 6.f) - 3.f) - 1.f, 0.f, 1.f);
    return Colour::FromVector({shares, 1});
}

std::string RunnerBotController::GetStateInfo() const
{
    if (!Target)
        return "";
    switch (State) {
    case BotState::Searching:
        return "Searching Target:\n" + Target->Name;
    case BotState::Locked:
        return "Locked";
    case BotState::TargetFound:
        return "TargetFound\n" + Target->Name;
    case BotState::TargetLost:
        return "TargetLost";
    case BotState::Override:
        return "Override\n" + (Overrider ? Overrider->OwnerName() : "");
    case BotState::EndGame:
        return "EndGame";
    case BotState::MovingToTarget:
        return "MovingToTarget\n" + Target->Name;
    case BotState::Fleeing:
        return "Fleeing\n" + (Danger ? Danger->Name : "");
    case BotState::MovingDirectlyToTarget:
        return "MovingDirectlyToTarget\n" + Target->Name;
    case BotState::None:
        break;
    }
    return "None";
}

std::string RunnerBotController::GetInfoContent() const
{
    return fmt::format("{}\n{}\nDUMB:{:.1f} %", OwnerName(), GetStateInfo(), Dumbness * 100);
}

void RunnerBotController::EnablePath(bool isEnabled)
{
    if (isEnabled && !PathLine) {
        PathLine = Owner().Add<Line>();
        PathLine->Colours = Gradient::Between(GetColor(), GetColor());
    } else if (!isEnabled && PathLine) {
        PathLine->Destroy();
    }
}

void RunnerBotController::DrawSphere(Vector3 centre, float radius) const
{
    if (DrawPath)
        DebugLines::Sphere(centre, radius, GetColor());
}

} // namespace Kwex::Valdor
