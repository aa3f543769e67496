#pragma once
#include "engine/base/Records.h"
#include "framework/http/ServiceCode.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

/// A described struct whose short name is a method of the server. Its RequestCode also labels the outcome.
template <class T>
concept SignalRModel = requires { Tamber::ServiceCode(T::RequestCode); };

/// An outgoing message, ready to travel. Any model turns into one where it is passed.
struct HubMessage {
    template <SignalRModel T>
    HubMessage(const T& data)
        : Target(Orbis::TypeOf<T>().ShortName()), Argument(Orbis::WriteRecord(data, Orbis::RecordRules::Hub())),
          RequestCode(T::RequestCode)
    {
        const char* const separator = Argument == "{}" ? "" : ",";
        Argument.insert(Argument.size() - 1, fmt::format(R"({}"requestCode":{})", separator, RequestCode.BaseCode));
    }

    std::string Target;
    std::string Argument;
    Tamber::ServiceCode RequestCode;
};

} // namespace Kwex::Realtime
