#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Hands its object back to the round's pools when its time is up. It lasts only while the object is out.
class PoolingLifecycle final : public Component {
public:
    static void Describe(TypeBuilder<PoolingLifecycle>& type);

    /// From now on.
    void SetLifetime(float seconds);
    void ResetTime() { Elapsed = 0; }

private:
    void OnUpdate() override;
    void OnDisabled() override { Destroy(); }

    float Lifetime = 0;
    float Elapsed = 0;
};

} // namespace Kwex::Valdor
