#pragma once
#include "engine/assets/Templates.h"
#include "framework/application/Registry.h"
#include "framework/scenes/alerts/BaseAlertController.h"

namespace Orbis {
class Camera;
enum class CanvasMode;
} // namespace Orbis

namespace Kwex::Tamber {

class BackManager;

/// Makes alerts from registered templates. Besides the application's, each scene has one that knows the same templates and
/// whose alerts go with the scene.
class AlertManager final : public Component, public IManager {
public:
    static constexpr int NormalOrder = 30;
    static constexpr int HighOrder = 60;

    static void Describe(TypeBuilder<AlertManager>& type);
    static void ThrowsIfRenderModeNotScreenSpaceCamera(CanvasMode mode);

    /// The providers are components.
    AlertManager& Init(BackManager& backManager, IServiceProvider& serviceProvider, IManagerProvider& managerProvider,
        Camera& mainCamera, Vector2 canvasSize);
    AlertManager& Init(const AlertManager& mainAlertManager);

    /// The template has a T on its top object.
    template <std::derived_from<BaseAlertController> T>
    void RegisterAlertControllerPrefab(Template prefab)
    {
        Common->AlertControllers.Add(typeid(T), std::move(prefab));
    }

    /// Not shown yet: fill it, then call Show.
    template <std::derived_from<BaseAlertController> T>
    T& Create(BaseAlertController::BackCallback backCallback = nullptr)
    {
        return dynamic_cast<T&>(CreateAlert(typeid(T), NormalOrder, std::move(backCallback)));
    }

    template <std::derived_from<BaseAlertController> T>
    T& CreateAboveAll(BaseAlertController::BackCallback backCallback = nullptr)
    {
        return dynamic_cast<T&>(CreateAlert(typeid(T), HighOrder, std::move(backCallback)));
    }

private:
    friend class BaseAlertController;

    /// What all managers share.
    struct Surroundings : Shared {
        Registry<Template> AlertControllers;
        ObjectRef<BackManager> Back;
        ObjectRef<IServiceProvider> ServiceProvider;
        ObjectRef<IManagerProvider> ManagerProvider;
        ObjectRef<Camera> MainCamera;
        Vector2 CanvasSize{0};
    };

    BaseAlertController& CreateAlert(
        const std::type_info& type, int sortingOrder, BaseAlertController::BackCallback backCallback);

    Ref<Surroundings> Common;
};

} // namespace Kwex::Tamber
