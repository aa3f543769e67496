#pragma once
#include "engine/base/Type.h"
#include "engine/objects/Object.h"

#include <concepts>
#include <cstddef>
#include <type_traits>

namespace Orbis {

/// Checked handle to a scene object, a component, or an interface of one. Owns nothing and copies like a plain value.
/// False from the call to Destroy on; reading through it throws MissingReferenceError from the end of that frame on, so
/// that callbacks of the parting can still reach their neighbours. Other threads may copy it, but not read it.
template <class T>
class ObjectRef {
public:
    ObjectRef() = default;
    ObjectRef(std::nullptr_t) {}
    ObjectRef(T& target) : Target(&target), Key(KeyOf(target)) {}
    ObjectRef(T* target) : Target(target), Key(target ? KeyOf(*target) : LifeKey()) {}
    ObjectRef(T* target, const LifeKey& life) : Target(target), Key(target ? life : LifeKey()) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    ObjectRef(const ObjectRef<U>& other) : ObjectRef(other.Readable(), other.Life())
    {
    }

    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!Key.Target())
            ThrowMissingReference();
        return *Target;
    }
    explicit operator bool() const { return Key.IsAlive(); }

    /// Null where it tests as absent.
    T* Get() const { return *this ? Target : nullptr; }

    /// Null where reading would throw: for parting callbacks, whose neighbours are absent but still there.
    T* Readable() const { return Key.Target() ? Target : nullptr; }

    /// The same thing seen as U, or absent.
    template <class U>
    ObjectRef<U> As() const
    {
        return {dynamic_cast<U*>(Readable()), Key};
    }

    /// Everything destroyed equals null.
    template <class U>
    bool operator==(const ObjectRef<U>& other) const
    {
        return *this ? Key == other.Life() : !other;
    }
    bool operator==(std::nullptr_t) const { return !*this; }

    const LifeKey& Life() const { return Key; }

private:
    static LifeKey KeyOf(T& target)
    {
        if constexpr (std::is_base_of_v<Object, T>)
            return target.Life();
        else
            return dynamic_cast<const Object&>(target).Life(); // an interface
    }

    T* Target = nullptr;
    LifeKey Key;
};

template <class T>
struct TypeMaker<ObjectRef<T>> {
    static void Make(Type& type)
    {
        MakeValueType<ObjectRef<T>>(type, "Reference", TypeKind::Reference, &TypeOf<T>);
        type.GetTarget = [](const void* ref) -> const Shared* { return static_cast<const ObjectRef<T>*>(ref)->Life().Target(); };
        type.SetTarget = [](void* ref, Shared* whole, void* target) {
            *static_cast<ObjectRef<T>*>(ref) = {static_cast<T*>(target), whole ? static_cast<Object*>(whole)->Life() : LifeKey()};
        };
    }
};

} // namespace Orbis
