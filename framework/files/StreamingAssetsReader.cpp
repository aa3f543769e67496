/*
 * Finds files in an ordered list of root folders and wraps what it reads in the response type of
 * HTTP calls. Both loads go through LoadData, which does the search and the read in the scope and
 * differs only in the function applied to the bytes. LoadAssetBundle uses the same search but runs
 * in the caller's thread.
 */
#include "framework/files/StreamingAssetsReader.h"

#include "engine/base/Files.h"
#include "engine/host/Engine.h"
#include "framework/utilities/TextForms.h"

namespace Kwex::Tamber {

StreamingAssetsReader::StreamingAssetsReader(const std::filesystem::path& basePath, Ref<WorkScope> scope)
    : Roots{RootFolder(basePath)}, Scope(std::move(scope))
{
}

StreamingAssetsReader::StreamingAssetsReader(const Folders& folders, std::string_view below, Ref<WorkScope> scope)
    : Scope(std::move(scope))
{
    // The order is kept, as Locate takes the first root that has the file.
    for (const std::filesystem::path& folder : folders.ReadOnly)
        Roots.emplace_back(folder / below);
}

bool StreamingAssetsReader::Holds(const std::string& address) const
{
    return std::ranges::any_of(Roots, [&](const RootFolder& root) { return root.Holds(address); });
}

std::filesystem::path StreamingAssetsReader::Locate(const std::string& address) const
{
    // A full path inside a root is taken as it is, whether or not the file exists.
    if (Holds(address))
        return address;
    std::error_code unreadable;
    for (const RootFolder& root : Roots)
        if (std::filesystem::path file = root.CombinePath(address); std::filesystem::exists(file, unreadable))
            return file;
    // No root has the file. The path in the first one is returned all the same, so that reading it
    // fails and LoadData can answer 404.
    return Roots.at(0).CombinePath(address);
}

Task<BodyResponse> StreamingAssetsReader::LoadText(UriCode address)
{
    return LoadData(std::move(address), &ByteExtension::EncodeUTF8);
}

Task<BodyResponse> StreamingAssetsReader::LoadBytes(UriCode address)
{
    return LoadData(std::move(address), [](std::string bytes) { return bytes; });
}

Ref<AssetBundle> StreamingAssetsReader::LoadAssetBundle(const std::string& path) const
{
    const std::filesystem::path file = Locate(path);
    for (const std::filesystem::path& folder : Engine::Current().Folders.ReadOnly)
        if (RootFolder(folder).Holds(file))
            return AssetBundle::TryLoad(file.lexically_relative(folder));
    return nullptr;
}

Task<BodyResponse> StreamingAssetsReader::LoadData(UriCode address, std::string (*transform)(std::string bytes))
{
    // The clock is read at the call, so ElapsedTime includes the wait for a worker.
    return Scope->Run([self = Ref(this), address = std::move(address), transform, start = Clock::Current().RealTime()] {
        constexpr int Found = 200;
        constexpr int NotFound = 404;
        BodyResponse response{{.SupportCode = {.UriCode = address, .HttpStatusCode = Found}}};
        try {
            // If ReadFile throws, Data stays empty. Other errors than FileError, such as a refused
            // address, leave the job and fail the task.
            response.Data = transform(ReadFile(self->Locate(address.Uri)));
        } catch (const FileError& error) {
            response.SupportCode.HttpStatusCode = NotFound;
            response.SupportCode.Result = HttpResult::ProtocolError;
            response.SupportCode.Error = error.what();
        }
        response.SupportCode.ElapsedTime = Clock::Current().RealTime() - start;
        return response;
    });
}

} // namespace Kwex::Tamber
