#include "framework/phone/notifications/Notification.h"

#include "engine/base/Errors.h"
#include "engine/base/Json.h"
#include "engine/base/JsonText.h"
#include "engine/base/Text.h"
#include "framework/utilities/StableHash.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

Json ParseObject(std::string_view text)
{
    Json json = Json::Parse(text, "notification data");
    if (json.Type != Json::Kind::Object)
        throw FormatError("A notification's data must be a JSON object.");
    return json;
}

const Json* FindMember(const Json& object, std::string_view name, Json::Kind kind)
{
    for (std::size_t i = 0; i < object.Names.size(); i++)
        if (EqualIgnoringCase(object.Names[i], name) && object.Items[i].Type == kind)
            return &object.Items[i];
    return nullptr;
}

} // namespace

std::string NotificationData::ToPayload() const
{
    std::string response = R"({"Identificador":)";
    AppendJsonText(response, Response.Identificador);
    response += R"(,"Record":)" + (Response.Record.empty() ? "null" : Response.Record) + "}";
    std::string payload = R"({"Response":)";
    AppendJsonText(payload, response);
    return payload + "}";
}

NotificationData NotificationData::FromPayload(std::string_view payload)
{
    const Json outer = ParseObject(payload);
    const Json* const text = FindMember(outer, "Response", Json::Kind::Text);
    if (!text)
        throw FormatError("The notification's payload holds no response.");
    const Json response = ParseObject(text->Text);
    NotificationData data;
    if (const Json* const name = FindMember(response, "Identificador", Json::Kind::Text))
        data.Response.Identificador = name->Text;
    if (const Json* const record = FindMember(response, "Record", Json::Kind::Object))
        AppendJson(data.Response.Record, *record);
    return data;
}

std::string NotificationData::CompactObject(std::string_view json)
{
    std::string compact;
    AppendJson(compact, ParseObject(json));
    return compact;
}

Notification::Notification(std::string id, std::string title, std::string body, std::string channel, NotificationData data,
    DateTime fireDate, std::string identificador)
    : Id(std::move(id)), Title(std::move(title)), Body(std::move(body)), Channel(std::move(channel)), Data(std::move(data)),
      FireDate(fireDate), Identificador(std::move(identificador))
{
    if (IsBlank(Id) || IsBlank(Title)) {
        throw InvalidOperationError(fmt::format(
            "Invalid values for creating notification: Id: {}, Title: {}, Body: {}, Channel: {}", Id, Title, Body, Channel));
    }
}

std::int32_t Notification::AndroidId() const
{
    return StableHash(ToUtf16(Id).c_str());
}

} // namespace Kwex::Tamber
