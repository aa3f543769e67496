#pragma once
#include "engine/base/Errors.h"
#include "engine/base/Shared.h"

#include <concepts>
#include <cstddef>
#include <functional>
#include <utility>

namespace Orbis {

/// Shared owner of a record or service. Reading through a null Ref throws NullReferenceError.
/// The count is reached by a pointer of its own, so T may be an interface that knows nothing of Shared, and may be only
/// declared where the Ref is a member.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}

    /// Becomes one more owner of a thing that already has one, such as `this`.
    explicit Ref(T* target) : Target(target), Counted(CountOf(target)) { Retain(); }

    /// One more owner of `whole`, seen as a part or base of it.
    Ref(T* target, const Shared* whole) : Target(target), Counted(target ? whole : nullptr) { Retain(); }

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : Ref(other.Get(), other.Whole())
    {
    }

    Ref(const Ref& other) : Target(other.Target), Counted(other.Counted) { Retain(); }
    Ref(Ref&& other) noexcept : Target(std::exchange(other.Target, nullptr)), Counted(std::exchange(other.Counted, nullptr)) {}
    Ref& operator=(Ref other) noexcept
    {
        std::swap(Target, other.Target);
        std::swap(Counted, other.Counted);
        return *this;
    }
    ~Ref()
    {
        if (Counted)
            Counted->RemoveOwner();
    }

    /// Takes over an ownership that is already counted, such as that of the creator.
    static Ref Adopt(T* target, const Shared* whole)
    {
        Ref result;
        result.Target = target;
        result.Counted = whole;
        return result;
    }

    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!Target)
            ThrowNullReference();
        return *Target;
    }
    T* Get() const { return Target; }
    const Shared* Whole() const { return Counted; } // also where T is an interface
    explicit operator bool() const { return Target != nullptr; }

    /// The same thing, whichever of its interfaces either side sees.
    template <class U>
    bool operator==(const Ref<U>& other) const
    {
        return Counted == other.Whole();
    }
    bool operator==(std::nullptr_t) const { return Target == nullptr; }

    /// The same thing seen as U, or null.
    template <class U>
    Ref<U> As() const
    {
        return Ref<U>(dynamic_cast<U*>(Target), Counted);
    }

private:
    static const Shared* CountOf(T* target)
    {
        if constexpr (std::is_base_of_v<Shared, T>)
            return target;
        else
            return target ? &dynamic_cast<const Shared&>(*target) : nullptr;
    }

    void Retain() const
    {
        if (Counted)
            Counted->AddOwner();
    }

    T* Target = nullptr;
    const Shared* Counted = nullptr;
};

template <class T, class... Args>
Ref<T> MakeRef(Args&&... args)
{
    T* const target = new T(std::forward<Args>(args)...);
    return Ref<T>::Adopt(target, target);
}

} // namespace Orbis

template <class T>
struct std::hash<Orbis::Ref<T>> {
    std::size_t operator()(const Orbis::Ref<T>& ref) const noexcept { return std::hash<const void*>()(ref.Whole()); }
};
