#include "framework/files/ImageFetcher.h"

#include "engine/base/Text.h"
#include "framework/files/FileCache.h"
#include "framework/files/StreamingAssetsReader.h"
#include "framework/http/IHttpCaller.h"
#include "framework/utilities/StableHash.h"

namespace Kwex::Tamber {

ImageFetcher::ImageFetcher(
    Ref<IHttpCaller> httpCaller, Ref<IStreamingAssetsReader> reader, Ref<ISpriteMaker> spriteMaker, Ref<IFileCache> fileCache)
    : HttpCaller(std::move(httpCaller)), StreamingAssetsReader(std::move(reader)), SpriteMaker(std::move(spriteMaker)),
      FileCache(std::move(fileCache))
{
}

std::string ImageFetcher::CacheKeyOf(std::string_view uri)
{
    return std::to_string(StableHash(ToUtf16(uri).c_str()));
}

Task<SpriteResponse> ImageFetcher::Fetch(UriCode uriCode, ProgressReceiver progress)
{
    const std::string key = CacheKeyOf(uriCode.Uri);
    if (const Ref<Sprite> cached = co_await FromCache(key))
        co_return HttpResponse{.SupportCode = {.UriCode = uriCode}}.ChangeData(cached);

    const bool isOwn = StreamingAssetsReader->Holds(uriCode.Uri);
    const Task<BodyResponse> reading
        = isOwn ? StreamingAssetsReader->LoadBytes(uriCode) : HttpCaller->GetBytes(uriCode, progress);
    BodyResponse read = co_await reading;
    SpriteResponse response = read.ChangeData(Ref<Sprite>());
    if (!read.Data)
        co_return response;

    // Only a picture is kept: a hotel's login page comes with status 200 too.
    response.Data = co_await SpriteMaker->MakeOnWorker(*read.Data);
    if (response.Data) {
        co_await FileCache->Set(key, std::move(*read.Data));
    } else {
        response.SupportCode.Result = HttpResult::DataProcessingError;
        response.SupportCode.Error = "What came is not a picture.";
    }
    co_return response;
}

Task<Ref<Sprite>> ImageFetcher::FromCache(std::string key)
{
    std::optional<std::string> bytes = co_await FileCache->Get(key);
    if (!bytes)
        co_return nullptr;
    const Ref<Sprite> sprite = co_await SpriteMaker->MakeOnWorker(std::move(*bytes));
    if (!sprite)
        co_await FileCache->Remove(key);
    co_return sprite;
}

} // namespace Kwex::Tamber
