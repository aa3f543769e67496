#include "engine/input/SelectionSearch.h"

#include "engine/assets/Scenes.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Selectable.h"

namespace Orbis {

namespace {

Rect BoundsOnScreen(const Rectangle& place)
{
    const Rect area = place.Area();
    const Vector2 first = place.LocalToScreen(area.Corner());
    const Vector2 second = place.LocalToScreen(area.Corner() + area.Size());
    return Rect::At(glm::min(first, second), glm::abs(second - first));
}

/// Nothing for what doesn't lie that way.
std::optional<float> CostOfStep(const Rect& from, const Rect& to, Vector2 direction)
{
    const int along = direction.x != 0 ? Horizontal : Vertical;
    const int across = 1 - along;
    const Vector2 way = to.Middle() - from.Middle();
    const Vector2 gap = glm::max(glm::abs(way) - (from.Size() + to.Size()) / 2.f, 0.f);
    if (glm::dot(way, direction) < std::max(from.Size()[along], to.Size()[along]) / 2)
        return std::nullopt;
    return gap[along] + 4 * gap[across] + 0.1f * std::abs(way[across]);
}

template <class Cost>
ObjectRef<SceneObject> FindCheapest(Cost costOf)
{
    ObjectRef<SceneObject> cheapest;
    float lowest = std::numeric_limits<float>::infinity();
    for (const ObjectRef<Selectable>& candidate : Scenes::Current().FindAll<Selectable>()) {
        const Rectangle* place = Rectangle::Of(candidate->Owner());
        if (!place || !candidate->IsRunning() || !candidate->IsNavigable || !candidate->CanBeSelected())
            continue;
        const std::optional<float> cost = costOf(BoundsOnScreen(*place));
        if (cost && *cost < lowest && IsWithinReach(candidate->Owner())) {
            lowest = *cost;
            cheapest = candidate->Owner();
        }
    }
    return cheapest;
}

} // namespace

bool IsWithinReach(SceneObject& object)
{
    const Rectangle* place = Rectangle::Of(object);
    if (!place || !object.IsActive())
        return false;
    if (Raycaster::IsTouchable(*place))
        return true;
    const Vector2 middle = place->LocalToScreen(place->Area().Middle());
    const ObjectRef<ScrollView> view = ScrollView::Around(object);
    return view && !view->Viewport().ContainsScreenPoint(middle) && IsWithinReach(view->Owner());
}

ObjectRef<SceneObject> FindFirstSelectable()
{
    const Vector2 corner{0, Engine::Get<Screen>().Size().y};
    return FindCheapest([&](const Rect& bounds) { return glm::distance(corner, {bounds.Left, bounds.Top}); });
}

ObjectRef<SceneObject> FindNextSelectable(SceneObject& from, Vector2 direction)
{
    const Rect start = BoundsOnScreen(Rectangle::Require(from));
    return FindCheapest([&](const Rect& bounds) { return CostOfStep(start, bounds, direction); });
}

void ScrollIntoView(SceneObject& object)
{
    for (ObjectRef<ScrollView> view = ScrollView::Around(object); view; view = ScrollView::Around(view->Owner()))
        view->Reveal(Rectangle::Require(object));
}

} // namespace Orbis
