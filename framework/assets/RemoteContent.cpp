/*
 * Reads files over HTTP or from a folder, both through Read, which also notes the fraction that
 * FractionOf gives. The catalogue comes the same way and supplies the sizes against which Fetch
 * checks its files.
 */
#include "framework/assets/RemoteContent.h"

#include "engine/base/Checked.h"
#include "engine/base/Text.h"
#include "framework/files/StreamingAssetsReader.h"
#include "framework/http/HttpCaller.h"

namespace Kwex::Tamber {

RemoteContent::RemoteContent(std::string location, std::string trustedAuthority)
    : Location(std::move(location)),
      HttpCaller(MakeRef<Tamber::HttpCaller>(HttpOptions{.TrustedAuthority = std::move(trustedAuthority)}))
{
}

Task<> RemoteContent::ReadCatalogue()
{
    // Assigned only after the wait, so calls that overlap the first one each read the file.
    if (!Catalogue)
        Catalogue = ReadRecord<std::map<std::string, std::int64_t>>(co_await Read("catalog.json"));
}

std::optional<std::int64_t> RemoteContent::SizeOf(const std::string& fileKey) const
{
    const std::int64_t* const size = Catalogue ? FindValue(*Catalogue, fileKey) : nullptr;
    return size ? std::optional(*size) : std::nullopt;
}

Task<std::string> RemoteContent::Fetch(std::string fileKey)
{
    std::string bytes = co_await Read(fileKey);
    // A file that the catalogue does not list has no size, which equals no number, so it is
    // refused too. With 1200 listed and 1187 bytes received, this throws.
    if (SizeOf(fileKey) != std::ssize(bytes)) // it would be kept for good
        throw FormatError(fileKey + " does not have the size that the catalogue gives.");
    co_return std::move(bytes);
}

float RemoteContent::FractionOf(const std::string& fileKey) const
{
    const float* const fraction = FindValue(Fractions, fileKey);
    return fraction ? *fraction : 0;
}

Task<std::string> RemoteContent::Read(std::string fileKey)
{
    // The receiver holds a reference to this object, which therefore lives as long as the receiver
    // does.
    const ProgressReceiver note = [self = Ref(this), fileKey](float fraction) { self->Fractions[fileKey] = fraction; };
    note(0);
    const bool isFolder = Location.starts_with('/');
    // Escaping also turns slashes into %2F; they are put back so that they still separate folders:
    // "a b/c" becomes "a%20b/c".
    const Task<BodyResponse> reading = isFolder
        ? MakeRef<StreamingAssetsReader>(Location)->LoadBytes({fileKey})
        : HttpCaller->GetBytes({Location + '/' + ReplaceAll(EscapeUriData(fileKey), "%2F", "/")}, note);
    BodyResponse response = co_await reading;
    if (!response.Data)
        throw FileError(fmt::format("{} could not be fetched: {}", fileKey, response.SupportCode.Error));
    note(1); // a folder tells of no progress
    co_return std::move(*response.Data);
}

} // namespace Kwex::Tamber
