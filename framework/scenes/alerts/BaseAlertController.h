#pragma once
#include "framework/application/IManager.h"
#include "framework/phone/ports/IBackListener.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

class AlertManager;

/// A pop-up that is no scene. It has a canvas of its own, and the back key from its creation until it begins to hide.
class BaseAlertController : public Component, public IBackListener, public IServiceProvider, public IManagerProvider {
public:
    /// Takes the place of closing on the back key.
    using BackCallback = std::function<void(BaseAlertController&)>;

    static void Describe(TypeBuilder<BaseAlertController>& type);

    Task<> Show();

    /// A second call leaves the first one's animation alone.
    Task<> HideAndDestroy();

    void OnBackClick() override;

    using IManagerProvider::GetManager;
    using IServiceProvider::GetService;
    Ref<IService> GetService(const std::type_info& type) const final;
    ObjectRef<Component> GetManager(const std::type_info& type) const final;

protected:
    // Its own animations.
    virtual Task<> InnerShow() = 0;
    virtual Task<> Hide() = 0;

private:
    friend class AlertManager;

    ObjectRef<AlertManager> Manager;
    ObjectRef<SceneObject> CanvasObject;
    BackCallback OnBack;
    bool Hidden = false;
};

} // namespace Kwex::Tamber
