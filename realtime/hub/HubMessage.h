#pragma once
#include "engine/base/Records.h"
#include "framework/http/ServiceCode.h"

namespace Kwex::Realtime {

/// A described struct whose short name is a method of the server. Its RequestCode labels the outcome and never travels.
template <class T>
concept SignalRModel = requires { Tamber::ServiceCode(T::RequestCode); };

/// An outgoing message, ready to travel. Any model turns into one where it is passed.
struct HubMessage {
    template <SignalRModel T>
    HubMessage(const T& data)
        : Target(Orbis::TypeOf<T>().ShortName()), Argument(Orbis::WriteRecord(data, Orbis::RecordRules::Hub())),
          RequestCode(T::RequestCode)
    {
    }

    std::string Target;
    std::string Argument;
    Tamber::ServiceCode RequestCode;
};

} // namespace Kwex::Realtime
