/*
 * Describes the echo request and its response to the type builder; both consist of one text under
 * the same member name.
 */
#include "game/wire/hub/Echo.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::Wire {

void EchoRequest::Describe(TypeBuilder<EchoRequest>& type)
{
    type.Name("Kwex.Valdor.Wire.EchoRequest");
    type.Member("Message", &EchoRequest::Message);
}

void EchoResponse::Describe(TypeBuilder<EchoResponse>& type)
{
    type.Name("Kwex.Valdor.Wire.EchoResponse");
    type.Member("Message", &EchoResponse::Message);
}

} // namespace Kwex::Valdor::Wire
