#include "game/match/scene/EnvironmentLoader.h"

#include "framework/assets/AddressablesManager.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void EnvironmentLoader::Describe(TypeBuilder<EnvironmentLoader>& type)
{
    type.Name("Kwex.Valdor.Controller.EnvironmentLoader");
    type.Base<Component>();
}
LIST_TYPE(EnvironmentLoader);

Task<ObjectRef<SceneObject>> EnvironmentLoader::Init(Ref<IAddressablesManager> addressablesManager, Template environmentReference)
{
    EnvironmentReference = std::move(environmentReference);
    AddressablesManager = std::move(addressablesManager);
    return LoadEnvironment();
}

Task<ObjectRef<SceneObject>> EnvironmentLoader::LoadEnvironment()
{
    if (EnvironmentReference.IsEmpty())
        co_return nullptr;
    if (!AddressablesManager) {
        Log::E(this, InvalidOperationError("LoadEnvironment não inicializado, não conhece AddressableManager"));
        co_return nullptr;
    }

    const auto response = co_await AddressablesManager->LoadAsset(EnvironmentReference);
    if (response.Exception) {
        Log::I(this, fmt::format("Falha ao carregar environment {}", EnvironmentReference.Key));
        std::rethrow_exception(response.Exception);
    }

    EnvLoadHandle = response.OperationHandle;
    if (!IsAlive()) { // the round was left meanwhile
        ReleaseLoadHandles();
        throw CancelledError();
    }
    co_return Clone(*response.Data, &Owner());
}

void EnvironmentLoader::ReleaseLoadHandles()
{
    if (EnvLoadHandle.IsValid())
        AddressablesManager->Release(EnvLoadHandle);
}

void EnvironmentLoader::OnDestroyed()
{
    ReleaseLoadHandles();
}

} // namespace Kwex::Valdor
