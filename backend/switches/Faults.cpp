#include "backend/switches/Faults.h"

#include "backend/api/Api.h"
#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

namespace {

/// "Record.Languages.0.Code" names a member by its way from the envelope.
void EditMember(Response& response, const std::string& member, const std::optional<json::value>& replacement)
{
    const std::size_t nameStart = member.rfind('.') + 1;
    const std::string parent = nameStart == 0 ? "" : "/" + Orbis::ReplaceAll(member.substr(0, nameStart - 1), ".", "/");
    json::error_code failed;
    json::value body = json::parse(response.Body, failed);
    json::value* const holder = body.find_pointer(parent, failed);
    if (!holder || !holder->is_object())
        return;
    if (replacement)
        holder->get_object()[member.substr(nameStart)] = *replacement;
    else
        holder->get_object().erase(member.substr(nameStart));
    response.Body = json::serialize(body);
}

Fault Editing(std::string member, std::optional<json::value> replacement)
{
    return {.BeforeEncoding = [member, replacement](Response& response) { EditMember(response, member, replacement); }};
}

Fault Delivering(Delivery manner, Milliseconds delay = {}, Milliseconds dripPause = {})
{
    return {.AfterEncoding = [=](Response& response) {
        response.Manner = manner;
        response.Delay += delay;
        response.DripPause = dripPause;
    }};
}

void Corrupt(Response& response)
{
    for (char& byte : response.Body)
        byte = static_cast<char>(byte ^ 0x55);
}

Fault ReadFault(Command& command)
{
    const std::string kind = command.Word("a kind of fault");
    if (kind == "status") {
        Response refusal = Api::Envelope(static_cast<Status>(command.Number("a status")));
        EditMember(refusal, "Ok", false);
        return {.Instead = refusal};
    }
    if (kind == "http")
        return {.Instead = Response{.Status = command.Number("an HTTP status")}};
    if (kind == "drop" || kind == "silent")
        return {.Instead = Response{.Manner = kind == "drop" ? Delivery::Dropped : Delivery::Silent}};
    if (kind == "missing")
        return Editing(command.Word("a member"), std::nullopt);
    if (kind == "member") {
        const std::string member = command.Word("a member");
        return Editing(member, json::parse(command.Word("a JSON value without spaces")));
    }
    if (kind == "encoding")
        return {.Encoding = Encoding::Named(command.Word("an encoding"))};
    if (kind == "empty")
        return {.AfterEncoding = [](Response& response) { response = {.Status = response.Status}; }};
    if (kind == "corrupt")
        return {.AfterEncoding = Corrupt};
    if (kind == "late")
        return Delivering(Delivery::Whole, Milliseconds(command.Number("milliseconds")));
    if (kind == "drip")
        return Delivering(Delivery::Dripping, {}, Milliseconds(command.Number("milliseconds")));
    if (kind == "cut")
        return Delivering(Delivery::Cut);
    throw Orbis::ArgumentError(fmt::format("There is no fault \"{}\"; \"help\" lists them.", kind));
}

bool Matches(std::string_view pattern, std::string_view path)
{
    if (path.starts_with("api/") && !pattern.starts_with("api/"))
        path.remove_prefix(std::string_view("api/").size());
    return pattern.ends_with('*') ? path.starts_with(pattern.substr(0, pattern.size() - 1)) : path == pattern;
}

} // namespace

void Faults::Add(Command& command)
{
    Switch added{Orbis::ToLowerAscii(command.Word("a call")), ReadFault(command)};
    added.PerCall = command.Take("each");
    if (added.PerCall || command.Take("times"))
        added.Strikes = command.Number("how often");
    if (!command.IsDone())
        throw Orbis::ArgumentError("A fault may end with \"times N\" or \"each N\", nothing else.");
    // One that holds for good would hide all later ones for the same call.
    std::erase_if(Switches, [&](const Switch& older) {
        return older.Strikes < 0 && older.Pattern == added.Pattern
            && older.Effect.Encoding.has_value() == added.Effect.Encoding.has_value();
    });
    Switches.push_back(std::move(added));
}

Fault Faults::Take(const std::string& path)
{
    const Fault* const struck = Strike(path, false);
    Fault fault = struck ? *struck : Fault();
    if (const Fault* const encoding = Strike(path, true))
        fault.Encoding = encoding->Encoding;
    return fault;
}

const Fault* Faults::Strike(const std::string& path, bool ofEncoding)
{
    for (Switch& each : Switches) {
        if (each.Effect.Encoding.has_value() != ofEncoding || !Matches(each.Pattern, path))
            continue;
        if (each.Strikes < 0 || each.Struck[each.PerCall ? path : ""]++ < each.Strikes)
            return &each.Effect;
    }
    return nullptr;
}

} // namespace Kwex::Backend
