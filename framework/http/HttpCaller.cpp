/*
 * Turns each kind of request into one Call, which fills a KwexWebRequest, hands it to the
 * HttpTransport and builds the response from what the request then holds. Beside it runs Watch,
 * which shares the request, reports progress and aborts when bytes stop coming. Call stops Watch
 * through a token once the transport is done. Both look at the scope again after waiting, as it
 * may have ended meanwhile.
 */
#include "framework/http/HttpCaller.h"

#include "engine/base/Console.h"
#include "engine/host/Engine.h"
#include "framework/http/HttpTransport.h"

namespace Kwex::Tamber {

static void Report(const ProgressReceiver& progress, float fraction)
{
    if (progress)
        Guard([&] { progress(fraction); });
}

HttpCaller::HttpCaller(HttpOptions options, Ref<WorkScope> scope) : Options(std::move(options)), Scope(std::move(scope)) {}

Task<BodyResponse> HttpCaller::PostJson(UriCode uri, HttpData data, ProgressReceiver progress)
{
    HttpHeaders headers = data.Headers();
    headers.insert(headers.begin(), {"content-type", "application/json"});
    return Call(std::move(uri), std::move(headers), data.AsJson(), std::move(progress));
}

Task<BodyResponse> HttpCaller::GetBytes(UriCode uri, ProgressReceiver progress)
{
    // Without an upload no post fields are set, and libcurl sends a GET.
    return Call(std::move(uri), {}, std::nullopt, std::move(progress));
}

Task<BodyResponse> HttpCaller::GetString(UriCode uri, ProgressReceiver progress)
{
    BodyResponse response = co_await GetBytes(std::move(uri), std::move(progress));
    // Data is absent after a failure, and then there is nothing to convert.
    if (response.Data)
        response.Data = ByteExtension::EncodeUTF8(std::move(*response.Data));
    co_return std::move(response);
}

Task<HttpResponseOf<bool>> HttpCaller::Get204(UriCode uri)
{
    constexpr int NoContent = 204;
    const BodyResponse response = co_await GetBytes(std::move(uri));
    // Any other status gives false, even a successful 200. The support code goes along, so a
    // caller can still tell a failure from a plain no.
    co_return response.ChangeData(response.SupportCode.HttpStatusCode == NoContent);
}

Task<BodyResponse> HttpCaller::Call(
    UriCode uri, HttpHeaders headers, std::optional<std::string> upload, ProgressReceiver progress)
{
    if (Scope->HasEnded())
        co_await WorkScope::Abandon();
    const auto request = MakeRef<KwexWebRequest>();
    request->Uri = uri.Uri;
    request->Headers = std::move(headers);
    request->Headers.push_back({"cache-control", "no-cache"});
    if (!Options.UserAgent.empty())
        request->Headers.push_back({"user-agent", Options.UserAgent});
    request->Upload = std::move(upload);
    request->TrustedAuthority = Options.TrustedAuthority;
    request->LargestBody = Options.LargestBody;

    const TimeSpan start = Clock::Current().RealTime();
    std::stop_source watch;
    // Not awaited: it has to run while Send is under way.
    Watch(request, watch.get_token(), progress).Forget();
    co_await Engine::Get<HttpTransport>().Send(request);
    watch.request_stop();
    co_await NextPost(); // also where the transport was quicker than this thread: no caller goes on inside its own call
    if (Scope->HasEnded())
        co_await WorkScope::Abandon();
    // Reported whatever the outcome, so a receiver also hears 1 after a failure or for a body of
    // unknown length.
    Report(progress, 1);

    BodyResponse response{std::move(request->Response)};
    response.SupportCode.UriCode = std::move(uri);
    response.SupportCode.ElapsedTime = Clock::Current().RealTime() - start;
    // The body of an error answer is not passed on; its status and headers are.
    if (!response.Fail())
        response.Data = std::move(request->Body);
    co_return std::move(response);
}

/// Goes by bytes, as the fraction of a body without a length never moves.
Task<> HttpCaller::Watch(Ref<KwexWebRequest> request, std::stop_token ended, ProgressReceiver progress)
{
    constexpr TimeSpan Interval = TimeSpan::FromMilliseconds(100);
    std::uint64_t received = 0;
    float reported = 0;
    // The deadline slides. With 8 seconds for both timeouts, a first byte seen at second 5 moves
    // it to 13, and each later arrival moves it on again. Header lines count as bytes too.
    TimeSpan deadline = Clock::Current().RealTime() + Options.FirstByteTimeout;
    Report(progress, reported);
    while (!Scope->HasEnded() && Clock::Current().RealTime() <= deadline) {
        co_await Delay(Interval, ended);
        // exchange stores the new count and returns the old one, so the condition holds only if
        // something came since the last look.
        if (const std::uint64_t now = request->BytesReceived; std::exchange(received, now) != now)
            deadline = Clock::Current().RealTime() + Options.BetweenBytesTimeout;
        if (const float now = request->Fraction; std::exchange(reported, now) != now && !Scope->HasEnded())
            Report(progress, now);
    }
    // Reached when the deadline has passed or the scope has ended.
    Engine::Get<HttpTransport>().Abort(*request);
}

} // namespace Kwex::Tamber
