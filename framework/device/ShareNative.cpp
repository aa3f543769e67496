/*
 * Fills in a request for the platform's share sheet, fetching the port anew on each call.
 */
#include "framework/device/ShareNative.h"

#include "framework/phone/ports/ShareSheet.h"

namespace Kwex::Tamber {

void ShareNative::ShareLink(const std::string& subject, const std::string& body)
{
    GetPort<IShareSheet>()->Show({.Title = "Share Via", .MimeType = "text/plain", .Subject = subject, .Content = body});
}

void ShareNative::ShareImage(const std::string& subject, const std::string& imageUri)
{
    // The image travels as its address in Content, not as data, and the subject doubles as the
    // sheet's title.
    GetPort<IShareSheet>()->Show({.Title = subject, .MimeType = "image/png", .Subject = subject, .Content = imageUri});
}

} // namespace Kwex::Tamber
