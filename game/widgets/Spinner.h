#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Turns its object clockwise, also while game time stands still.
class Spinner final : public Component {
public:
    static void Describe(TypeBuilder<Spinner>& type);

private:
    void OnUpdate() override;

    float DegreesPerSecond = 240;
};

} // namespace Kwex::Valdor
