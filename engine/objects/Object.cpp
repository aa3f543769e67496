#include "engine/objects/Object.h"

#include "engine/host/Engine.h"
#include "engine/objects/Routines.h"

namespace Orbis {

static std::uint32_t LastNumber = 0;

Object::Object() : Number(static_cast<std::int32_t>(++LastNumber)), Key(LifeKey::Create(this)) {}

void Object::Destroy()
{
    if (IsDoomed)
        return;
    Engine::Current().EndLater(*this);
    BecomeAbsent();
}

void Object::DestroyNow()
{
    if (HasEnded())
        return;
    Engine::Current().EndLater(*this); // keeps the memory, which the caller may be running in
    if (!IsDoomed)
        BecomeAbsent();
    RunPartingCallbacks();
    BecomeUnreadable();
}

static Routine DestroyWhenDue(ObjectRef<Object> object, double seconds)
{
    const TimeSpan due = Clock::Current().GameTime() + TimeSpan::FromSeconds(seconds);
    co_await Until([object, due] { return !object || Clock::Current().GameTime() >= due; });
    if (object)
        object->Destroy();
}

void Object::DestroyAfter(double seconds)
{
    Engine::Get<Routines>().Start(DestroyWhenDue(*this, seconds));
}

void Object::MarkDoomed()
{
    if (!std::exchange(IsDoomed, true))
        Key.MarkDoomed();
}

} // namespace Orbis
