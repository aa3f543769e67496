#pragma once
#include "engine/objects/Component.h"

namespace Orbis {

class Toggle;

/// At most one of its toggles is on. A tap never leaves none on, code may. The one that goes off notifies before the one that
/// goes on.
class ToggleGroup final : public Component {
public:
    static void Describe(TypeBuilder<ToggleGroup>& type);

    /// Hidden toggles count too.
    std::vector<ObjectRef<Toggle>> TogglesOn() const;
    bool IsAnyOn() const { return !TogglesOn().empty(); }

private:
    friend class Toggle;

    void Add(Toggle& toggle);
    void Remove(Toggle& toggle);

    std::vector<ObjectRef<Toggle>> Toggles;
};

} // namespace Orbis
