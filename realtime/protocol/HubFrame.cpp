/*
 * Converts hub frames between their struct and their JSON text. Incoming text goes through
 * `Parse`, where one `JsonSkimmer` walks the object and `ReadMember` stores each value under its
 * name; outgoing frames are built by the factories and written by `ToText`. Errors aren't tested
 * at each step: the skimmer remembers them, and `Parse` asks once at the end. Arguments and
 * results pass as raw JSON both ways, so whoever supplies them must give valid JSON.
 */
#include "realtime/protocol/HubFrame.h"

#include "engine/base/JsonText.h"
#include "realtime/protocol/JsonSkimmer.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Kwex::Realtime {

namespace {

std::string Quoted(std::string_view text)
{
    std::string quoted;
    Orbis::AppendJsonText(quoted, text);
    return quoted;
}

std::optional<std::string> TextOrNull(JsonSkimmer& json)
{
    // For these members null means the same as absence. A `result` of null is different: it is
    // kept as the text "null".
    if (json.Take("null"))
        return std::nullopt;
    return json.Text();
}

void ReadArguments(JsonSkimmer& json, std::vector<std::string>& arguments)
{
    json.Expect("[");
    // The empty array is handled first, because `Value` fails where no value stands.
    if (json.Take("]"))
        return;
    do {
        arguments.emplace_back(json.Value());
    } while (json.Take(","));
    json.Expect("]");
}

void ReadMember(JsonSkimmer& json, HubFrame& frame)
{
    const std::string name = json.Text();
    json.Expect(":");
    // Members may come in any order. A repeated name replaces the earlier value, except for
    // `arguments`, which adds to the list. A type number that the enum doesn't name is kept as it
    // is.
    if (name == "type")
        frame.Type = static_cast<HubFrameType>(json.Integer());
    else if (name == "target")
        frame.Target = json.Text();
    else if (name == "arguments")
        ReadArguments(json, frame.Arguments);
    else if (name == "invocationId")
        frame.InvocationId = TextOrNull(json);
    else if (name == "result")
        frame.Result = json.Value();
    else if (name == "error")
        frame.Error = TextOrNull(json);
    else if (name == "allowReconnect")
        frame.AllowReconnect = json.Value() == "true";
    else if (name == "protocol")
        frame.Protocol = json.Text();
    else if (name == "version")
        frame.Version = json.Integer();
    else
        json.Value();
}

bool HasWhatItsTypeNeeds(const HubFrame& frame)
{
    if (frame.Type == HubFrameType::Invocation)
        return !frame.Target.empty();
    if (frame.Type == HubFrameType::Completion)
        return frame.InvocationId.has_value();
    // Type numbers without a name pass too, so their frames reach the caller and don't count as
    // malformed.
    return true;
}

HubFrame OfType(HubFrameType type)
{
    HubFrame frame;
    frame.Type = type;
    return frame;
}

} // namespace

HubFrame HubFrame::HandshakeRequest()
{
    HubFrame frame;
    frame.Protocol = "json";
    frame.Version = 1;
    return frame;
}

HubFrame HubFrame::HandshakeResponse(std::optional<std::string> error)
{
    // The type stays `Handshake`, so without an error the frame's text is just "{}" and the end
    // mark.
    HubFrame frame;
    frame.Error = std::move(error);
    return frame;
}

HubFrame HubFrame::Invocation(std::string target, std::string argument, std::optional<std::string> invocationId)
{
    HubFrame frame = OfType(HubFrameType::Invocation);
    frame.Target = std::move(target);
    frame.Arguments.push_back(std::move(argument));
    frame.InvocationId = std::move(invocationId);
    return frame;
}

HubFrame HubFrame::Completion(std::string invocationId, std::optional<std::string> result)
{
    HubFrame frame = OfType(HubFrameType::Completion);
    frame.InvocationId = std::move(invocationId);
    frame.Result = std::move(result);
    return frame;
}

HubFrame HubFrame::FailedCompletion(std::string invocationId, std::string error)
{
    // The result stays absent, so that the text carries only the error.
    HubFrame frame = Completion(std::move(invocationId));
    frame.Error = std::move(error);
    return frame;
}

HubFrame HubFrame::Ping()
{
    return OfType(HubFrameType::Ping);
}

HubFrame HubFrame::Close(std::optional<std::string> error, bool allowReconnect)
{
    HubFrame frame = OfType(HubFrameType::Close);
    frame.Error = std::move(error);
    frame.AllowReconnect = allowReconnect;
    return frame;
}

std::optional<HubFrame> HubFrame::Parse(std::string_view text)
{
    JsonSkimmer json(text);
    HubFrame frame;
    json.Expect("{");
    // An empty object is a whole frame: the handshake response without an error. After a failure
    // the skimmer has no text left, so `Take` returns false and the loop ends.
    if (!json.Take("}")) {
        do {
            ReadMember(json, frame);
        } while (json.Take(","));
        json.Expect("}");
    }
    // Anything but space after the closing brace makes the frame malformed as well.
    if (!json.EndedWell() || !HasWhatItsTypeNeeds(frame))
        return std::nullopt;
    return frame;
}

std::string HubFrame::ToText() const
{
    // Members are collected first and joined later, so an absent one leaves no stray comma.
    // Invocation("Join", "5", "7") becomes
    // {"type":1,"invocationId":"7","target":"Join","arguments":[5]}.
    std::vector<std::string> members;
    if (Type != HubFrameType::Handshake)
        members.push_back(fmt::format("\"type\":{}", static_cast<int>(Type)));
    if (!Protocol.empty())
        members.push_back(fmt::format("\"protocol\":{},\"version\":{}", Quoted(Protocol), Version));
    if (InvocationId)
        members.push_back("\"invocationId\":" + Quoted(*InvocationId));
    if (Type == HubFrameType::Invocation)
        members.push_back(fmt::format("\"target\":{},\"arguments\":[{}]", Quoted(Target), fmt::join(Arguments, ",")));
    // Not quoted, because it is JSON already: a text result must bring its own quotes.
    if (Result)
        members.push_back("\"result\":" + *Result);
    if (Error)
        members.push_back("\"error\":" + Quoted(*Error));
    if (AllowReconnect)
        members.emplace_back("\"allowReconnect\":true");
    // Doubled braces are how fmt writes a literal one.
    return fmt::format("{{{}}}{}", fmt::join(members, ","), HubFrameEnd);
}

} // namespace Kwex::Realtime
