/*
 * Looks up headers by name and prints a support code as labelled lines.
 */
#include "framework/http/HttpResponse.h"

#include "engine/base/Checked.h"
#include "engine/base/Text.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

const std::string* FindHeader(const HttpHeaders& headers, std::string_view name)
{
    // Where a name occurs twice, the first wins. The pointer leads into the list and is good only
    // while the list stays unchanged.
    const auto* const found = FindFirst(headers, [&](const HttpHeader& header) { return EqualIgnoringCase(header.Name, name); });
    return found ? &found->Value : nullptr;
}

std::string HttpSupportCode::ToString() const
{
    // An absent status prints as nothing, while 0 prints as "0".
    return fmt::format("HttpStatusCode: {}\nError: {}\nIsNetworkError: {}\nIsHttpError: {}\nHasInternet: {}\nHttpUrl: {}\n",
        HttpStatusCode ? std::to_string(*HttpStatusCode) : "", Error, FlagText(IsNetworkError()), FlagText(IsHttpError()),
        FlagText(HasInternet()), UriCode.Uri);
}

} // namespace Kwex::Tamber
