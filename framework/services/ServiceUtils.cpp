#include "framework/services/ServiceUtils.h"

#include "engine/base/Console.h"
#include "engine/host/Engine.h"
#include "framework/api/ApiCaller.h"
#include "framework/device/DeviceInfo.h"
#include "framework/device/EmailSender.h"
#include "framework/device/ShareNative.h"
#include "framework/files/FileCache.h"
#include "framework/files/ImageFetcher.h"
#include "framework/files/PersistentDataIO.h"
#include "framework/files/StreamingAssetsReader.h"
#include "framework/http/HttpCaller.h"
#include "framework/settings/Settings.h"
#include "framework/storage/DatabaseManager.h"

namespace Kwex::Tamber {

Task<ServiceUtils> ServiceUtils::Create(Setup setup)
{
    const ITamberSettings& settings = *setup.Settings;
    const Folders& folders = Engine::Current().Folders;
    const std::filesystem::path privateRoot = folders.Private / settings.PrivateName;
    const auto storageLock = MakeRef<StorageLock>();
    const auto scope = MakeRef<WorkScope>();

    ServiceUtils utils;
    utils.Scope = scope;
    utils.PluginManagers = setup.PluginManagers;
    utils.TamberSettings = setup.Settings;
    utils.ServiceProvider = setup.ServiceProvider;
    utils.DeviceInfo = DeviceInfoFactory::Create();
    utils.PersistentDataIO = MakeRef<Tamber::PersistentDataIO>(privateRoot, storageLock, scope);
    utils.StreamingAssetsReader = MakeRef<Tamber::StreamingAssetsReader>(folders, "", scope);
    utils.HttpCaller = MakeRef<Tamber::HttpCaller>(HttpOptions{.TrustedAuthority = settings.TrustedAuthority}, scope);
    const ApiOptions api{
        settings.BaseUrl, settings.Version, settings.BuildNumber, utils.DeviceInfo->TypeId(), setup.FixedHeaders};
    utils.ApiCaller = MakeRef<Tamber::ApiCaller>(utils.HttpCaller, setup.Crypto, api, scope);

    const auto fileCache = MakeRef<Tamber::FileCache>(utils.PersistentDataIO);
    co_await fileCache->Initialize();
    utils.FileCache = fileCache;
    utils.SpriteMaker = MakeRef<Tamber::SpriteMaker>(scope);
    utils.ImageFetcher
        = MakeRef<Tamber::ImageFetcher>(utils.HttpCaller, utils.StreamingAssetsReader, utils.SpriteMaker, fileCache);

    const auto database = MakeRef<Database>(privateRoot / "dm", setup.Migrations, Obfuscation::On, storageLock);
    utils.DatabaseManager = MakeRef<Tamber::DatabaseManager>(database);
    utils.DatabaseManager->RegisterPersistableTypes(Engine::Current().Types);
    utils.EmailSender = MakeRef<Tamber::EmailSender>();
    utils.ShareNative = MakeRef<Tamber::ShareNative>();
    co_return std::move(utils);
}

void ServiceUtils::Shutdown() const
{
    for (const auto& [type, manager] : PluginManagers)
        if (const auto listener = manager.As<IShutdownListener>())
            Guard([&] { listener->Shutdown(); });
    if (Scope)
        Scope->End();
    if (DatabaseManager)
        DatabaseManager->Flush(); // the next application opens the same files
}

} // namespace Kwex::Tamber
