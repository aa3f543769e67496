#pragma once
#include "framework/api/BaseCrypto.h"
#include "framework/api/IApiCaller.h"
#include "framework/http/IHttpCaller.h"
#include "framework/threads/WorkScope.h"

#include <map>

namespace Kwex::Tamber {

/// What stays the same in all calls.
struct ApiOptions {
    std::string BaseUrl;
    std::string AppVersion;
    int BuildNumber = -1;
    int DeviceType = 0;
    HttpHeaders Headers; // after "appVersion", which one of that name replaces
};

class ApiCaller final : public Shared, public IApiCaller {
public:
    ApiCaller(Ref<IHttpCaller> httpCaller, Ref<ICrypto> crypto, ApiOptions options, Ref<WorkScope> scope = MakeRef<WorkScope>());

    void SetupToken(Guid token) override { Token = token; }
    void SetupLanguage(std::string language) override { Language = std::move(language); }
    void SetupCountry(std::string country) override { Country = std::move(country); }
    void SetApiResponseListener(IApiResponseListener* listener) override { ApiResponseListener = listener; }
    void RemoveApiResponseListener(const IApiResponseListener& listener) override;

private:
    Task<ApiResponse> Send(ServiceEndPointCode endPoint, HttpData data, WithToken withToken, const Type* envelope) override;
    void AddStandardFields(HttpData& data, WithToken withToken) const;

    /// A call that the backend may have carried out, though no answer could be read.
    struct UnansweredCall {
        std::string Wish;
        std::string Key;
    };

    Ref<IHttpCaller> HttpCaller;
    Ref<ICrypto> Crypto;
    ApiOptions Options;
    Ref<WorkScope> Scope;
    std::string Language;
    std::string Country;
    Guid Token;
    std::map<std::string, UnansweredCall> Unanswered; // by address: the latest
    IApiResponseListener* ApiResponseListener = nullptr;
};

} // namespace Kwex::Tamber
