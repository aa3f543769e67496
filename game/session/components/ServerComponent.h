#pragma once
#include "game/session/Words.h"
#include "realtime/entities/BaseComponent.h"

namespace Kwex::Valdor::Ecs {

/// A component that the server sends. It reads its data in the order of the wire and sets every field that travels, as the
/// object may be a used one. After an error the fields read so far stay.
template <class T>
concept IUpdatableComponent = requires(T component, FieldReader& packet) { component.UpdateProperties(packet); };

/// One whose presence is all it says.
struct ServerTag : BaseComponent {
    void UpdateProperties(FieldReader&) {}
};

} // namespace Kwex::Valdor::Ecs
