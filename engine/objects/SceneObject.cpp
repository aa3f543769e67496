// The tree and the life cycle. Places and look-ups have files of their own.
#include "engine/objects/SceneObject.h"

#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/objects/ITreeWatcher.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

/// The components that a change must call. Callbacks may change the tree and come back here, so each call has a stretch of
/// its own on one stack. Plain pointers do, as no component's memory goes before the frame ends.
class CallList {
public:
    // A list begins where the stack ends now. If an outer list holds indexes 0 to 2, one made by
    // its callbacks begins at 3.
    CallList() : Begin(Stack.size()) {}
    CallList(const CallList&) = delete;
    // Cuts off this list and whatever lies above it, so lists must go in the reverse order of
    // their making, as locals do.
    ~CallList() { Stack.resize(Begin); }

    template <class Call>
    void ForEach(Call call) const
    {
        // Goes by index, since a nested list may make the stack reallocate during a call.
        for (std::size_t i = Begin, end = Stack.size(); i < end; i++)
            call(*Stack[i]);
    }

    inline static std::vector<Component*> Stack;

private:
    std::size_t Begin;
};

} // namespace

void SceneObject::Describe(TypeBuilder<SceneObject>& type)
{
    type.Name("Orbis.SceneObject");
    type.Loader(&LoadTemplate);
}
LIST_TYPE(SceneObject);

SceneObject::~SceneObject()
{
    for (const Ref<SceneObject>& child : Below)
        child->Above = nullptr; // someone may still pin it
}

void* SceneObject::As(const Type& type)
{
    return &type == &TypeOf<SceneObject>() ? this : nullptr;
}

Scene* SceneObject::HomeScene() const
{
    // Climbs to the topmost object, as only a scene's hidden object has a Home. In a sleeping tree
    // the climb ends at null.
    return Above ? Above->HomeScene() : Home;
}

void SceneObject::SetParent(SceneObject* parent, Keep keep)
{
    if (parent)
        return Hang(*parent, keep);
    Scene* const home = HomeScene();
    Hang((home ? *home : Scenes::Current().Active()).Top(), keep);
}

SceneObject& SceneObject::AddChild(const Ref<SceneObject>& child)
{
    SceneObject& added = *child;
    added.Hang(*this, Keep::LocalPlace);
    return added;
}

SceneObject& SceneObject::AddChild(std::string name)
{
    const auto child = MakeRef<SceneObject>(std::move(name));
    // A child made here takes over the layer; one that is handed in keeps its own.
    child->Layer = Layer;
    return AddChild(child);
}

void SceneObject::Hang(SceneObject& parent, Keep keep)
{
    // Hanging it where it hangs already changes nothing, not even its order among the siblings.
    if (!IsAlive() || Above == &parent)
        return;
    // Both checks come before any change, so a throw leaves the tree as it was.
    if (parent.HasEnded())
        ThrowMissingReference();
    if (Holds(parent))
        throw InvalidOperationError(fmt::format("\"{}\" cannot hang below itself.", Name));
    // World values must be read while the old parent is still in place, as they are worked out
    // through Above.
    if (keep == Keep::WorldPlace) {
        const Vector3 scale = WorldScale();
        const Vector3 parentScale = parent.WorldScale();
        OwnPosition = parent.ToLocal(Position());
        OwnRotation = glm::inverse(parent.Rotation()) * Rotation();
        // A world scale of 6 below a parent of scale 2 becomes 3. On an axis where the parent's
        // scale is 0 no quotient would do, so the own scale stays.
        OwnScale = glm::mix(scale / parentScale, OwnScale, glm::equal(parentScale, Vector3(0)));
    }
    // The old parent's list may hold the last reference, which Unhang erases; this one keeps the
    // object alive until the new list has it.
    Ref<SceneObject> self(this);
    Unhang();
    Above = &parent;
    parent.Below.push_back(std::move(self));
    MarkPlaceStale();
    if (Watcher)
        Watcher->OnParentChanged(keep);
    if (keep == Keep::WorldPlace)
        Moved();
    parent.NotifyChildrenChanged();
    // A parent that is marked for destruction but hasn't ended still accepts the child, which is
    // then destroyed as well.
    if (parent.IsAlive())
        Refresh();
    else
        Destroy();
}

// Leaves Above as it is: Hang overwrites it, and BecomeAbsent needs it to stay readable.
void SceneObject::Unhang()
{
    if (!Above)
        return;
    Above->Below.erase(Above->Below.begin() + SiblingIndex());
    Above->NotifyChildrenChanged();
}

void SceneObject::NotifyChildrenChanged() const
{
    if (Watcher)
        Watcher->OnChildrenChanged();
}

SceneObject& SceneObject::Child(int index) const
{
    return *Orbis::At(Below, index);
}

std::vector<ObjectRef<SceneObject>> SceneObject::Children() const
{
    std::vector<ObjectRef<SceneObject>> children;
    children.reserve(Below.size());
    for (const Ref<SceneObject>& child : Below)
        children.emplace_back(*child);
    return children;
}

int SceneObject::SiblingIndex() const
{
    // Index 0 is never compared; it is the answer when no later one matches.
    for (int index = Above ? Above->ChildCount() - 1 : 0; index > 0; index--) // the newest is asked for most
        if (Above->Below[static_cast<std::size_t>(index)].Get() == this)
            return index;
    return 0;
}

void SceneObject::SetSiblingIndex(int index)
{
    if (!Above || !IsAlive())
        return;
    const auto from = Above->Below.begin() + SiblingIndex();
    const auto to = Above->Below.begin() + std::clamp(index, 0, Above->ChildCount() - 1);
    if (from == to)
        return;
    // In A, B, C, D, moving index 1 to 3 gives A, C, D, B, and moving 3 to 1 gives A, D, B, C. The
    // others keep their order.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    Above->NotifyChildrenChanged();
}

void SceneObject::SetAsLastSibling()
{
    SetSiblingIndex(std::numeric_limits<int>::max());
}

void SceneObject::DestroyChildren()
{
    // Walks a copy, because destroying a child takes it out of Below.
    for (const ObjectRef<SceneObject>& child : Children())
        child->Destroy();
}

bool SceneObject::Holds(const SceneObject& other) const
{
    return &other == this || (other.Above && Holds(*other.Above));
}

std::string SceneObject::Path() const
{
    // Parent is null for a scene's top objects, so the hidden object's name doesn't appear in the
    // path.
    return Parent() ? Parent()->Path() + '/' + Name : Name;
}

Component& SceneObject::Add(const Type& type)
{
    if (HasEnded())
        ThrowMissingReference();
    if (!type.Create || !type.Is(TypeOf<Component>()))
        throw ArgumentError(fmt::format("{} is no component that can be made: its Describe must name its base.", type.Name));
    Component& component = Attach(type);
    // What is added to an object already marked for destruction goes the same way at once.
    if (IsAlive())
        component.Refresh();
    else
        component.Destroy();
    return component;
}

Component& SceneObject::Attach(const Type& type)
{
    auto* const component = static_cast<Component*>(type.Create());
    // The list owns the component, and its type and holder are set, before OnAdded runs, so the
    // callback can already use them.
    Parts.push_back(Ref<Component>::Adopt(component, component));
    component->Described = &type;
    component->Holder = this;
    Guard([component] { component->OnAdded(); });
    return *component;
}

void SceneObject::Remove(const Component& component)
{
    std::erase_if(Parts, [&](const Ref<Component>& part) { return part.Get() == &component; });
}

void SceneObject::SetActive(bool active)
{
    if (std::exchange(ActiveSelf, active) != active && IsAlive())
        Refresh();
}

// Works in two steps: first the flags of the whole tree are settled, then the components are
// called. A callback thus never sees a tree that is half switched.
void SceneObject::Refresh()
{
    const CallList calls;
    UpdateActive(CallList::Stack);
    calls.ForEach([](Component& component) { component.Refresh(); });
}

void SceneObject::UpdateActive(std::vector<Component*>& changed)
{
    // Active needs the own switch and an active parent or, at the very top, a scene.
    const bool active = ActiveSelf && (Above ? Above->Active : Home != nullptr);
    // If this object's state stays, so does that of all below, and the walk can end here.
    if (std::exchange(Active, active) == active)
        return;
    if (Watcher)
        Watcher->OnActiveChanged();
    for (const Ref<Component>& component : Parts) {
        changed.push_back(component.Get());
        // Routines and pending calls end on either change, on as well as off, and before the
        // components are refreshed.
        component->StopAllRoutines();
        component->CancelCalls();
    }
    for (const Ref<SceneObject>& child : Below)
        child->UpdateActive(changed);
}

void SceneObject::CollectBelow(std::vector<Component*>& components) const
{
    for (const Ref<Component>& component : Parts)
        components.push_back(component.Get());
    for (const Ref<SceneObject>& child : Below)
        child->CollectBelow(components);
}

void SceneObject::BecomeAbsent()
{
    // The whole tree is marked before Unhang tells the old parent's watcher. FormerAbove takes its
    // reference while Above is still set.
    DoomBelow();
    FormerAbove = Ref<SceneObject>(Above);
    Unhang();
}

void SceneObject::DoomBelow()
{
    MarkDoomed();
    for (const Ref<Component>& component : Parts)
        component->BecomeAbsent();
    for (const Ref<SceneObject>& child : Below)
        child->DoomBelow();
}

void SceneObject::RunPartingCallbacks()
{
    if (HasEnded())
        return;
    // Two passes over one list: every component below is refreshed before the first one parts.
    const CallList calls;
    CollectBelow(CallList::Stack);
    calls.ForEach([](Component& component) { component.Refresh(); });
    calls.ForEach([](Component& component) { component.Part(); });
}

/// Children and components stay in their lists, ended, until this object's memory goes.
void SceneObject::BecomeUnreadable()
{
    // A part of the tree may have ended before; it is passed over.
    if (HasEnded())
        return;
    for (const Ref<Component>& component : Parts)
        component->Release();
    for (const Ref<SceneObject>& child : Below)
        child->BecomeUnreadable();
    EndLife();
    // With these cleared, climbs from here end at once and nothing reaches a parent or scene that
    // may be gone.
    Above = nullptr;
    Home = nullptr;
    Watcher = nullptr;
    Active = false;
}

} // namespace Orbis
