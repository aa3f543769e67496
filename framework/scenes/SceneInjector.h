#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

class BaseScene;

/// Lets a component find the controller of the scene it stands in; for what outlives scenes that is the persistent one.
class SceneInjector final : public Component {
public:
    static void Describe(TypeBuilder<SceneInjector>& type);

    /// Absent where the scene has none.
    static ObjectRef<BaseScene> SceneOf(const SceneObject& object);

    /// The same for its own object, looked up once.
    ObjectRef<BaseScene> Scene();

private:
    ObjectRef<BaseScene> Known;
};

} // namespace Kwex::Tamber
