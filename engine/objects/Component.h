#pragma once
#include "engine/objects/ObjectRef.h"
#include "engine/objects/Routine.h"

#include <array>
#include <memory>
#include <stop_token>

namespace Orbis {

class SceneObject;
struct Touch;

/// The callbacks that come again and again.
enum class FrameCallback { Step, Update, LateUpdate, Rendered };
inline constexpr std::size_t FrameCallbackCount = 4;

/// For Component::CallRank.
inline constexpr int UsualRank = 0;
inline constexpr int CameraRank = 100; // after all that a camera may follow

/// Behaviour of a scene object. Made by SceneObject::Add or from data, never by hand: in the constructor it has neither
/// its object nor its members' values. Once its tree is built its methods may be called, also before OnCreated.
/// An error in a callback is logged, and the other callbacks run.
class Component : public Object {
public:
    static void Describe(TypeBuilder<Component>& type);

    Component();
    ~Component() override;

    /// Throws MissingReferenceError in a coroutine that outlived its object.
    SceneObject& Owner() const { return *Holder; }

    /// Also after the object is gone, for whoever pins this component.
    const std::string& OwnerName() const;

    const Type& Description() const { return *Described; }
    void* As(const Type& type) final { return Described->Cast(dynamic_cast<void*>(this), type); }

    void SetEnabled(bool enabled);
    bool IsEnabled() const { return Enabled; }

    /// Between OnEnabled and OnDisabled: enabled, on an object of a scene that is active up to the root.
    bool IsRunning() const { return Running; }

    /// For whoever wrote members through the description, as an inspector does.
    void NotifyMembersChanged();

    /// Runs to the first wait at once. It ends when the object is deactivated or destroyed, or this component is destroyed;
    /// switching off only the component leaves it running. On an inactive object it is an error, and counts as ended.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines() { RoutineTurn++; }

    /// Calls after so much game time. They end as routines do, but are cancelled apart from them.
    RoutineHandle CallAfter(double seconds, std::function<void()> call);
    RoutineHandle CallRepeatedly(double firstAfter, double every, std::function<void()> call);
    void CancelCalls() { CallTurn++; }

    /// Stops when this component is destroyed: for its delays and requests.
    std::stop_token Lifetime();

    /// A source that is cancelled when this component is destroyed. Use it for every source that the component's own
    /// coroutines wait for: they pin it, so nothing else would ever free them.
    template <class T = void>
    TaskSource<T> NewSource()
    {
        TaskSource<T> source;
        CancelAtEnd(source.State);
        return source;
    }

protected:
    virtual void OnAdded() {}          // put on its object, also a sleeping or inactive one; members not yet set
    virtual void OnMembersChanged() {} // set by a file, a clone or an inspector; also on a sleeping or inactive object
    virtual void OnCreated() {}        // once, when first active; for a loaded or cloned tree before any OnStarted
    virtual void OnEnabled() {}
    virtual void OnStarted() {} // once, before the first frame callback
    virtual void OnPaused(bool /*isPaused*/) {}
    virtual void OnQuit() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {} // only if created; neighbours can still be read
    virtual void OnRemoved() {}   // last, created or not; but not where a sleeping tree is simply let go

    // After each physics step, on a collider's object and on its body's: see engine/physics/Touch.h.
    virtual void OnTriggerEnter(const Touch&) {}
    virtual void OnTriggerStay(const Touch&) {}
    virtual void OnTriggerExit(const Touch&) {}
    virtual void OnContactEnter(const Touch&) {}
    virtual void OnContactStay(const Touch&) {}
    virtual void OnContactExit(const Touch&) {}

private:
    friend class Cloner;
    friend class RunningComponents;
    friend class SceneObject;
    friend class Touches;

    /// Each frame callback reaches lower ranks first, and equal ones in the order of starting. The same for a whole class.
    virtual int CallRank() const { return UsualRank; }

    // Override them, but don't call these: a component that doesn't override one is taken off its list by it.
    virtual void OnStep();       // each physics step
    virtual void OnUpdate();     // each frame
    virtual void OnLateUpdate(); // after tweens, routines and animators
    virtual void OnRendered();   // after a camera has drawn

    /// What few components need.
    struct Ties;
    Ties& GetTies();
    void CancelAtEnd(Ref<TaskState> source);

    RoutineHandle Launch(Routine routine, const std::uint32_t& turn);
    void Refresh();
    void Part();
    void Release();
    void BecomeAbsent() final;
    void RunPartingCallbacks() final;
    void BecomeUnreadable() final;

    const Type* Described = nullptr; // first: a look-up then finds all it reads side by side
    ObjectRef<SceneObject> Holder;
    std::unique_ptr<Ties> Tied;
    std::array<std::uint32_t, FrameCallbackCount> Places{}; // in the lists of running components, from 1
    std::uint32_t RoutineTurn = 0;
    std::uint32_t CallTurn = 0;
    bool Enabled = true;
    bool Running = false;
    bool Created = false;
    bool Started = false;
    bool Parted = false;
};

} // namespace Orbis
