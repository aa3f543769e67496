#include "engine/objects/Component.h"

#include "engine/base/Console.h"
#include "engine/host/Engine.h"
#include "engine/objects/Routines.h"
#include "engine/objects/SceneObject.h"

#include <fmt/format.h>

namespace Orbis {

struct Component::Ties {
    std::stop_source Lifetime;
    std::vector<Ref<TaskState>> Sources;
    std::string LastName;
};

void Component::Describe(TypeBuilder<Component>& type)
{
    type.Name("Orbis.Component");
    type.Member("Enabled", &Component::Enabled);
}

Component::Component() = default;
Component::~Component() = default;

const std::string& Component::OwnerName() const
{
    return Tied && !Holder.Readable() ? Tied->LastName : Holder->Name;
}

void Component::SetEnabled(bool enabled)
{
    Enabled = enabled;
    if (!HasEnded())
        Refresh();
}

void Component::NotifyMembersChanged()
{
    Guard([this] { OnMembersChanged(); });
    if (!HasEnded())
        Refresh();
}

RoutineHandle Component::StartRoutine(Routine routine)
{
    return Launch(std::move(routine), RoutineTurn);
}

static Routine CallOnce(double seconds, std::function<void()> call)
{
    co_await Seconds(seconds);
    call();
}

/// Keeps its beat whatever the frames' lengths, but makes up for no calls that a long frame passed over.
static Routine CallAgainAndAgain(double firstAfter, TimeSpan every, std::function<void()> call)
{
    RoutineWait wait = Seconds(firstAfter);
    while (true) {
        co_await wait;
        Guard(call);
        const std::int64_t missed = (Clock::Current().GameTime() - wait.GameTime).Ticks / every.Ticks;
        wait.GameTime.Ticks += (missed + 1) * every.Ticks;
    }
}

RoutineHandle Component::CallAfter(double seconds, std::function<void()> call)
{
    return Launch(CallOnce(seconds, std::move(call)), CallTurn);
}

RoutineHandle Component::CallRepeatedly(double firstAfter, double every, std::function<void()> call)
{
    const TimeSpan beat = TimeSpan::FromSeconds(every);
    if (beat.Ticks <= 0)
        throw ArgumentError("A repeating call needs a time above 0; for every frame use OnUpdate.");
    return Launch(CallAgainAndAgain(firstAfter, beat, std::move(call)), CallTurn);
}

RoutineHandle Component::Launch(Routine routine, const std::uint32_t& turn)
{
    if (!IsAlive())
        return {};
    if (!Holder->IsActive()) {
        Console::Error(
            fmt::format("{} cannot start a routine: its object \"{}\" is inactive.", Described->ShortName(), Holder->Name));
        return {};
    }
    return Engine::Get<Routines>().Start(std::move(routine), Ref<Shared>(this), turn);
}

Component::Ties& Component::GetTies()
{
    if (!Tied)
        Tied = std::make_unique<Ties>();
    return *Tied;
}

std::stop_token Component::Lifetime()
{
    if (Parted)
        GetTies().Lifetime.request_stop();
    return GetTies().Lifetime.get_token();
}

void Component::CancelAtEnd(Ref<TaskState> source)
{
    if (Parted) {
        source->TryFail(std::make_exception_ptr(CancelledError()));
        return;
    }
    std::erase_if(GetTies().Sources, [](const Ref<TaskState>& known) { return known->IsDone() || known->HasOneOwner(); });
    Tied->Sources.push_back(std::move(source));
}

void Component::OnStep()
{
    Engine::Current().Components.Leave(*this, FrameCallback::Step);
}

void Component::OnUpdate()
{
    Engine::Current().Components.Leave(*this, FrameCallback::Update);
}

void Component::OnLateUpdate()
{
    Engine::Current().Components.Leave(*this, FrameCallback::LateUpdate);
}

void Component::OnRendered()
{
    Engine::Current().Components.Leave(*this, FrameCallback::Rendered);
}

/// Brings the callbacks in line with the flags. These change first, as a callback may change them again.
void Component::Refresh()
{
    const auto isActive = [this] { return IsAlive() && Holder->IsActive(); };
    if (!Created && isActive()) {
        Created = true;
        Guard([this] { OnCreated(); });
    }
    const bool running = Enabled && isActive();
    if (running == Running)
        return;
    Running = running;
    if (running) {
        Engine::Current().Components.Join(*this);
        Guard([this] { OnEnabled(); });
    } else {
        Engine::Current().Components.Leave(*this);
        Guard([this] { OnDisabled(); });
    }
}

void Component::BecomeAbsent()
{
    MarkDoomed();
    StopAllRoutines();
    CancelCalls();
}

/// The last callbacks, and the end of all that is tied to it.
void Component::Part()
{
    if (std::exchange(Parted, true))
        return;
    if (Created)
        Guard([this] { OnDestroyed(); });
    Guard([this] { OnRemoved(); });
    if (!Tied)
        return;
    Tied->Lifetime.request_stop();
    for (const Ref<TaskState>& source : std::exchange(Tied->Sources, {}))
        source->TryFail(std::make_exception_ptr(CancelledError()));
}

void Component::Release()
{
    if (HasEnded())
        return;
    if (!HasOneOwner() && Holder.Readable())
        GetTies().LastName = Holder->Name;
    EndLife();
}

void Component::RunPartingCallbacks()
{
    if (HasEnded())
        return;
    Refresh();
    Part();
}

void Component::BecomeUnreadable()
{
    if (HasEnded()) // with its whole object
        return;
    Release();
    if (SceneObject* const holder = Holder.Readable()) // a sleeping tree may have been let go meanwhile
        holder->Remove(*this);
}

} // namespace Orbis
