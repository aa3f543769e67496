#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

enum class GlobalQuality;

/// Switches parts of a round's world on and off with the graphics quality. Outside a round it does nothing.
class ObjectQualityConfigurer final : public Component {
public:
    static void Describe(TypeBuilder<ObjectQualityConfigurer>& type);

    std::vector<ObjectRef<SceneObject>> ObjectsActiveInMedium; ///< and in high
    std::vector<ObjectRef<SceneObject>> ObjectsActiveInHigh;
    std::vector<ObjectRef<SceneObject>> LowExclusives;

    /// Throws where one of them has a collider: players of any quality must run in the same world.
    void Validate() const;

private:
    void OnStarted() override;
    void Apply(GlobalQuality quality) const;
};

} // namespace Kwex::Valdor
