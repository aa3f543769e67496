/*
 * Wraps the framework's scene transitions: each one first sets up the shared top bar, then hands
 * over to the game's own hook. On appearing, the canvas also goes to the UI layer, and everything
 * below it is lifted to the screen's sorting order. The default hooks finish at once, so a screen
 * without animations adds no wait.
 */
#include "game/widgets/BaseValdorScene.h"

#include "engine/canvas/Canvas.h"
#include "engine/effects/Particles.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/BaseApplication.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/widgets/topbar/TopBarController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void BaseValdorScene::Describe(TypeBuilder<BaseValdorScene>& type)
{
    type.Name("Kwex.Valdor.Controller.BaseValdorScene");
    type.Base<BaseScene>();
}

void BaseValdorScene::OpenUrl(const std::string& url, ExternalNavigationOrigin origin) const
{
    GetService<IValdorAnalyticsService>()->AppExternNavigation(origin, url);
    // The class name is needed: the overload declared here hides the one with a single argument.
    BaseScene::OpenUrl(url);
}

Task<> BaseValdorScene::WillAppear()
{
    InitAndShowOrHideTopBar();
    GetCanvas().SetSortingLayer(SortingLayer::UI);
    // Takes the current orders for the authored ones, so it must run once per instance. Under a
    // root of 20, a 3 becomes 23; a second pass would read that 23 as authored and throw.
    IncreaseOrderElements(GetCanvas().SortingOrder());
    return ValdorWillAppear();
}

Task<> BaseValdorScene::WillDisappear()
{
    InitAndShowOrHideTopBar();
    return ValdorWillDisappear();
}

Task<> BaseValdorScene::OnOverlayExit()
{
    InitAndShowOrHideTopBar();
    // An overlay's exit isn't held up by what the uncovered screen does next.
    ValdorOnOverlayExit().Forget();
    return CompletedTask();
}

void BaseValdorScene::InitAndShowOrHideTopBar()
{
    const ObjectRef<TopBarController> topBar = GetPersistentObject<TopBarController>();

    // The bar outlives the screen.
    const auto whileAlive = [self = ObjectRef<BaseValdorScene>(*this)](void (BaseValdorScene::*hook)()) {
        // The reference is tested at the time of the click, so a press after the screen is gone
        // does nothing. The hook is virtual, so the member pointer reaches the derived screen's
        // override.
        return [self, hook] {
            if (self)
                ((*self).*hook)();
        };
    };
    topBar->Init(whileAlive(&BaseValdorScene::OnClickAddCoins), whileAlive(&BaseValdorScene::OnClickAddGems),
        whileAlive(&BaseValdorScene::OnClickLumoRoad));
    topBar->ShowOrHideElements(TopBarConfig());
}

void BaseValdorScene::IncreaseOrderElements(int rootOrder) const
{
    const Canvas& root = GetCanvas();
    // Inactive canvases are raised too, so a panel that is switched on later already has its
    // place. The root is skipped because its order is the base for the others.
    for (const ObjectRef<Canvas>& canvas : root.Owner().FindAllBelow<Canvas>(Inactive::Include))
        if (&*canvas != &root)
            canvas->SetSortingOrder(rootOrder + AuthoredOrder(*canvas, canvas->SortingOrder()));
    for (const ObjectRef<Particles>& particles : root.Owner().FindAllBelow<Particles>())
        particles->SortingOrder = rootOrder + AuthoredOrder(*particles, particles->SortingOrder);
}

/// Throws for one that would reach into the next screen's orders.
int BaseValdorScene::AuthoredOrder(const Component& element, int order) const
{
    // With a space of 10, orders up to 9 pass and 10 throws.
    if (order < SortingOrderRequiredSpace())
        return order;
    // An object at the top has no parent; the message then leaves that name empty.
    const SceneObject* const parent = element.Owner().Parent();
    throw InvalidOperationError(fmt::format("Elemento: {}/{} tem um order maior que o espaço de layer reservado ({})",
        parent ? parent->Name : "", element.OwnerName(), SortingOrderRequiredSpace()));
}

Task<> BaseValdorScene::ValdorWillAppear()
{
    return CompletedTask();
}
Task<> BaseValdorScene::ValdorWillDisappear()
{
    return CompletedTask();
}
Task<> BaseValdorScene::ValdorOnOverlayExit()
{
    return CompletedTask();
}

} // namespace Kwex::Valdor
