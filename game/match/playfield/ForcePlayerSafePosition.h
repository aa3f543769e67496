#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A pawn that this client plays comes back near the checkpoint from now on.
class ForcePlayerSafePosition final : public Component {
public:
    static void Describe(TypeBuilder<ForcePlayerSafePosition>& type);

    ObjectRef<SceneObject> Checkpoint;
    Vector3 RespawnPositionVariance{0}; ///< how far from it, to either side

private:
    void OnTriggerEnter(const Touch& touch) override;
};

} // namespace Kwex::Valdor
