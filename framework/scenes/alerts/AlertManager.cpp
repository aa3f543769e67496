/*
 * Builds alerts from templates looked up by controller type, each on a canvas of its own below the
 * manager's object. Init must come first, as registering templates and creating alerts both go
 * through Common. One form of Init creates that shared block and the other joins the block of an
 * existing manager. CreateAlert returns a hidden alert that already owns the back key, and the
 * caller fills it and calls Show.
 */
#include "framework/scenes/alerts/AlertManager.h"

#include "engine/canvas/Canvas.h"
#include "engine/graphics/Camera.h"
#include "framework/application/BackManager.h"
#include "framework/canvas/CanvasExtension.h"

namespace Kwex::Tamber {

void AlertManager::Describe(TypeBuilder<AlertManager>& type)
{
    type.Name("Kwex.Tamber.Engine.Alert.AlertManager");
    type.Base<Component>();
}

void AlertManager::ThrowsIfRenderModeNotScreenSpaceCamera(CanvasMode mode)
{
    if (mode != CanvasMode::Camera)
        throw InvalidOperationError("renderMode invalid");
}

AlertManager& AlertManager::Init(BackManager& backManager, IServiceProvider& serviceProvider, IManagerProvider& managerProvider,
    Camera& mainCamera, Vector2 canvasSize)
{
    // A new block knows no templates, so they have to be registered after this call.
    Common = MakeRef<Surroundings>();
    Common->Back = backManager;
    Common->ServiceProvider = serviceProvider;
    Common->ManagerProvider = managerProvider;
    Common->MainCamera = mainCamera;
    Common->CanvasSize = canvasSize;
    return *this;
}

AlertManager& AlertManager::Init(const AlertManager& mainAlertManager)
{
    // Shared, not copied: a template registered later through either manager is known to both.
    Common = mainAlertManager.Common;
    return *this;
}

BaseAlertController& AlertManager::CreateAlert(
    const std::type_info& type, int sortingOrder, BaseAlertController::BackCallback backCallback)
{
    const SceneObject& prefab = *Common->AlertControllers.Get(type);
    SceneObject& holder = Owner().AddChild(sortingOrder == HighOrder ? "CanvasHigh" : "CanvasNormal");
    // Stays off until Show, so the alert can be filled unseen.
    holder.SetActive(false);

    // On the screens' own layer, or no order would bring it above them; and before the camera that shows the screen.
    Camera& camera = Common->MainCamera->IsRunning() ? *Common->MainCamera : *Camera::First();
    Canvas& canvas = AddKwexCanvas(holder, camera, sortingOrder, Common->CanvasSize);
    canvas.SetSortingLayer(SortingLayer::UI);

    BaseAlertController& alert = *Clone(prefab, &holder).Find<BaseAlertController>();
    alert.Manager = *this;
    alert.CanvasObject = holder;
    alert.OnBack = std::move(backCallback);
    // Comes last, when Manager and OnBack are set, since a back press may arrive before the alert
    // is shown.
    Common->Back->Register(alert, canvas);
    return alert;
}

} // namespace Kwex::Tamber
