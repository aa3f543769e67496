/*
 * Simulates the attribution service with links that carry their parameters in the query.
 * GenerateLink escapes names and values into a link; Open takes such a link apart again through
 * QueryOfLink and puts the result into News as a record. The Inbox keeps it until Start has given
 * a receiver, and delivers from the scheduler's queue, so the receiver never runs inside Open.
 * Reports of events and revenue just leave lines in the journal.
 */
#include "framework/phone/ports/Attribution.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "engine/tasks/Tasks.h"
#include "framework/phone/ports/IHostedApplication.h"
#include "framework/utilities/TextForms.h"

#include <fmt/format.h>

#include <charconv>

namespace Kwex::Tamber {

namespace {

constexpr std::string_view LinkSite = "https://links.example/";

std::string UnescapeLinkPart(std::string_view text)
{
    std::string plain;
    for (std::size_t i = 0; i < text.size(); i++) {
        if (text[i] != '%') {
            plain += text[i];
            continue;
        }
        const std::string_view digits = text.substr(i + 1, 2);
        unsigned char byte = 0;
        // The pointer tells how many digits were read: 2 for "%41", which gives 65, the letter A,
        // but 1 for "%4" at the end or for "%4x". Both of those throw.
        if (std::from_chars(digits.data(), digits.data() + digits.size(), byte, 16).ptr - digits.data() != 2)
            throw FormatError("The link is damaged: two hexadecimal digits must follow each %.");
        plain += static_cast<char>(byte);
        i += 2;
    }
    return plain;
}

std::map<std::string, std::string> QueryOfLink(std::string_view link)
{
    const std::size_t question = link.find('?');
    if (!link.starts_with(LinkSite) || question == std::string_view::npos)
        throw FormatError(fmt::format("A link of the game reads {}TEMPLATE?NAME=VALUE.", LinkSite));
    std::map<std::string, std::string> query;
    // The fragment goes first, so that "a=1&b=2#PartyCode=7" gives only a and b. Parts are split
    // before they are unescaped; an escaped & or = thus stays inside its name or value.
    for (const std::string_view pair : Split(Split(link.substr(question + 1), '#').front(), '&')) {
        const std::size_t equals = pair.find('=');
        if (equals == std::string_view::npos)
            throw FormatError("The link is damaged: each part of its query must read NAME=VALUE.");
        // A name that occurs twice keeps its last value.
        query[UnescapeLinkPart(pair.substr(0, equals))] = UnescapeLinkPart(pair.substr(equals + 1));
    }
    return query;
}

} // namespace

Subscription SimulatedAttribution::Start(const AttributionSetup& setup, std::function<void(const AttributionNews&)> receiver)
{
    Note("attribution starts for " + setup.CustomerUserId);
    return News->Receive(std::move(receiver));
}

void SimulatedAttribution::StartAdRevenue()
{
    if (!std::exchange(CountsAdRevenue, true))
        Note("attribution counts revenue");
}

void SimulatedAttribution::SendEvent(const std::string& name, const LinkParameters& parameters)
{
    std::string line = "attribution event " + name;
    for (const auto& [key, value] : parameters)
        line += " " + key + "=" + value;
    Note(std::move(line));
}

void SimulatedAttribution::LogAdRevenue(const AdRevenue& revenue)
{
    Note(fmt::format("attribution revenue {} {} from {}", revenue.Revenue, revenue.Currency, revenue.Network));
}

Task<InviteLinkResult> SimulatedAttribution::GenerateLink(std::string templateId, LinkParameters parameters)
{
    co_await NextPost();
    // Read after the wait, so an Error set meanwhile counts too.
    if (!Error.empty())
        co_return InviteLinkResult{.Error = Error};

    std::vector<std::string> query;
    for (const auto& [name, value] : parameters)
        query.push_back(EscapeUriData(name) + "=" + EscapeUriData(value));
    std::string link = std::string(LinkSite) + EscapeUriData(templateId) + "?" + Join(query, "&");
    // No browser opens it, so whoever is sent it must see what to type instead.
    if (const auto* const code = FindBy(parameters, &LinkParameters::value_type::first, "PartyCode"))
        link += "#PartyCode=" + code->second;
    Note("link " + link);
    co_return InviteLinkResult{.Link = link};
}

void SimulatedAttribution::Open(const std::string& link)
{
    // A damaged link throws here, before the news is added, OpenedLink changes or the application
    // hears of it.
    News->Add({AttributionNews::Kind::AppOpen, WriteRecord(QueryOfLink(link))});
    OpenedLink = link;
    if (const auto application = Scenes::Current().Find<IHostedApplication>())
        application->OnLinkOpened(link);
    Note("open link " + link);
}

} // namespace Kwex::Tamber
