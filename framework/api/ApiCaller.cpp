#include "framework/api/ApiCaller.h"

#include "engine/base/Checked.h"
#include "engine/base/Text.h"
#include "framework/api/GZipper.h"

namespace Kwex::Tamber {

/// On a worker. The backend chooses for each answer whether it packs it, encrypts it, or both in that order.
static Ref<ApiResponseModel> Decode(BodyResponse response, const ICrypto& crypto, const Type& type)
{
    const std::string* const encoding = FindHeader(response.Headers, "vexo-response");
    std::string body = std::move(response.Data).value_or("");
    if (encoding && encoding->find("crypto") != std::string::npos)
        body = crypto.Decrypt(body);
    if (encoding && encoding->find("gzip") != std::string::npos)
        body = GZipper::UnZip(body);
    if (IsBlank(body))
        return nullptr;
    Shared* const made = type.Create();
    const auto envelope = Ref<ApiResponseModel>::Adopt(static_cast<ApiResponseModel*>(made), made);
    ReadRecord(body, type, dynamic_cast<void*>(made), RecordRules::Api());
    return envelope;
}

static void TakeOutcome(ApiResponse& response, const ApiResponseModel& envelope)
{
    // A status of a newer backend is a failure like any other.
    const bool isKnown = TypeOf<ApiResponseStatus>().FindName(static_cast<int>(envelope.Status)).has_value();
    response.Ok = envelope.Ok;
    response.Status = isKnown || envelope.Ok ? envelope.Status : ApiResponseStatus::Error;
    response.Msg = envelope.Msg;
}

HttpData IApiCaller::ClearDefaultApiFields(HttpData data)
{
    for (const char* const name : {"token", "country", "lang", "appVersion", "deviceType"})
        data.RemoveField(name);
    return data;
}

ApiCaller::ApiCaller(Ref<IHttpCaller> httpCaller, Ref<ICrypto> crypto, ApiOptions options, Ref<WorkScope> scope)
    : HttpCaller(std::move(httpCaller)), Crypto(std::move(crypto)), Options(std::move(options)), Scope(std::move(scope))
{
    if (!FindHeader(Options.Headers, "appVersion"))
        Options.Headers.insert(Options.Headers.begin(), {"appVersion", Options.AppVersion});
}

void ApiCaller::RemoveApiResponseListener(const IApiResponseListener& listener)
{
    if (ApiResponseListener == &listener)
        ApiResponseListener = nullptr;
}

void ApiCaller::AddStandardFields(HttpData& data, WithToken withToken) const
{
    if (IsBlank(Language))
        throw InvalidOperationError("ApiCaller language not set.");
    if (withToken == WithToken::Yes) {
        if (Token.IsEmpty())
            throw InvalidOperationError("ApiCaller token not set.");
        data.AddField("token", Token);
    }
    data.AddField("lang", Language).AddField("country", Country).AddField("appVersion", Options.AppVersion);
    data.AddField("buildNumber", Options.BuildNumber).AddField("deviceType", Options.DeviceType);
    for (const auto& [name, value] : Options.Headers)
        data.AddHeader(name, value);
}

/// A header tells wishes apart that have the same fields: one upgrade starts from level 2, the next from level 3.
static std::string TellWish(const HttpData& data)
{
    std::string wish = data.AsJson();
    for (const HttpHeader& header : data.Headers())
        wish += fmt::format("\n{}: {}", header.Name, header.Value);
    return wish;
}

Task<ApiResponse> ApiCaller::Send(ServiceEndPointCode endPoint, HttpData data, WithToken withToken, const Type* envelope)
{
    AddStandardFields(data, withToken);
    const UriCode url = ServiceUriCode(endPoint, fmt::format("{}/api/{}", Options.BaseUrl, endPoint.EndPoint));

    // Whoever asks again for the same thing must not pay again for it. The backend knows a repeated call by its key, so this is
    // all that is kept from one call to the next.
    UnansweredCall call{.Wish = TellWish(data), .Key = Guid::New().ToString()};
    if (const auto former = Unanswered.find(url.Uri); former != Unanswered.end() && former->second.Wish == call.Wish)
        call.Key = former->second.Key;
    data.AddHeader("Idempotency-Key", call.Key);
    BodyResponse answer = co_await HttpCaller->PostJson(url, std::move(data));

    ApiResponse response{.SupportCode = {answer.SupportCode, endPoint}};
    if (!answer.Fail()) {
        auto decode = [answer = std::move(answer), crypto = Crypto, envelope]() mutable {
            return Decode(std::move(answer), *crypto, *envelope);
        };
        try {
            response.Envelope = co_await Scope->Run(std::move(decode));
        } catch (...) {
            response.SupportCode.ApiException = std::current_exception();
        }
    }
    if (response.Envelope) {
        Unanswered.erase(url.Uri);
        TakeOutcome(response, *response.Envelope);
    } else {
        Unanswered[url.Uri] = std::move(call);
    }
    if (ApiResponseListener)
        response.IsHandledCentrally = !co_await ApiResponseListener->OnApiResponse(response);
    co_return std::move(response);
}

} // namespace Kwex::Tamber
