#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <string>
#include <vector>

namespace Orbis {

class ITreeWatcher;
class PlaceWatcher;
class Scene;

enum class Inactive { Skip, Include };

/// Which place an object keeps when it gets another parent.
enum class Keep { LocalPlace, WorldPlace };

inline constexpr int InterfaceLayer = 5;

/// A node of the scene tree, with a place: owns its components and its children, both in order. A tree that hangs in no
/// scene, such as a template, sleeps: nothing in it is active. What is marked for destruction is no child any more.
class SceneObject final : public Object {
public:
    static void Describe(TypeBuilder<SceneObject>& type);

    explicit SceneObject(std::string name = {}) : Name(std::move(name)) {}
    ~SceneObject() override;

    std::string Name;
    std::string Tag;
    int Layer = 0;

    // The tree

    /// Null at the top of a scene.
    SceneObject* Parent() const { return Above && !Above->Home ? Above : nullptr; }

    /// Null while it sleeps.
    Scene* HomeScene() const;

    /// Without a parent it goes to the top of its scene, or of the active one if it sleeps.
    void SetParent(SceneObject* parent, Keep keep = Keep::LocalPlace);
    SceneObject& AddChild(const Ref<SceneObject>& child);
    SceneObject& AddChild(std::string name);

    int ChildCount() const { return static_cast<int>(Below.size()); }
    SceneObject& Child(int index) const;

    /// A list of its own, so the tree may change while it is walked.
    std::vector<ObjectRef<SceneObject>> Children() const;

    /// The list itself, for hot walks that change nothing.
    const std::vector<Ref<SceneObject>>& ChildrenInPlace() const { return Below; }

    int SiblingIndex() const;
    void SetSiblingIndex(int index); // beyond the ends means first or last
    void SetAsLastSibling();
    void DestroyChildren();

    /// This object or one below it?
    bool Holds(const SceneObject& other) const;

    /// The object at a path of names, "Frame/Icon"; ".." leads up. Throws, naming both paths, if there is none.
    SceneObject& At(std::string_view path);
    SceneObject* FindAt(std::string_view path);
    std::string Path() const; // from the top, for messages

    void SetActive(bool active);
    bool IsActiveSelf() const { return ActiveSelf; }
    bool IsActive() const { return Active; } // up to the top, and in a scene

    // The place

    Vector3 LocalPosition() const { return OwnPosition; }
    Quaternion LocalRotation() const { return OwnRotation; }
    Vector3 LocalAngles() const { return ToAngles(OwnRotation); }
    Vector3 LocalAnglesAsSet() const; // -10 stays -10, until it is turned in another way
    Vector3 LocalScale() const { return OwnScale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalAngles(Vector3 degrees);
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const { return Vector3(LocalToWorld()[3]); }
    Quaternion Rotation() const;
    Vector3 WorldScale() const; // exact unless an unevenly scaled ancestor is turned against it
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);

    const Matrix& LocalToWorld() const;
    Vector3 ToWorld(Vector3 localPoint) const { return Vector3(LocalToWorld() * Vector4(localPoint, 1)); }
    Vector3 ToLocal(Vector3 worldPoint) const;

    /// Another number whenever LocalToWorld may be another matrix.
    std::uint32_t PlaceVersion() const;

    /// There is room for one; it takes itself out in OnRemoved.
    ITreeWatcher* Watcher = nullptr;

    // Components. Look-ups go by class, base class or interface, and pass over what is marked for destruction.

    template <class T>
    T& Add()
    {
        return static_cast<T&>(Add(TypeOf<T>()));
    }
    Component& Add(const Type& type);

    template <class T>
    T& FindOrAdd()
    {
        const ObjectRef<T> found = Find<T>();
        return found ? *found : Add<T>();
    }

    /// With those that are marked for destruction.
    const std::vector<Ref<Component>>& Components() const { return Parts; }

    template <class T>
    ObjectRef<T> Find() const
    {
        return FindOwn(TypeOf<T>()).template As<T>();
    }

    /// Here or on the nearest ancestor, active or not.
    template <class T>
    ObjectRef<T> FindAbove() const
    {
        return FindAbove(TypeOf<T>()).template As<T>();
    }

    /// Here or below, depth first. This object is always searched; skipping passes over children that are switched off.
    template <class T>
    ObjectRef<T> FindBelow(Inactive inactive = Inactive::Skip) const
    {
        return FindBelow(TypeOf<T>(), inactive).template As<T>();
    }

    template <class T>
    std::vector<ObjectRef<T>> FindAll() const
    {
        std::vector<Found> found;
        FindAllOwn(TypeOf<T>(), found);
        return Found::All<T>(found);
    }

    template <class T>
    std::vector<ObjectRef<T>> FindAllBelow(Inactive inactive = Inactive::Skip) const
    {
        std::vector<Found> found;
        FindAllBelow(TypeOf<T>(), inactive, found);
        return Found::All<T>(found);
    }

    /// A component, and the same seen as the type that was asked for.
    struct Found {
        Component* Whole = nullptr;
        void* Part = nullptr;

        explicit operator bool() const { return Whole; }

        template <class T>
        ObjectRef<T> As() const
        {
            return Whole ? ObjectRef<T>(static_cast<T*>(Part), Whole->Life()) : ObjectRef<T>();
        }

        template <class T>
        static std::vector<ObjectRef<T>> All(const std::vector<Found>& found)
        {
            std::vector<ObjectRef<T>> all;
            all.reserve(found.size());
            for (const Found& one : found)
                all.push_back(one.As<T>());
            return all;
        }
    };

    Found FindOwn(const Type& type) const;
    Found FindAbove(const Type& type) const;
    Found FindBelow(const Type& type, Inactive inactive) const;
    void FindAllOwn(const Type& type, std::vector<Found>& found) const;
    void FindAllBelow(const Type& type, Inactive inactive, std::vector<Found>& found) const;

    void* As(const Type& type) override;

private:
    friend class Cloner;
    friend class Component;
    friend class PlaceWatcher;
    friend class Scene;

    Component& Attach(const Type& type);
    void Remove(const Component& component);
    void Hang(SceneObject& parent, Keep keep);
    void Unhang();
    void NotifyChildrenChanged() const;
    void Moved();
    void MarkPlaceStale();
    void Refresh();
    void UpdateActive(std::vector<Component*>& changed);
    void CollectBelow(std::vector<Component*>& components) const;
    void BecomeAbsent() final;
    void RunPartingCallbacks() final;
    void BecomeUnreadable() final;
    void DoomBelow();

    SceneObject* Above = nullptr;
    Ref<SceneObject> FormerAbove; // keeps Above readable for a destroyed object, which is no longer its child
    Scene* Home = nullptr;        // only of the hidden object that holds a scene's top objects
    std::vector<Ref<SceneObject>> Below;
    std::vector<Ref<Component>> Parts;
    PlaceWatcher* FirstPlaceWatcher = nullptr;

    Vector3 OwnPosition{0};
    Quaternion OwnRotation = NoRotation;
    Vector3 GivenAngles{0};
    Vector3 OwnScale{1};
    mutable Matrix ToWorldMatrix;
    mutable std::uint32_t Version = 0;
    mutable bool IsPlaceStale = true; // then so are all below
    bool ActiveSelf = true;
    bool Active = false;
};

} // namespace Orbis
