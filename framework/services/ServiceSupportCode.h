#pragma once
#include "framework/http/ServiceCode.h"
#include "framework/services/CallbackResponse.h"

#include <exception>
#include <optional>

namespace Kwex::Tamber {

struct ApiSupportCode;
struct HttpSupportCode;

/// "endpoint-status-exception-internet", such as 10101-200-1-1. Support reads these codes, so their oddity stays: the
/// exception digit 1 means a clean call in the API's codes, and a caught exception in raw ones.
class ServiceSupportCode final : public Shared, public ISupportCode {
public:
    static Ref<const ServiceSupportCode> CreateFromApi(const ApiSupportCode& apiSupportCode);
    static Ref<const ServiceSupportCode> CreateFromHttp(const HttpSupportCode& httpSupportCode);
    static Ref<const ServiceSupportCode> CreateRaw(
        ServiceCode code, bool hasInternet, bool hasException, std::optional<int> httpStatus, std::exception_ptr exception);

    /// "10001-N1-N1-N1": nothing was asked outside.
    static Ref<const ServiceSupportCode> CreateEmpty(ServiceCode code);

    std::string Code() const override { return EndPointCode + '-' + Outcome; }
    std::string Cause() const override { return Reason; }

    /// For developers: all that is known of the call behind it.
    std::string ToString() const { return Details.empty() ? Code() : Details; }

    std::string EndPointCode;
    bool HasInternet = true;
    bool HasException = false;
    std::optional<int> HttpStatus;
    std::exception_ptr Exception;

private:
    static Ref<ServiceSupportCode> Create(
        std::string endPointCode, std::optional<int> httpStatus, bool exceptionDigit, bool hasInternet);

    std::string Outcome = "N1-N1-N1";
    std::string Details;
    std::string Reason;
};

} // namespace Kwex::Tamber
