/*
 * Turns the JSON answer to a negotiation request into a connection id and the query that the
 * WebSocket's URL needs. Two private record types map the JSON members, and Read tests them in
 * order. A refusal comes first, so that the server's own error text is reported rather than the
 * missing id or transport that may go with it.
 */
#include "realtime/hub/HubNegotiation.h"

#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "framework/utilities/TextForms.h"
#include "realtime/hub/HubError.h"

namespace Kwex::Realtime {

using namespace Orbis;

namespace {

struct OfferedTransport {
    static void Describe(TypeBuilder<OfferedTransport>& type)
    {
        type.Name("Kwex.Realtime.OfferedTransport");
        type.Member("transport", &OfferedTransport::Name);
    }

    std::string Name;
};

struct NegotiationAnswer {
    static void Describe(TypeBuilder<NegotiationAnswer>& type)
    {
        type.Name("Kwex.Realtime.NegotiationAnswer");
        type.Member("connectionId", &NegotiationAnswer::ConnectionId);
        type.Member("connectionToken", &NegotiationAnswer::ConnectionToken);
        type.Member("availableTransports", &NegotiationAnswer::Transports);
        type.Member("error", &NegotiationAnswer::Error);
    }

    std::string ConnectionId;
    std::string ConnectionToken; // older servers have none, and take the id
    std::vector<OfferedTransport> Transports;
    std::string Error;
};

} // namespace

HubNegotiation HubNegotiation::Read(std::string_view json)
{
    const auto answer = ReadRecord<NegotiationAnswer>(json);
    if (!answer.Error.empty())
        throw HubError("The server refused the negotiation: " + answer.Error);
    if (answer.ConnectionId.empty() || !FindBy(answer.Transports, &OfferedTransport::Name, "WebSockets"))
        throw HubError("The server offers no WebSocket.");
    // The token goes into the query and the id is returned apart from it: id "a" with token "b"
    // gives "?id=b", and id "a" without a token gives "?id=a".
    return {answer.ConnectionId,
        "?id=" + Tamber::EscapeUriData(answer.ConnectionToken.empty() ? answer.ConnectionId : answer.ConnectionToken)};
}

} // namespace Kwex::Realtime
