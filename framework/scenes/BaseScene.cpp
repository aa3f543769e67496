/*
 * Ties a scene controller to its surroundings. Setup stores what the scene was opened with, finds
 * its canvas, gives it an alert manager and picks its camera; the accessors for application and
 * canvas dereference what it stored, so they need it to have run. Requests for services and
 * persistent objects go on to the application. The hooks do nothing until a scene overrides them.
 */
#include "framework/scenes/BaseScene.h"

#include "engine/canvas/Canvas.h"
#include "engine/graphics/Camera.h"
#include "engine/objects/Scene.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/BaseApplication.h"
#include "framework/scenes/alerts/AlertManager.h"

namespace Kwex::Tamber {

void BaseScene::Describe(TypeBuilder<BaseScene>& type)
{
    type.Name("Kwex.Tamber.Engine.Scene.BaseScene");
    type.Base<Component>();
    type.Member("CustomCamera", &BaseScene::CustomCamera);
}
LIST_TYPE(BaseScene);

void BaseScene::Setup(SceneType type, BaseApplication& application, Ref<ISceneData> data, Ref<ISceneDataResult> result,
    Camera& mainCamera, const AlertManager& mainAlertManager)
{
    Kind = type;
    App = application;
    Data = std::move(data);
    SceneDataResult = std::move(result);
    ApplicationCamera = mainCamera;
    RootCanvas = FindRootCanvas();

    Scene& home = *Owner().HomeScene();
    SceneObject& parent = Owner().Parent() ? *Owner().Parent() : home.Top();
    OwnAlerts = parent.AddChild("AlertManager").Add<AlertManager>().Init(mainAlertManager);

    // CustomCamera has to be assigned before Setup, or the whole root object that carries a camera
    // is destroyed here, with whatever else stands on it.
    if (!UseCustomCamera()) // a scene may have a camera just to be looked at by itself
        for (const ObjectRef<SceneObject>& root : home.RootObjects())
            if (root->Find<Camera>())
                root->Destroy();
    RootCanvas->SetCamera(UseCustomCamera() ? CustomCamera : ApplicationCamera);
    IsSetUp = true;
}

// With a parent, the first canvas among its children is taken. Without one, the search runs over
// the root objects to the end, so that a second canvas throws instead of their order deciding.
ObjectRef<Canvas> BaseScene::FindRootCanvas() const
{
    const SceneObject* const parent = Owner().Parent();
    ObjectRef<Canvas> found;
    for (const ObjectRef<SceneObject>& candidate : parent ? parent->Children() : Owner().HomeScene()->RootObjects()) {
        const ObjectRef<Canvas> canvas = candidate->Find<Canvas>();
        if (canvas && parent)
            return canvas;
        if (canvas && found)
            throw InvalidOperationError("Não pode haver mais de um canvas no root da cena");
        if (canvas)
            found = canvas;
    }
    if (!found)
        throw InvalidOperationError("The scene of " + OwnerName() + " needs a canvas on one of its top objects.");
    return found;
}

void BaseScene::OnRemoved()
{
    // PopOverlayAsync sets IsClosing before it unloads and settles Exit itself later. Removed in
    // another way, the overlay has to end the wait of its opener here.
    if (!IsClosing)
        Exit.TryCancel();
}

Ref<IService> BaseScene::GetService(const std::type_info& type) const
{
    return App->GetService(type);
}

ObjectRef<Component> BaseScene::GetManager(const std::type_info& type) const
{
    // Only the exact type AlertManager matches; a class derived from it is asked of the
    // application.
    return type == typeid(AlertManager) ? ObjectRef<Component>(OwnAlerts) : App->GetManager(type);
}

ObjectRef<Component> BaseScene::PersistentObjectOf(const std::type_info& type) const
{
    return App->GetPersistentObject(type);
}

void BaseScene::OpenUrl(const std::string& url) const
{
    App->OpenUrl(url);
}

BaseApplication& BaseScene::GetApplication() const
{
    return *App;
}

Canvas& BaseScene::GetCanvas() const
{
    return *RootCanvas;
}

// A finished task lets the scene manager go straight on. An override is waited for, so one that
// doesn't end keeps the transition running.
Task<> BaseScene::Load()
{
    return CompletedTask();
}
Task<> BaseScene::DidLoad()
{
    return CompletedTask();
}
Task<> BaseScene::WillAppear()
{
    return CompletedTask();
}
Task<> BaseScene::DidAppear()
{
    return CompletedTask();
}
Task<> BaseScene::DidPause()
{
    return CompletedTask();
}
Task<> BaseScene::DidResume()
{
    return CompletedTask();
}
Task<> BaseScene::WillDisappear()
{
    return CompletedTask();
}
Task<> BaseScene::DidDisappear()
{
    return CompletedTask();
}
Task<> BaseScene::OnOverlayEnter()
{
    return CompletedTask();
}
Task<> BaseScene::OnOverlayExit()
{
    return CompletedTask();
}

} // namespace Kwex::Tamber
