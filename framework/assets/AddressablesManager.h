#pragma once
#include "engine/assets/AssetRef.h"
#include "framework/assets/AddressablesResponse.h"
#include "framework/http/HttpResponse.h"
#include "framework/services/IService.h"
#include "framework/threads/WorkScope.h"

namespace Kwex::Tamber {

class RemoteContent;
struct IAddressablesSettings;

/// Loads assets by key, from what came with the program or from the content location. Failures are responses. For the main
/// thread.
class IAddressablesManager : public IPluginManager {
public:
    /// Decides where further content lives: in the asset pack, or at the settings' ContentUrl.
    virtual void InitializePad() = 0;

    /// The same, and reads the catalogue of that place now instead of when it is first needed.
    virtual Task<> Initialize() = 0;

    /// The content location; empty before InitializePad, and where everything came with the program.
    virtual const std::string& ContentUrl() const = 0;

    template <class T>
    Task<AddressablesResponseOf<Ref<T>>> LoadAsset(std::string key, ProgressReceiver progress = {})
    {
        return LoadAsset(AssetRef<T>(std::move(key)), std::move(progress));
    }
    template <class T>
    Task<AddressablesResponseOf<Ref<T>>> LoadAsset(const AssetRef<T>& asset, ProgressReceiver progress = {})
    {
        return Typed<T>(Load(asset, &TypeOf<T>(), std::move(progress)));
    }

    /// The bytes that are still to be downloaded.
    virtual Task<AddressablesResponseOf<std::int64_t>> GetDownloadSizeForKey(std::string key) = 0;
    virtual Task<AddressablesResponse> DownloadDependencies(std::string key, ProgressReceiver progress = {}) = 0;

    /// Forgets what was downloaded for them.
    virtual void ClearDependencyCacheAsync(const std::vector<std::string>& keys) = 0;
    void ClearDependencyCacheAsync(const std::string& key) { ClearDependencyCacheAsync(std::vector{key}); }

    /// One that is released already, or was never started, is passed over.
    void Release(const AddressableHandle& handle) const;
    void Release(const std::vector<AddressableHandle>& handles) const;

protected:
    using Loaded = AddressablesResponseOf<Ref<Shared>>;

    virtual Task<Loaded> Load(AssetKey asset, const Type* type, ProgressReceiver progress) = 0;

private:
    template <class T>
    static Task<AddressablesResponseOf<Ref<T>>> Typed(Task<Loaded> load)
    {
        const Loaded loaded = co_await load;
        AddressablesResponseOf<Ref<T>> response(loaded.Exception);
        response.Data = loaded.Data.As<T>();
        response.OperationHandle = loaded.OperationHandle;
        co_return response;
    }
};

class AddressablesManager final : public Shared, public IAddressablesManager, public IShutdownListener {
public:
    /// The authority is trusted for the content location besides the system's.
    explicit AddressablesManager(Ref<IAddressablesSettings> settings, std::string trustedAuthority = {});

    using IAddressablesManager::ClearDependencyCacheAsync;

    bool Supported() const override { return true; }
    void InitializePad() override;
    Task<> Initialize() override;
    const std::string& ContentUrl() const override { return Location; }
    Task<AddressablesResponseOf<std::int64_t>> GetDownloadSizeForKey(std::string key) override;
    Task<AddressablesResponse> DownloadDependencies(std::string key, ProgressReceiver progress = {}) override;
    void ClearDependencyCacheAsync(const std::vector<std::string>& keys) override;

    /// What is under way never answers, and reports no further progress.
    void Shutdown() override { Scope->End(); }

private:
    Task<Loaded> Load(AssetKey asset, const Type* type, ProgressReceiver progress) override;
    Task<> ReadCatalogueFor(std::string key);
    Task<> WatchLoadProgress(std::string key, std::function<bool()> isDone, ProgressReceiver progress);

    Ref<IAddressablesSettings> Settings;
    std::string TrustedAuthority;
    std::string Location;
    Ref<RemoteContent> Remote;
    Ref<WorkScope> Scope = MakeRef<WorkScope>();
};

} // namespace Kwex::Tamber
