#pragma once
#include "engine/assets/IRemoteContent.h"
#include "framework/http/IHttpCaller.h"

#include <map>

namespace Kwex::Tamber {

/// Content at an address or in a folder. Its `catalog.json` is one object of the files' keys and their sizes in bytes; the
/// files lie beside it under their keys.
class RemoteContent final : public Shared, public IRemoteContent {
public:
    RemoteContent(std::string location, std::string trustedAuthority);

    /// Reads it once; after a failure, again at the next call.
    Task<> ReadCatalogue();

    std::optional<std::int64_t> SizeOf(const std::string& fileKey) const override;
    Task<std::string> Fetch(std::string fileKey) override;

    /// How much of the file's last download has come.
    float FractionOf(const std::string& fileKey) const;
    void ForgetDownload(const std::string& fileKey) { Fractions.erase(fileKey); }

private:
    Task<std::string> Read(std::string fileKey);

    std::string Location;
    Ref<IHttpCaller> HttpCaller;
    std::optional<std::map<std::string, std::int64_t>> Catalogue;
    std::map<std::string, float> Fractions;
};

} // namespace Kwex::Tamber
