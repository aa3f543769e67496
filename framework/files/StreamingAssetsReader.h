#pragma once
#include "engine/assets/AssetBundle.h"
#include "engine/assets/Folders.h"
#include "framework/files/RootFolder.h"
#include "framework/http/HttpResponse.h"
#include "framework/threads/WorkScope.h"

namespace Kwex::Tamber {

/// Reads the files that came with the program, and answers as if it had downloaded them: with status 200, or 404 for one
/// that can't be read. An address is relative to the base path or a full path inside it; any other fails the task.
class IStreamingAssetsReader {
public:
    virtual ~IStreamingAssetsReader() = default;

    virtual std::string BasePath() const = 0;

    /// Whether the address is a full path inside the base path.
    virtual bool Holds(const std::string& address) const = 0;

    virtual Task<BodyResponse> LoadText(UriCode address) = 0;
    virtual Task<BodyResponse> LoadBytes(UriCode address) = 0;

    /// Inside the call. Null where the file is none, or lies in no content folder.
    virtual Ref<AssetBundle> LoadAssetBundle(const std::string& path) const = 0;
};

/// Where bundles that come with the program lie.
namespace AssetBundlePathHelper {

inline std::string NameWithExtension(const std::string& bundleName)
{
    return bundleName + ".bin";
}

inline std::string LocalPath(const std::string& bundleName)
{
    return "bundles_2/" + NameWithExtension(bundleName);
}

} // namespace AssetBundlePathHelper

class StreamingAssetsReader final : public Shared, public IStreamingAssetsReader {
public:
    explicit StreamingAssetsReader(const std::filesystem::path& basePath, Ref<WorkScope> scope = MakeRef<WorkScope>());

    /// Over this folder of each of the engine's read-only folders. The first that has a file gives it, as for assets.
    StreamingAssetsReader(const Folders& folders, std::string_view below, Ref<WorkScope> scope = MakeRef<WorkScope>());

    std::string BasePath() const override { return Roots.at(0).Path(); }
    bool Holds(const std::string& address) const override;
    Task<BodyResponse> LoadText(UriCode address) override;
    Task<BodyResponse> LoadBytes(UriCode address) override;
    Ref<AssetBundle> LoadAssetBundle(const std::string& path) const override;

private:
    Task<BodyResponse> LoadData(UriCode address, std::string (*transform)(std::string bytes));
    std::filesystem::path Locate(const std::string& address) const;

    std::vector<RootFolder> Roots;
    Ref<WorkScope> Scope;
};

} // namespace Kwex::Tamber
