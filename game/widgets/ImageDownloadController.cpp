/*
 * Each call of Init takes a number, fetches its picture and touches the image only while the
 * object lives and no later call has come. A good answer sets the sprite before the object is
 * switched on, then raises the event. A failed one is logged and gives null.
 */
#include "game/widgets/ImageDownloadController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/TaskSource.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/services/profile/IImageFetcherService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void ImageDownloadController::Describe(TypeBuilder<ImageDownloadController>& type)
{
    type.Name("Kwex.Valdor.Controller.ImageDownloadController");
    type.Base<Component>();
    type.Member("Pivot", &ImageDownloadController::Pivot);
}
LIST_TYPE(ImageDownloadController);

Task<Ref<Sprite>> ImageDownloadController::Init(std::string url)
{
    // Counted before the test for an empty address, so that such a call outdates a download under
    // way too: call 1 then finds 2 here and ends as cancelled.
    const unsigned request = ++LatestRequest;
    if (url.empty())
        co_return nullptr;
    const auto download = GetService<IImageFetcherService>()->FetchProfileAvatar(url); // it serves for any picture
    const TaskSource<> end = NewSource();
    // Nothing here sets `end`; it cuts the wait short when the object is destroyed.
    co_await WhenAny(download, end.Task());
    if (!IsAlive() || request != LatestRequest)
        throw CancelledError();

    const auto response = download.Result();
    if (response.Fail()) {
        Log::I(this, fmt::format(R"(Error downloading image from Url: "{}".)", url));
        co_return nullptr;
    }
    const auto sprite = MakeRef<Sprite>(response.Data->Texture());
    sprite->Pivot = Pivot;
    Owner().Find<Image>()->SetSprite(sprite);
    Owner().SetActive(true);
    OnDownloadCompleted(sprite);
    co_return sprite;
}

} // namespace Kwex::Valdor
