#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// For what stands across the course at the camera's height: it folds up while the camera passes. Its object must have no scale.
class CameraDodger final : public Component {
public:
    static void Describe(TypeBuilder<CameraDodger>& type);

private:
    void OnLateUpdate() override;

    // From the camera, along the object's z.
    float GoneWithin = 6;
    float WholeFrom = 9;

    float Shown = 1;
};

} // namespace Kwex::Valdor
