/*
 * Resolves asset keys through the engine and asks the content location for its catalogue only when
 * the engine does not have a key. InitializePad chooses that location and makes Remote, which the
 * catalogue, the cache clearing and the progress reports use; until it has run they do without a
 * remote. Load, GetDownloadSizeForKey and DownloadDependencies turn exceptions into responses,
 * while Initialize lets them through. Their waits go through Scope, which Shutdown ends.
 */
#include "framework/assets/AddressablesManager.h"

#include "engine/assets/Assets.h"
#include "engine/base/Console.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/objects/Routine.h"
#include "engine/tasks/Tasks.h"
#include "framework/assets/RemoteContent.h"
#include "framework/settings/Settings.h"

namespace Kwex::Tamber {

constexpr const char* ProfileNameAndroid = "kwex_android"; // the asset pack's folder

void IAddressablesManager::Release(const AddressableHandle& handle) const
{
    if (handle.IsValid())
        handle.Release();
}

void IAddressablesManager::Release(const std::vector<AddressableHandle>& handles) const
{
    for (const AddressableHandle& handle : handles)
        Release(handle);
}

AddressablesManager::AddressablesManager(Ref<IAddressablesSettings> settings, std::string trustedAuthority)
    : Settings(std::move(settings)), TrustedAuthority(std::move(trustedAuthority))
{
}

void AddressablesManager::InitializePad()
{
    // Built in either case, so there must be at least one read-only folder even when ContentUrl is
    // used.
    const std::filesystem::path assetPack = Engine::Current().Folders.ReadOnly.at(0) / ProfileNameAndroid;
    Location = Settings->PlatformHosting ? assetPack.string() : Settings->ContentUrl;
    // A blank location leaves Remote null. Calling this again replaces the remote, and with it the
    // catalogue that was read and the fractions it held.
    Remote = IsBlank(Location) ? nullptr : MakeRef<RemoteContent>(Location, TrustedAuthority);
    Assets::Current().Remote = Remote;
}

Task<> AddressablesManager::Initialize()
{
    InitializePad();
    if (Remote)
        co_await Scope->Follow(Remote->ReadCatalogue());
}

/// What is here already loads without the network.
Task<> AddressablesManager::ReadCatalogueFor(std::string key)
{
    if (Remote && !Assets::Current().Has(key))
        co_await Scope->Follow(Remote->ReadCatalogue());
}

Task<IAddressablesManager::Loaded> AddressablesManager::Load(AssetKey asset, const Type* type, ProgressReceiver progress)
{
    // Declared outside the try, so that a load that fails during the wait still hands its handle
    // to the response.
    AddressableHandle handle;
    std::exception_ptr failure;
    try {
        // An asset that is loaded already may have an empty key.
        if (asset.Key.empty() && !asset.Loaded)
            throw UnknownAssetError("The asset's key is empty.");
        if (!asset.Loaded)
            co_await ReadCatalogueFor(asset.Key);
        const Task<Ref<Shared>> load = asset.Loaded ? CompletedTask(asset.Loaded) : Assets::Current().LoadLater(asset.Key, *type);
        handle = AddressableHandle(load);
        // Runs beside the load and ends by itself once the load is done. The lambda copies the
        // task, because it may be asked after this coroutine has returned.
        WatchLoadProgress(asset.Key, [load] { return load.IsDone(); }, progress).Forget();
        co_await Scope->Follow(load);
    } catch (...) {
        failure = std::current_exception();
    }
    Loaded response(failure);
    response.Data = handle.IsValid() ? handle.Result() : nullptr;
    response.OperationHandle = handle;
    co_return response;
}

Task<AddressablesResponseOf<std::int64_t>> AddressablesManager::GetDownloadSizeForKey(std::string key)
{
    try {
        co_await ReadCatalogueFor(key);
        AddressablesResponseOf<std::int64_t> response;
        response.Data = Assets::Current().DownloadSize(key);
        co_return response;
    } catch (...) {
        co_return AddressablesResponseOf<std::int64_t>(std::current_exception());
    }
}

Task<AddressablesResponse> AddressablesManager::DownloadDependencies(std::string key, ProgressReceiver progress)
{
    try {
        co_await ReadCatalogueFor(key);
        const Task<> download = Assets::Current().Download(key);
        WatchLoadProgress(key, [download] { return download.IsDone(); }, progress).Forget();
        co_await Scope->Follow(download);
        co_return AddressablesResponse();
    } catch (...) {
        co_return AddressablesResponse(std::current_exception());
    }
}

void AddressablesManager::ClearDependencyCacheAsync(const std::vector<std::string>& keys)
{
    for (const std::string& key : keys) {
        Guard([&] { Assets::Current().ClearDownload(key); });
        // Fractions are filed under the file key, so the asset key is translated first, here and
        // in WatchLoadProgress.
        if (Remote)
            Remote->ForgetDownload(std::string(AssetFile::FileKeyOf(key)));
    }
}

Task<> AddressablesManager::WatchLoadProgress(std::string key, std::function<bool()> isDone, ProgressReceiver progress)
{
    // The test comes before the report: a load that is done already reports nothing, and a last
    // report of 1 is not guaranteed. Without a remote it reports 0 in each frame.
    while (progress && !isDone() && !Scope->HasEnded()) {
        progress(Remote ? Remote->FractionOf(std::string(AssetFile::FileKeyOf(key))) : 0);
        co_await NextFrame();
    }
}

} // namespace Kwex::Tamber
