/*
 * Declares an echo message and its answer; only the request is sent from here, so only it has a
 * RequestCode.
 */
#pragma once
#include "game/wire/hub/SignalRCode.h"

namespace Kwex::Valdor::Wire {

struct EchoRequest {
    static void Describe(TypeBuilder<EchoRequest>& type);

    static constexpr SignalRCode RequestCode = SignalRCode::EchoRequest;

    std::string Message;
};

struct EchoResponse {
    static void Describe(TypeBuilder<EchoResponse>& type);

    std::string Message;
};

} // namespace Kwex::Valdor::Wire
