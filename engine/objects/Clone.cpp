/*
 * Copies a scene object with everything below it, in two passes. The first builds the tree of new
 * objects and components and marks each source with its copy; the second copies the members and
 * uses the marks to turn references within the tree towards the copies. Once the marks are off,
 * the new components hear that their members have changed, and only after that does the copy get a
 * parent. As the marks sit on the sources themselves, two Cloners must never work on overlapping
 * trees at the same time.
 */
#include "engine/objects/Clone.h"

#include "engine/base/Console.h"
#include "engine/host/Engine.h"

namespace Orbis {

/// Marks each source with its copy, which spares a map, and takes the marks off when it goes.
class Cloner {
public:
    explicit Cloner(const SceneObject& source) : Source(source) {}
    // A second Cloner for the same source would take the marks off too early.
    Cloner(const Cloner&) = delete;
    ~Cloner() { Unmark(const_cast<SceneObject&>(Source)); }

    /// Not in the constructor: the marks must come off also where this throws.
    Ref<SceneObject> MakeCopy() const
    {
        Ref<SceneObject> copy = CopyTree(Source);
        // Needs the whole tree marked, since a component may refer to one that comes later or sits
        // higher up.
        CopyMembersBelow(Source);
        return copy;
    }

    /// The copy of a component of the source.
    static Component& CopyOf(const Component& component) { return static_cast<Component&>(*component.Copy); }

    static void Announce(const SceneObject& copy)
    {
        // Counts by index and asks for the size each time, because a handler may add components or
        // children, which would invalidate iterators.
        for (std::size_t i = 0; i < copy.Parts.size(); i++)
            Guard([&] { copy.Parts[i]->OnMembersChanged(); });
        for (std::size_t i = 0; i < copy.Below.size(); i++)
            Announce(*copy.Below[i]);
    }

private:
    static Ref<SceneObject> CopyTree(const SceneObject& source)
    {
        auto copy = MakeRef<SceneObject>(source.Name);
        // The source is const to callers, but carries the mark while the copy is made.
        const_cast<SceneObject&>(source).Copy = copy.Get();
        copy->Tag = source.Tag;
        copy->Layer = source.Layer;
        copy->ActiveSelf = source.ActiveSelf;
        copy->OwnPosition = source.OwnPosition;
        copy->OwnRotation = source.OwnRotation;
        copy->GivenAngles = source.GivenAngles;
        copy->OwnScale = source.OwnScale;
        copy->Parts.reserve(source.Parts.size());
        // A component that is no longer alive gets no copy. Its mark stays null, by which the
        // second pass knows to skip it.
        for (const Ref<Component>& component : source.Parts)
            if (component->IsAlive())
                component->Copy = &copy->Attach(component->Description());
        copy->Below.reserve(source.Below.size());
        for (const Ref<SceneObject>& child : source.Below)
            copy->AddChild(CopyTree(*child));
        return copy;
    }

    // Visits everything, marked or not, so it also cleans up after a copy that broke off halfway.
    static void Unmark(SceneObject& source)
    {
        source.Copy = nullptr;
        for (const Ref<Component>& component : source.Parts)
            component->Copy = nullptr;
        for (const Ref<SceneObject>& child : source.Below)
            Unmark(*child);
    }

    static void CopyMembersBelow(const SceneObject& source)
    {
        // The members belong to the component's actual type, so they are looked up from the start
        // of the whole object, which a dynamic_cast to void* gives.
        for (const Ref<Component>& component : source.Parts)
            if (component->Copy)
                CopyMembers(component->Description(), dynamic_cast<void*>(component->Copy), dynamic_cast<void*>(component.Get()));
        for (const Ref<SceneObject>& child : source.Below)
            CopyMembersBelow(*child);
    }

    static void CopyMembers(const Type& type, void* to, const void* from)
    {
        for (const TypeMember& member : type.Members) {
            const Type& value = member.ValueType();
            // A type without a copy function is taken apart, member by member.
            if (!value.Copy) {
                CopyMembers(value, member.In(to), member.In(from));
                continue;
            }
            // After this the new value still refers to the same objects and records as the old
            // one, until MakeOwn has gone through it.
            value.Copy(member.In(to), member.In(from));
            if (HoldsOthers(value))
                MakeOwn(value, member.In(to));
        }
    }

    // Depends on the order of TypeKind: whatever comes before Class is plain data and needs no
    // second look. Assets are shared between source and copy.
    static bool HoldsOthers(const Type& type) { return type.Kind >= TypeKind::Class && type.Kind != TypeKind::Asset; }

    /// Turns the references in a copied value to the copies, and gives it records of its own.
    static void MakeOwn(const Type& type, void* value)
    {
        if (type.Kind == TypeKind::Reference) {
            const auto* const target = static_cast<const Object*>(type.GetTarget(value));
            // Only targets inside the copied tree carry a mark. A door's reference to its own
            // handle moves to the new handle, while one to an object elsewhere still points there.
            if (target && target->Copy)
                type.SetTarget(value, target->Copy, target->Copy->As(type.Element()));
        } else if (type.Kind == TypeKind::Record) {
            CopyRecord(type, value);
        } else if (type.Kind == TypeKind::Class) {
            for (const TypeMember& member : type.Members)
                if (HoldsOthers(member.ValueType()))
                    MakeOwn(member.ValueType(), member.In(value));
        } else if (const Type& element = type.Element(); HoldsOthers(element)) {
            // Only a map's values are visited, not its keys. ForEach shows them as const, but they
            // belong to the copy and may be changed.
            if (type.Kind == TypeKind::Map)
                return type.ForEach(value, [&](const void*, const void* item) { MakeOwn(element, const_cast<void*>(item)); });
            for (std::size_t i = 0, count = type.Count(value); i < count; i++)
                MakeOwn(element, type.At(value, i));
        }
    }

    /// A record of a class that no file could name was put there by code, and stays shared.
    static void CopyRecord(const Type& type, void* ref)
    {
        const Shared* const source = type.GetTarget(ref);
        // Scene objects and components aren't owned as records, so a reference to one is left as
        // it is.
        if (!source || dynamic_cast<const Object*>(source))
            return;
        const Type& declared = type.Element();
        // The declared type is at hand and spares the lookup; only a record of a derived class has
        // to be searched for.
        const Type* const actual = typeid(*source) == *declared.Id ? &declared : Engine::Current().Types.Of(*source);
        if (!actual || !actual->Create)
            return;
        Shared* const made = actual->Create();
        // Holds the new record from here on, also if copying its members throws.
        const auto record = Ref<Shared>::Adopt(made, made);
        // Leads back to MakeOwn, so records within records are copied as well. Records carry no
        // marks, so one that two members share becomes two.
        CopyMembers(*actual, dynamic_cast<void*>(made), dynamic_cast<const void*>(source));
        // The reference needs a pointer to the declared class, which may lie elsewhere in the
        // object than its start.
        type.SetTarget(ref, made, actual->Cast(dynamic_cast<void*>(made), declared));
    }

    const SceneObject& Source;
};

Ref<SceneObject> CloneAsleep(const SceneObject& source)
{
    // The Cloner lives only for this statement, so the marks are gone before Announce, and a
    // handler may itself clone the same source.
    Ref<SceneObject> copy = Cloner(source).MakeCopy();
    Cloner::Announce(*copy);
    return copy;
}

SceneObject& Clone(const SceneObject& source, SceneObject* parent)
{
    const Ref<SceneObject> copy = CloneAsleep(source);
    copy->SetParent(parent);
    return *copy;
}

SceneObject& Clone(const SceneObject& source, Vector3 position, Quaternion rotation, SceneObject* parent)
{
    const Ref<SceneObject> copy = CloneAsleep(source);
    copy->SetActive(false); // so that OnCreated finds it at its place
    copy->SetParent(parent);
    // Placed after joining the parent, so that this can't shift the copy any more.
    copy->SetPosition(position);
    copy->SetRotation(rotation);
    // Asks the source, as the copy's own switch was turned off above. The copy of an inactive
    // object stays inactive.
    copy->SetActive(source.IsActiveSelf());
    return *copy;
}

Component& CloneWithObject(const Component& source, SceneObject* parent)
{
    // A dead component would get no copy, and CopyOf would have nothing to follow.
    if (!source.IsAlive())
        ThrowMissingReference();
    Ref<SceneObject> copy;
    Component* component = nullptr;
    {
        // CopyOf reads the mark, so it has to run while the cloner lives; the block then ends it
        // before Announce.
        const Cloner cloner(source.Owner());
        copy = cloner.MakeCopy();
        component = &Cloner::CopyOf(source);
    }
    Cloner::Announce(*copy);
    copy->SetParent(parent);
    return *component;
}

} // namespace Orbis
