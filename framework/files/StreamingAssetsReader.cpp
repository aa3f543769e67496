#include "framework/files/StreamingAssetsReader.h"

#include "engine/base/Files.h"
#include "framework/utilities/TextForms.h"

namespace Kwex::Tamber {

StreamingAssetsReader::StreamingAssetsReader(const std::filesystem::path& basePath, Ref<WorkScope> scope)
    : Root(basePath), Scope(std::move(scope))
{
}

Task<BodyResponse> StreamingAssetsReader::LoadText(UriCode address)
{
    return LoadData(std::move(address), &ByteExtension::EncodeUTF8);
}

Task<BodyResponse> StreamingAssetsReader::LoadBytes(UriCode address)
{
    return LoadData(std::move(address), [](std::string bytes) { return bytes; });
}

Task<BodyResponse> StreamingAssetsReader::LoadData(UriCode address, std::string (*transform)(std::string bytes))
{
    return Scope->Run([root = Root, address = std::move(address), transform, start = Clock::Current().RealTime()] {
        constexpr int Found = 200;
        constexpr int NotFound = 404;
        BodyResponse response{{.SupportCode = {.UriCode = address, .HttpStatusCode = Found}}};
        try {
            response.Data = transform(ReadFile(root.CombinePath(address.Uri)));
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
