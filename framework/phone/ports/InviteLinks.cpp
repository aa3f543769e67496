/*
 * Builds a simulated invite link from a template and its parameters, or answers with the preset
 * error.
 */
#include "framework/phone/ports/InviteLinks.h"

#include "engine/base/Text.h"
#include "engine/tasks/Tasks.h"
#include "framework/utilities/TextForms.h"

namespace Kwex::Tamber {

Task<InviteLinkResult> SimulatedInviteLinks::Generate(std::string templateId, LinkParameters parameters)
{
    co_await NextPost();
    // Looked at after the wait, so an Error set just after the call still counts.
    if (!Error.empty())
        co_return InviteLinkResult{.Error = Error};

    std::vector<std::string> query;
    for (const auto& [name, value] : parameters)
        query.push_back(EscapeUriData(name) + "=" + EscapeUriData(value));
    const std::string link = "https://links.example/" + EscapeUriData(templateId) + "?" + Join(query, "&");
    Note("link " + link);
    co_return InviteLinkResult{.Link = link};
}

} // namespace Kwex::Tamber
