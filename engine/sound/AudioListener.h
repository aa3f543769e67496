#pragma once
#include "engine/objects/Component.h"

namespace Orbis {

/// From where the sources that fade with distance are heard. Of several, the one that was switched on last; without any,
/// nothing fades.
class AudioListener final : public Component {
public:
    static void Describe(TypeBuilder<AudioListener>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Orbis
