#pragma once
#include "game/session/input/Deserializer.h"

namespace Kwex::Valdor {

/// Which component a byte of the server's payload announces.
struct ComponentCoding {
    /// What it means that a snapshot doesn't carry it any more. Reliable packets never remove anything.
    enum class Omission { KeepsIt, RemovesIt, RemovesItsEntity };

    template <Ecs::IUpdatableComponent T>
    static ComponentCoding Of(std::uint8_t code, Omission omission = Omission::KeepsIt)
    {
        return {code, &Realtime::ComponentClass::Of<T>(), &Deserializer::CreateOrUpdateComponent<T>, omission};
    }

    std::uint8_t Code;
    const Realtime::ComponentClass* Class;
    void (*Read)(Entity& entity, FieldReader& packet);
    Omission WhenOmitted;
};

} // namespace Kwex::Valdor
