#pragma once
#include "engine/tasks/Task.h"
#include "framework/http/HttpResponse.h"
#include "framework/services/IService.h"

#include <filesystem>
#include <map>
#include <typeindex>

namespace Kwex::Tamber {

class IApiCaller;
class ICrypto;
class IDatabaseManager;
class IDatabaseMigration;
class IDeviceInfo;
class IEmailSender;
class IFileCache;
class IHttpCaller;
class IImageFetcher;
class IPersistentDataIO;
class IShareNative;
class ISpriteMaker;
class IStreamingAssetsReader;
class WorkScope;
struct ITamberSettings;

using PluginManagerMap = std::map<std::type_index, Ref<IPluginManager>>;

/// What every service is built from. Copies share the same utilities.
struct ServiceUtils {
    struct Setup {
        Ref<ITamberSettings> Settings;
        Ref<IServiceProvider> ServiceProvider;
        Ref<ICrypto> Crypto;
        HttpHeaders FixedHeaders;
        std::vector<Ref<IDatabaseMigration>> Migrations;
        PluginManagerMap PluginManagers;
    };

    /// Builds them all over the engine's folders, opens the document store with the engine's persistable types, and ends when
    /// the file cache has been purged.
    static Task<ServiceUtils> Create(Setup setup);

    /// For a reset, after the services have shut down: no request or file operation under way wakes the old services.
    void Shutdown() const;

    PluginManagerMap PluginManagers;
    Ref<ITamberSettings> TamberSettings;
    Ref<IServiceProvider> ServiceProvider; // it owns the services in turn, and so must let go of them when it ends
    Ref<IApiCaller> ApiCaller;
    Ref<IDeviceInfo> DeviceInfo;
    Ref<IFileCache> FileCache;
    Ref<IHttpCaller> HttpCaller;
    Ref<IImageFetcher> ImageFetcher;
    Ref<ISpriteMaker> SpriteMaker;
    Ref<IStreamingAssetsReader> StreamingAssetsReader;
    Ref<IDatabaseManager> DatabaseManager;
    Ref<IEmailSender> EmailSender;
    Ref<IPersistentDataIO> PersistentDataIO;
    Ref<IShareNative> ShareNative;
    Ref<WorkScope> Scope;
};

} // namespace Kwex::Tamber
