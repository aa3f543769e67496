#include "engine/input/EventSystem.h"

#include "engine/assets/Scenes.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Raycaster.h"
#include "engine/host/Engine.h"
#include "engine/input/HandlerSearch.h"
#include "engine/input/Handlers.h"
#include "engine/input/Input.h"
#include "engine/input/SelectionSearch.h"
#include "engine/input/TrackedPointer.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/MainButton.h"
#include "engine/widgets/TextField.h"

namespace Orbis {

namespace {

constexpr float FirstRepeatSeconds = 0.4f;
constexpr float RepeatSeconds = 0.1f;

// Presses that follow each other sooner and closer than this are one row of taps.
constexpr TimeSpan Pause = TimeSpan::FromSeconds(0.6);
constexpr float FingerWidth = 4; // in drag thresholds

struct RunningEventSystems final : System {
    std::vector<ObjectRef<EventSystem>> All;
};

/// One of the four directions, or none for a stick that is hardly tilted.
Vector2 HeadingOf(Vector2 stick)
{
    if (glm::length(stick) < 0.5f)
        return {0, 0};
    return std::abs(stick.x) > std::abs(stick.y) ? Vector2{glm::sign(stick.x), 0} : Vector2{0, glm::sign(stick.y)};
}

} // namespace

void EventSystem::Describe(TypeBuilder<EventSystem>& type)
{
    type.Name("Orbis.EventSystem");
    type.Base<Component>();
    type.Member("Actions", &EventSystem::Actions);
    type.Member("DragThreshold", &EventSystem::Threshold);
    type.Member("SendsNavigationEvents", &EventSystem::SendsNavigationEvents);
}
LIST_TYPE(EventSystem);

EventSystem::EventSystem() = default;
EventSystem::~EventSystem() = default;

ObjectRef<EventSystem> EventSystem::Current()
{
    auto& all = Engine::Get<RunningEventSystems>().All;
    std::erase(all, nullptr);
    return all.empty() ? nullptr : all.back();
}

bool EventSystem::IsCurrent() const
{
    return Current().Get() == this;
}

int EventSystem::DragThreshold() const
{
    return Threshold > 0 ? Threshold : std::max(10, int(Engine::Get<Screen>().Dpi * 0.1f));
}

bool EventSystem::PressBeganThisFrame() const
{
    return Engine::Get<Input>().PressBeganThisFrame() || TappedInFrame == Clock::Current().Frame();
}

void EventSystem::OnEnabled()
{
    if (const ObjectRef<EventSystem> former = Current())
        former->DropPointers(); // it would never hear of their release
    Engine::Get<RunningEventSystems>().All.emplace_back(this);
    SetActions(UsedActions ? UsedActions : Actions.Get());
}

void EventSystem::OnDisabled()
{
    std::erase(Engine::Get<RunningEventSystems>().All, ObjectRef<EventSystem>(this));
    Subscriptions.clear();
    Heading = {0, 0};
    DropPointers();
}

void EventSystem::DropPointers()
{
    for (const auto& [id, pointer] : std::exchange(Pointers, {}))
        pointer->Leave();
}

void EventSystem::SetActions(Ref<InputActions> actions)
{
    UsedActions = actions ? std::move(actions) : AssetRef<InputActions>("input/Interface.json").Get();
    if (!IsRunning())
        return;
    Input& input = Engine::Get<Input>();
    Subscriptions.clear();
    Subscriptions.push_back(input.PointerChanged.Subscribe([this](const PointerChange& change) { Follow(change); }));
    Subscriptions.push_back(input.WheelTurned.Subscribe([this](const WheelTurn& turn) { Follow(turn); }));
    const auto switchOn = [&](std::string_view path) {
        const Ref<InputAction> action = UsedActions ? UsedActions->Find(path) : nullptr;
        if (action)
            action->Enable();
        return action;
    };
    switchOn("UI/Click");
    if (const Ref<InputAction> submit = switchOn("UI/Submit"))
        Subscriptions.push_back(submit->Performed.Subscribe([this](const InputActionEvent&) { Submit(); }));
    if (const Ref<InputAction> tap = switchOn("UI/Tap"))
        Subscriptions.push_back(tap->Started.Subscribe([this](const InputActionEvent&) { TapMainButton(); }));
    if (const Ref<InputAction> tap = switchOn("UI/TapOrJump"))
        Subscriptions.push_back(tap->Started.Subscribe([this](const InputActionEvent&) {
            if (!LeavesSpaceToGame)
                TapMainButton();
        }));
    if (const Ref<InputAction> navigate = switchOn("UI/Navigate"))
        for (auto* event : {&navigate->Performed, &navigate->Cancelled})
            Subscriptions.push_back(event->Subscribe([this](const InputActionEvent& change) { Steer(change); }));
}

void EventSystem::OnUpdate()
{
    for (const auto& [id, pointer] : std::map(Pointers)) { // a copy: a handler may switch this off
        if (!IsCurrent())
            break;
        if (id == MouseId)
            pointer->LookAgain();
        pointer->OfferPress(float(DragThreshold()));
    }
    SecondsToNextMove -= Clock::Current().RealFrameSeconds();
    if (Heading != Vector2{0} && SecondsToNextMove <= 0) {
        SecondsToNextMove = RepeatSeconds;
        Move();
    }
}

void EventSystem::Select(ObjectRef<SceneObject> object)
{
    if (object == Selection)
        return;
    Tell<ISelectHandler>(std::exchange(Selection, object), &ISelectHandler::OnDeselect);
    if (object == Selection) // unless who was deselected chose another
        Tell<ISelectHandler>(object, &ISelectHandler::OnSelect);
}

void EventSystem::Follow(const PointerChange& change)
{
    if (!IsCurrent())
        return;
    auto& known = Pointers[change.Id];
    if (!known)
        known = std::make_shared<TrackedPointer>(change.Id, change.Position);
    const std::shared_ptr<TrackedPointer> pointer = known;
    pointer->MoveTo(change.Position, float(DragThreshold()));
    if (change.Phase == PointerPhase::Pressed) {
        Navigating = false;
        if (!FindHandling<ISelectionKeeper>(pointer->Hit()))
            Select(FindHandling<ISelectHandler>(pointer->Hit(), std::mem_fn(&ISelectHandler::CanBeSelected)));
        pointer->Press(IsHammering(change.Position));
    } else if (change.Phase == PointerPhase::Released) {
        HasHammeredButton |= pointer->Release();
    }
    // A lifted finger is over nothing.
    if (change.Phase == PointerPhase::Lost || (change.Phase == PointerPhase::Released && change.Id != MouseId)) {
        Pointers.erase(change.Id);
        pointer->Leave();
    }
}

/// Remembers the press for the next call, so call it exactly once for each.
bool EventSystem::IsHammering(Vector2 place)
{
    const bool isElsewhere = glm::distance(place, std::exchange(LastPress, place)) > FingerWidth * float(DragThreshold());
    // All presses of a long frame arrive at its end, so this one may have come as early as its start: a hitch is no pause.
    const Clock& clock = Clock::Current();
    const TimeSpan earliest = clock.RealTime() - TimeSpan::FromSeconds(clock.RealFrameSeconds());
    if (earliest - std::exchange(LastPressTime, clock.RealTime()) >= Pause || isElsewhere)
        HasHammeredButton = false;
    return HasHammeredButton;
}

void EventSystem::Follow(const WheelTurn& turn)
{
    if (IsCurrent())
        Tell<IWheelHandler>(
            FindHandling<IWheelHandler>(Raycaster::TopmostAt(turn.Position).Object), &IWheelHandler::OnWheel, turn.Notches);
}

void EventSystem::Steer(const InputActionEvent& event)
{
    const Vector2 before = std::exchange(Heading, HeadingOf(event.Value));
    if (Heading == Vector2{0})
        IsHeldForOthers = false;
    if (Heading == before || Heading == Vector2{0})
        return;
    SecondsToNextMove = FirstRepeatSeconds;
    Move();
}

void EventSystem::Move()
{
    if (!SendsNavigationEvents || !IsCurrent()) {
        IsHeldForOthers = true;
        return;
    }
    Navigating = true;
    if (IsHeldForOthers)
        return;
    const bool hasSelection = Selection && IsWithinReach(*Selection);
    bool isUsedUp = false;
    if (hasSelection)
        Tell<ISelectHandler>(Selection, [&](ISelectHandler& handler) { isUsedUp |= handler.OnMove(Heading); });
    if (isUsedUp)
        return;
    if (const auto next = hasSelection && Selection ? FindNextSelectable(*Selection, Heading) : FindFirstSelectable()) {
        ScrollIntoView(*next);
        Select(next);
    }
}

void EventSystem::Submit()
{
    if (!SendsNavigationEvents || !IsCurrent() || !Selection || !IsWithinReach(*Selection))
        return;
    Navigating = true;
    Tell<ISelectHandler>(Selection, &ISelectHandler::OnSubmit);
}

void EventSystem::TapMainButton()
{
    if (SendsNavigationEvents || !IsCurrent() || Engine::Get<Input>().IsTyping())
        return;
    TappedInFrame = Clock::Current().Frame();
    const auto buttons = Scenes::Current().FindAll<MainButton>(); // from the lowest scene up
    const auto topmost
        = std::ranges::find_if(buttons.rbegin(), buttons.rend(), [](const auto& button) { return button->IsReachable(); });
    if (topmost != buttons.rend())
        return (*topmost)->Tap();
    if (const ObjectRef<TextField> field = Selection ? Selection->Find<TextField>() : nullptr; field && IsWithinReach(*Selection))
        field->Focus();
}

} // namespace Orbis
