#pragma once
#include "engine/assets/Templates.h"
#include "framework/assets/AddressablesResponse.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class IAddressablesManager;
}

namespace Kwex::Valdor {

/// Loads a round's scenery, puts it below itself, and keeps it loaded as long as it lives.
class EnvironmentLoader final : public Component {
public:
    static void Describe(TypeBuilder<EnvironmentLoader>& type);

    /// Gives the scenery; absent for a mode without any. Throws what made the load fail.
    Task<ObjectRef<SceneObject>> Init(Ref<IAddressablesManager> addressablesManager, Template environmentReference);
    Task<ObjectRef<SceneObject>> LoadEnvironment();
    void ReleaseLoadHandles();

private:
    void OnDestroyed() override;

    Template EnvironmentReference;
    Ref<IAddressablesManager> AddressablesManager;
    AddressableHandle EnvLoadHandle;
};

} // namespace Kwex::Valdor
