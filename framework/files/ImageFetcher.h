#pragma once
#include "framework/files/SpriteMaker.h"
#include "framework/http/HttpResponse.h"

namespace Kwex::Tamber {

class IFileCache;
class IHttpCaller;
class IStreamingAssetsReader;

using SpriteResponse = HttpResponseOf<Ref<Sprite>>;

/// Turns a picture's address into a sprite: from the file cache, the program's own files or the network.
class IImageFetcher {
public:
    virtual ~IImageFetcher() = default;

    /// Each fetch makes a sprite of its own. A response without one has failed. Only downloads report progress.
    virtual Task<SpriteResponse> Fetch(UriCode uriCode, ProgressReceiver progress = {}) = 0;
};

class ImageFetcher final : public Shared, public IImageFetcher {
public:
    ImageFetcher(Ref<IHttpCaller> httpCaller, Ref<IStreamingAssetsReader> reader, Ref<ISpriteMaker> spriteMaker,
        Ref<IFileCache> fileCache);

    /// The name of an address's entry in the file cache.
    static std::string CacheKeyOf(std::string_view uri);

    Task<SpriteResponse> Fetch(UriCode uriCode, ProgressReceiver progress = {}) override;

private:
    Task<Ref<Sprite>> FromCache(std::string key);

    Ref<IHttpCaller> HttpCaller;
    Ref<IStreamingAssetsReader> StreamingAssetsReader;
    Ref<ISpriteMaker> SpriteMaker;
    Ref<IFileCache> FileCache;
};

} // namespace Kwex::Tamber
