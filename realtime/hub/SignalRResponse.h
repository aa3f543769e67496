#pragma once
#include "framework/services/ServiceResponse.h"

namespace Kwex::Realtime {

/// How an operation of the hub client ended, under the code that its caller gave it.
struct SignalRResponse {
    bool Ok() const { return !Exception; }
    bool Fail() const { return !Ok(); }

    /// Its support code reads "50101-000-1-0" after a failed start.
    Tamber::ServiceResponse ToServiceResponse() const;

    Tamber::ServiceCode Code;
    std::exception_ptr Exception;
};

template <class T>
struct SignalRResponseOf : SignalRResponse {
    Tamber::ServiceResponseOf<T> ToServiceResponse() const { return {Data, SignalRResponse::ToServiceResponse()}; }

    T Data{}; // the default after a failure
};

} // namespace Kwex::Realtime
