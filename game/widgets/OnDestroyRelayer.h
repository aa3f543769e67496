#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Tells others of its object's life, such as a label that follows it.
class OnDestroyRelayer final : public Component {
public:
    static void Describe(TypeBuilder<OnDestroyRelayer>& type);

    Event<SceneObject&> OnObjectDestroyed;
    Event<bool> OnObjectEnabled;

private:
    void OnEnabled() override { OnObjectEnabled(true); }
    void OnDisabled() override { OnObjectEnabled(false); }
    void OnDestroyed() override { OnObjectDestroyed(Owner()); }
};

} // namespace Kwex::Valdor
