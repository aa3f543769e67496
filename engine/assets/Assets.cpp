/*
 * Turns keys into shared assets and keeps them in Loaded, under key and type together. Load opens
 * the file, and Finish watches for cycles while Make runs the type's own loader or ReadRecord.
 * LoadLater moves the slow part to a worker: it downloads first if needed, reads there, and enters
 * the result after it has come back. Loaded and Loading have no lock, so code that runs on the
 * worker must not touch them.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/IRemoteContent.h"
#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/base/DataReader.h"
#include "engine/base/Files.h"
#include "engine/base/Lists.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"

#include <fmt/format.h>

namespace Orbis {

namespace fs = std::filesystem;

static fs::path DownloadPath(std::string_view key)
{
    return Engine::Current().Folders.Private / "downloads" / AssetFile::FileKeyOf(key);
}

/// Whatever a loader throws names the file.
static Ref<Shared> RunLoader(const AssetFile& file, const Type& type)
{
    try {
        Ref<Shared> asset = type.Load(file);
        // This error is caught by the last handler below, and leaves as a DataError with the key
        // in front.
        if (!asset)
            throw Error(fmt::format("this is no {}", type.ShortName()));
        return asset;
    } catch (const DataError&) {
        throw;
    } catch (const std::exception& error) {
        throw DataError(fmt::format("{}: {}", file.Key(), error.what()));
    }
}

void ResolveAsset(const AssetKey& asset, const Type& type, bool mustLoad)
{
    try {
        asset.Loaded = Assets::Current().Load(asset.Key, type);
    } catch (const Error&) {
        // Keeps AssetRef::Peek from trying, and logging, again at each access. AssetRef's
        // operator* doesn't look at it and does try again.
        asset.HasFailed = true;
        if (mustLoad)
            throw;
        Console::Report(std::current_exception());
    }
}

Ref<Shared> CopyAsset(const AssetKey& asset, const Type& type)
{
    // Without a key there is no file to read anew, so the held object itself is returned, or null.
    if (asset.Key.empty())
        return asset.Loaded;
    try {
        return Assets::Current().LoadCopy(asset.Key, type);
    } catch (const Error&) {
        Console::Report(std::current_exception());
        return nullptr;
    }
}

Assets& Assets::Current()
{
    return Engine::Get<Assets>();
}

Ref<Shared> Assets::Load(const std::string& key, const Type& type)
{
    if (key.empty())
        return nullptr;
    // The type is part of the name, so one file loaded as two types gives two separate assets.
    const Ref<Shared>* const known = FindValue(Loaded, Name(key, &type));
    return known ? *known : Finish(Open(key), type);
}

Ref<Shared> Assets::LoadCopy(const std::string& key, const Type& type)
{
    return Make(Open(key), type);
}

Ref<Shared> Assets::Make(const AssetFile& file, const Type& type)
{
    return type.Load ? RunLoader(file, type) : ReadRecord(file, type);
}

Ref<Shared> Assets::Finish(const AssetFile& file, const Type& type)
{
    const Name name(file.Key(), &type);
    // Loading is a stack of what is being made right now. If A loads B and B asks for A, A is
    // still on it, and this throws where the calls would otherwise recurse without end.
    if (Contains(Loading, name))
        throw DataError(fmt::format("{}: contains itself", file.Key()));
    Loading.push_back(name);
    try {
        const Ref<Shared> asset = Make(file, type);
        Loading.pop_back();
        // Entered only after success, so a failed key is tried afresh by the next Load.
        return Loaded[name] = asset;
    } catch (...) {
        Loading.pop_back();
        throw;
    }
}

Ref<Shared> Assets::ReadRecord(const AssetFile& file, const Type& type)
{
    const Authored text = file.NamedText();
    DataReader reader = NewReader();
    const Type& actual = reader.ReadType(text, type);
    Shared* const made = actual.Create();
    // Owned before it is filled, so that the record is freed if Read or ThrowMistakes throws.
    auto record = Ref<Shared>::Adopt(made, made);
    // The cast gives the address of the whole object, which is what `actual` describes; its Shared
    // base may lie at another address.
    reader.Read(text, actual, dynamic_cast<void*>(made));
    reader.ThrowMistakes();
    return record;
}

Task<Ref<Shared>> Assets::LoadLater(const std::string& key, const Type& type)
{
    if (key.empty() || Loaded.contains(Name(key, &type)))
        return CompletedTask(Load(key, type));
    return LoadInBackground({key, &type});
}

Task<Ref<Shared>> Assets::LoadLater(const AssetKey& asset, const Type& type)
{
    return asset.Loaded ? CompletedTask(asset.Loaded) : LoadLater(asset.Key, type);
}

Task<Ref<Shared>> Assets::LoadInBackground(Name name)
{
    Assets& assets = Current();
    const Type* const type = name.second;
    // A key without a file isn't an error yet, as its loader may make the asset without one.
    if (assets.Has(name.first))
        co_await assets.Download(name.first);
    // Shared with the worker, and used again by Finish, which then finds the text already parsed.
    const auto file = std::make_shared<AssetFile>(assets.Open(name.first));
    const Task<Ref<Shared>> reading = RunOnWorker([file, type]() -> Ref<Shared> {
        // Other loaders must wait for the main thread, so for them the worker only parses JSON
        // ahead and returns null, which leads to Finish below.
        if (type->LoadsOnWorker)
            return RunLoader(*file, *type);
        if (file->Exists() && file->FileKey().ends_with(".json"))
            file->Text();
        return nullptr;
    });
    co_await NextPost(); // first, so that a load never ends inside the call that began it, however quick the worker is
    const Ref<Shared> made = co_await reading;
    // Another load of the same name may have finished during the waits. Its asset wins, so that
    // holders keep sharing one.
    if (const Ref<Shared>* const known = FindValue(assets.Loaded, name))
        co_return *known;
    co_return made ? assets.Loaded[name] = made : assets.Finish(*file, *type);
}

std::optional<fs::path> Assets::Find(std::string_view key) const
{
    if (auto found = Engine::Current().Folders.Find(AssetFile::FileKeyOf(key)))
        return found;
    std::error_code unreadable;
    // Content folders come before downloads. The error code makes an unreadable path count as not
    // found, where the other overload would throw.
    return Folders::IsKey(AssetFile::FileKeyOf(key)) && fs::is_regular_file(DownloadPath(key), unreadable)
        ? std::optional(DownloadPath(key))
        : std::nullopt;
}

AssetFile Assets::Open(const std::string& key)
{
    if (NoteOpened)
        NoteOpened(AssetFile::FileKeyOf(key));
    // A missing file doesn't throw here, but when the loader asks for its path or content.
    return {key, Find(key)};
}

bool Assets::Has(const std::string& key) const
{
    const std::string fileKey(AssetFile::FileKeyOf(key));
    return Find(key) || (Remote && Folders::IsKey(fileKey) && Remote->SizeOf(fileKey));
}

DataReader Assets::NewReader()
{
    DataReader reader(&Engine::Current().Types);
    reader.NoteAsset = NoteNamed;
    return reader;
}

void Assets::UnloadUnused()
{
    // One that goes may have been the last to hold another.
    while (std::erase_if(Loaded, [](const auto& entry) { return entry.second->HasOneOwner(); }) > 0) {}
}

std::int64_t Assets::DownloadSize(const std::string& key) const
{
    if (!Has(key))
        throw UnknownAssetError(fmt::format("{}: no content folder has this file, and it is not on offer", key));
    // Has was true, so where Find fails Remote is set and can be asked.
    return Find(key) ? 0 : Remote->SizeOf(std::string(AssetFile::FileKeyOf(key))).value_or(0);
}

Task<> Assets::Download(const std::string& key)
{
    // Fetch gets its own Ref, so the source outlives a Stop that clears Remote during the
    // transfer.
    return Fetch(Remote, std::string(AssetFile::FileKeyOf(key)));
}

Task<> Assets::Fetch(Ref<IRemoteContent> remote, std::string fileKey)
{
    // Size 0 alone could also mean an empty file on offer, hence the second test. A key found
    // nowhere makes DownloadSize throw.
    if (Current().DownloadSize(fileKey) == 0 && Current().Find(fileKey))
        co_return;
    // The inner co_await runs first: the bytes have arrived before the worker gets the job of
    // writing them.
    co_await RunOnWorker([file = DownloadPath(fileKey), bytes = co_await remote->Fetch(fileKey)] {
        MakePrivateFolder(file.parent_path());
        WriteFileWhole(file, bytes);
    });
}

void Assets::ClearDownload(const std::string& key)
{
    // Removing a file that isn't there is no error. An asset already loaded from it stays loaded.
    if (Folders::IsKey(AssetFile::FileKeyOf(key)))
        fs::remove(DownloadPath(key));
}

void Assets::Stop()
{
    Remote = nullptr;
    DropAll(Loaded);
}

} // namespace Orbis
