#pragma once
#include "engine/tasks/Task.h"
#include "framework/api/ApiResponse.h"
#include "framework/http/HttpData.h"

namespace Kwex::Tamber {

/// Sees every response before the caller does.
class IApiResponseListener {
public:
    virtual ~IApiResponseListener() = default;

    /// False takes charge of it: the caller gets it marked IsHandledCentrally.
    virtual Task<bool> OnApiResponse(ApiResponse response) = 0;
};

enum class WithToken : bool { No, Yes };

/// The backend's JSON API, for the main thread. A call always ends with a response; its task fails only for misuse: no
/// language, no token, or a field that has the name of a standard one.
///
///     const auto response = co_await ApiCaller->Call<Wire::Profile>(Profile_Get, HttpData().AddField("player", id));
class IApiCaller {
public:
    virtual ~IApiCaller() = default;

    virtual void SetupToken(Guid token) = 0;
    virtual void SetupLanguage(std::string language) = 0;
    virtual void SetupCountry(std::string country) = 0;

    /// Not owned: the listener takes itself off before it goes.
    virtual void SetApiResponseListener(IApiResponseListener* listener) = 0;
    virtual void RemoveApiResponseListener(const IApiResponseListener& listener) = 0;

    Task<ApiResponse> Call(ServiceEndPointCode endPoint, HttpData data = {}, WithToken withToken = WithToken::Yes)
    {
        return Send(endPoint, std::move(data), withToken, &TypeOf<ApiResponseModel>());
    }
    Task<ApiResponse> Call(ServiceEndPointCode endPoint, WithToken withToken) { return Call(endPoint, {}, withToken); }

    /// Every described member of T must stand in the answer.
    template <class T>
    Task<ApiResponseOf<T>> Call(ServiceEndPointCode endPoint, HttpData data = {}, WithToken withToken = WithToken::Yes)
    {
        return WithRecord<T>(Send(endPoint, std::move(data), withToken, &TypeOf<ApiResponseModelOf<T>>()));
    }
    template <class T>
    Task<ApiResponseOf<T>> Call(ServiceEndPointCode endPoint, WithToken withToken)
    {
        return Call<T>(endPoint, {}, withToken);
    }

    /// Without the standard fields, but for "buildNumber".
    static HttpData ClearDefaultApiFields(HttpData data);

protected:
    /// `envelope` describes ApiResponseModel or a class derived from it.
    virtual Task<ApiResponse> Send(ServiceEndPointCode endPoint, HttpData data, WithToken withToken, const Type* envelope) = 0;

private:
    template <class T>
    static Task<ApiResponseOf<T>> WithRecord(Task<ApiResponse> call)
    {
        co_return ApiResponseOf<T>(co_await call);
    }
};

} // namespace Kwex::Tamber
