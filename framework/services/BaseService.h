#pragma once
#include "framework/services/ServiceResponse.h"
#include "framework/services/ServiceUtils.h"

namespace Kwex::Tamber {

/// Base of every service. The utilities are its members, under the names they have in ServiceUtils; include the header of
/// each one that you use.
class BaseService : public Shared, public virtual IService {
protected:
    explicit BaseService(const ServiceUtils& utils);

    /// Throws NotFoundError where the bootstrapper has none for T.
    template <std::derived_from<IPluginManager> T>
    Ref<T> GetPluginManager() const
    {
        const Ref<IPluginManager>& manager = PluginManagerFor(typeid(T));
        return manager ? Ref<T>(&dynamic_cast<T&>(*manager), manager.Whole()) : nullptr;
    }

    const Ref<ITamberSettings> TamberSettings;
    const Ref<IApiCaller> ApiCaller;
    const Ref<IDeviceInfo> DeviceInfo;
    const Ref<IFileCache> FileCache;
    const Ref<IHttpCaller> HttpCaller;
    const Ref<IImageFetcher> ImageFetcher;
    const Ref<ISpriteMaker> SpriteMaker;
    const Ref<IStreamingAssetsReader> StreamingAssetsReader;
    const Ref<IDatabaseManager> DatabaseManager;
    const Ref<IServiceProvider> ServiceProvider;
    const Ref<IEmailSender> EmailSender;
    const Ref<IPersistentDataIO> PersistentDataIO;
    const Ref<IShareNative> ShareNative;

private:
    const Ref<IPluginManager>& PluginManagerFor(const std::type_info& type) const;

    const PluginManagerMap PluginManagers;
};

} // namespace Kwex::Tamber
