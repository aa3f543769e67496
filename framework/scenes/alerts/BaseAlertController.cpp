/*
 * Runs the life of an alert from Show to its destruction, with the animations left to subclasses.
 * AlertManager sets the private fields and registers the back key before anybody can call Show.
 * Services and managers are looked up through the providers that all alert managers share.
 */
#include "framework/scenes/alerts/BaseAlertController.h"

#include "framework/application/BackManager.h"
#include "framework/scenes/alerts/AlertManager.h"

namespace Kwex::Tamber {

void BaseAlertController::Describe(TypeBuilder<BaseAlertController>& type)
{
    type.Name("Kwex.Tamber.Engine.Alert.BaseAlertController");
    type.Base<Component>();
}

Task<> BaseAlertController::Show()
{
    CanvasObject->SetActive(true);
    co_await InnerShow();
}

Task<> BaseAlertController::HideAndDestroy()
{
    // The flag is set before the first wait, so overlapping calls end here.
    if (std::exchange(Hidden, true) || !IsAlive())
        co_return;
    Manager->Common->Back->Unregister(*this);
    co_await Hide();
    // The canvas may have gone with its scene during the animation. Destroying it takes the alert
    // along, which is its child.
    if (!CanvasObject)
        co_return;
    CanvasObject->SetActive(false);
    CanvasObject->Destroy();
}

void BaseAlertController::OnBackClick()
{
    if (Hidden)
        return;
    // A callback replaces closing altogether, so it must call HideAndDestroy itself if the alert
    // is to go.
    if (OnBack)
        OnBack(*this);
    else
        HideAndDestroy().Forget();
}

Ref<IService> BaseAlertController::GetService(const std::type_info& type) const
{
    return Manager->Common->ServiceProvider->GetService(type);
}

ObjectRef<Component> BaseAlertController::GetManager(const std::type_info& type) const
{
    return Manager->Common->ManagerProvider->GetManager(type);
}

} // namespace Kwex::Tamber
