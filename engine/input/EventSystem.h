#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/input/InputActions.h"
#include "engine/input/InputEvents.h"
#include "engine/objects/Component.h"

#include <map>
#include <memory>

namespace Orbis {

class TrackedPointer;

/// Brings pointers and navigation to the handlers of `Handlers.h`. Without one nothing can be touched; of several only the
/// one that began to run last works.
class EventSystem final : public Component {
public:
    static void Describe(TypeBuilder<EventSystem>& type);

    /// Absent if none runs.
    static ObjectRef<EventSystem> Current();

    EventSystem();
    ~EventSystem() override;

    /// How many pixels a pointer moves before a drag begins. Unless it is set: a tenth of an inch, at least 10.
    int DragThreshold() const;

    /// Whether arrow keys and gamepad move the selection and submit it. What was held before must be let go first: whoever runs
    /// as a screen opens isn't choosing there yet.
    bool SendsNavigationEvents = true;

    /// While they are off, Enter taps the topmost scene's `MainButton`, or where none is in reach begins the typing in the selected
    /// text field; so do Space and the gamepad's lower button, unless they are the game's, as while somebody is steered.
    bool LeavesSpaceToGame = false;

    /// Uses "UI/Navigate", "UI/Submit", "UI/Tap" and "UI/TapOrJump", and switches them and "UI/Click" on. Null gives `input/Interface.json`.
    void SetActions(Ref<InputActions> actions);

    /// A press selects what it lands on, or nothing, unless there is an `ISelectionKeeper`.
    ObjectRef<SceneObject> Selected() const { return Selection; }
    void Select(ObjectRef<SceneObject> object);
    /// Whether keys or a gamepad were used more recently than a pointer, so that the selection should be shown.
    bool IsNavigating() const { return Navigating; }

    /// Anywhere, also on what blocks touches. A key that stands for a tap on the `MainButton` counts, too.
    bool PressBeganThisFrame() const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnUpdate() override;
    bool IsCurrent() const;
    void DropPointers();
    void Follow(const PointerChange& change);
    void Follow(const WheelTurn& turn);
    bool IsHammering(Vector2 place);
    void Steer(const InputActionEvent& event);
    void Move();
    void Submit();
    void TapMainButton();

    AssetRef<InputActions> Actions;
    int Threshold = 0;

    Ref<InputActions> UsedActions;
    std::vector<Subscription> Subscriptions;
    std::map<int, std::shared_ptr<TrackedPointer>> Pointers; // shared with a call that may switch this off
    ObjectRef<SceneObject> Selection;
    Vector2 Heading{0};
    bool IsHeldForOthers = false; // since before navigation came on
    float SecondsToNextMove = 0;
    std::uint64_t TappedInFrame = 0;
    Vector2 LastPress{0};
    TimeSpan LastPressTime;
    bool HasHammeredButton = false; // by a tap of the row that `LastPress` belongs to
    bool Navigating = false;
};

} // namespace Orbis
