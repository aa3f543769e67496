#pragma once
#include "engine/base/Shared.h"
#include "engine/objects/LifeKey.h"

namespace Orbis {

struct Type;

/// What the scene tree is made of: scene objects and components. Main thread only. Its life ends when it is destroyed;
/// its memory lasts while a Ref pins it, as each of its own coroutines does.
class Object : public Shared {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /// False from the call to Destroy on.
    bool IsAlive() const { return !IsDoomed; }
    const LifeKey& Life() const { return Key; }

    /// No other object has it while this one lives.
    std::int32_t Id() const { return Number; }

    /// From now on absent. OnDisabled and OnDestroyed follow at the end of the frame; until then it can be read.
    void Destroy();

    /// Destroy, with the parting callbacks inside this call. After it no handle can read it.
    void DestroyNow();

    /// Destroy, after so much game time.
    void DestroyAfter(double seconds);

    /// This object seen as the described class or interface, or null.
    virtual void* As(const Type& type) = 0;

protected:
    Object();
    ~Object() override { EndLife(); }

    // The three steps of destruction, each with all that it owns. Their names are long so that no game's method hits one.
    virtual void BecomeAbsent() = 0;
    virtual void RunPartingCallbacks() = 0;
    virtual void BecomeUnreadable() = 0;

    void MarkDoomed();
    bool HasEnded() const { return Key.Target() != this; }
    void EndLife()
    {
        if (!HasEnded())
            Key.Release();
    }

private:
    friend class Cloner;
    friend class Engine;

    bool IsDoomed = false;
    std::int32_t Number;
    LifeKey Key;
    Object* Copy = nullptr; // set only while this object is being cloned
};

} // namespace Orbis
