/*
 * Holds a loader until the object runs and its rectangle touches the screen, then starts it and
 * shows what it brings. SetImage tries at once, and every update tries again. LatestRequest ties
 * an answer to the SetImage call it belongs to.
 */
#include "game/widgets/LazyImageController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"

namespace Kwex::Valdor {

void LazyImageController::Describe(TypeBuilder<LazyImageController>& type)
{
    type.Name("Kwex.Valdor.Engine.LazyImage.LazyImageController");
    type.Base<Component>();
}
LIST_TYPE(LazyImageController);

void LazyImageController::SetImage(Loader loader)
{
    ImageLoader = std::move(loader);
    LatestRequest++;
    LoadIfVisible();
}

void LazyImageController::LoadIfVisible()
{
    // Emptied as it is started, so that the updates that follow do not start it again. A loader
    // that fails is therefore not retried.
    if (ImageLoader && IsRunning() && IsVisible())
        Load(std::exchange(ImageLoader, nullptr)).Forget();
}

/// By its bounds, so that one which is larger than the screen counts too.
bool LazyImageController::IsVisible() const
{
    const Rectangle& place = Rectangle::Require(Owner());
    if (!place.RootCanvas())
        return false;
    const Rect area = place.Area();
    Rect bounds = Rect::At(place.LocalToScreen(area.Corner()), {0, 0});
    // All four corners are converted, since a turned rectangle may have any of them outermost. On
    // a screen of 800 by 600, bounds from (-100, -100) to (900, 700) overlap although no corner
    // lies inside.
    for (const Vector2 corner : {Vector2(area.Left, area.Top), Vector2(area.Right, area.Top), Vector2(area.Right, area.Bottom)})
        bounds = bounds.Joined(Rect::At(place.LocalToScreen(corner), {0, 0}));
    return bounds.Overlaps(Rect::At({0, 0}, Engine::Get<Screen>().Size()));
}

Task<> LazyImageController::Load(Loader loader)
{
    const unsigned request = LatestRequest;
    const ServiceResponseOf<Ref<Sprite>> response = co_await loader();
    if (response.Ok && request == LatestRequest && IsAlive())
        Owner().Find<Image>()->SetSprite(response.Data);
}

} // namespace Kwex::Valdor
