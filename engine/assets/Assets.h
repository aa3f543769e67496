#pragma once
#include "engine/assets/AssetFile.h"
#include "engine/assets/AssetHandle.h"
#include "engine/assets/AssetRef.h"
#include "engine/host/System.h"

namespace Orbis {

class DataReader;
class IRemoteContent;

/// All that is loaded by key. An asset is loaded once and shared; a change to it lasts while it is loaded, and is never
/// saved. Any described class derived from Shared can be one: by its Loader, or else as a JSON file of its members.
/// Main thread only.
class Assets final : public System {
public:
    static Assets& Current();

    /// Inside the call. Throws a DataError that names the file and the reason. An empty key gives null.
    template <class T>
    Ref<T> Load(const std::string& key)
    {
        return Load(key, TypeOf<T>()).template As<T>();
    }
    Ref<Shared> Load(const std::string& key, const Type& type);
    /// Loads it anew, and keeps nothing of it.
    Ref<Shared> LoadCopy(const std::string& key, const Type& type);

    /// Starts now, and overlaps with other loads. What is loaded already is done at once.
    template <class T>
    AssetHandle<T> LoadLater(const std::string& key)
    {
        return AssetHandle<T>(LoadLater(key, TypeOf<T>()));
    }
    template <class T>
    AssetHandle<T> LoadLater(const AssetRef<T>& asset)
    {
        return AssetHandle<T>(LoadLater(asset, TypeOf<T>()));
    }
    Task<Ref<Shared>> LoadLater(const std::string& key, const Type& type);

    /// For loaders that need further files.
    AssetFile Open(const std::string& key);

    /// Is there a file for the key, here or on offer?
    bool Has(const std::string& key) const;

    /// A reader for authored records, which knows the engine's types and tells the content checker of keys it meets.
    DataReader NewReader();

    /// Lets go of what nobody else holds.
    void UnloadUnused();

    /// What must still be fetched for the key, in bytes. Throws UnknownAssetError where it is neither here nor on offer.
    std::int64_t DownloadSize(const std::string& key) const;
    Task<> Download(const std::string& key);
    void ClearDownload(const std::string& key);

    void Stop() override;

    Ref<IRemoteContent> Remote;

    /// For the content checker: each file that is opened, and each key that a file names.
    std::function<void(std::string_view fileKey)> NoteOpened;
    std::function<void(const Authored& key, const Type& asset)> NoteNamed;

private:
    using Name = std::pair<std::string, const Type*>;

    Task<Ref<Shared>> LoadLater(const AssetKey& asset, const Type& type);
    static Task<Ref<Shared>> LoadInBackground(Name name);
    static Task<> Fetch(Ref<IRemoteContent> remote, std::string fileKey);
    std::optional<std::filesystem::path> Find(std::string_view key) const;
    Ref<Shared> Make(const AssetFile& file, const Type& type);
    Ref<Shared> Finish(const AssetFile& file, const Type& type);
    Ref<Shared> ReadRecord(const AssetFile& file, const Type& type);

    std::map<Name, Ref<Shared>> Loaded;
    std::vector<Name> Loading; // on the main thread, each inside the one before
};

} // namespace Orbis
