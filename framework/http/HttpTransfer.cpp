/*
 * Carries one KwexWebRequest through a libcurl easy handle. The constructor sets up address,
 * headers and upload; libcurl then calls TakeHeader and TakeBody as data arrives, and these fill
 * the request and its counters. Finish takes the final libcurl code, turns it into a result and a
 * message, and sets End. The handle keeps pointers into this object and its request, so both must
 * stay in place until the handle is cleaned up.
 */
#include "framework/http/HttpTransfer.h"

#include "engine/base/Text.h"

#include <curl/curl.h>
#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

constexpr long MostRedirects = 8;
constexpr long FirstErrorStatus = 400;
static_assert(CURL_ERROR_SIZE == 256, "HttpTransfer::Explanation has this size.");

/// The part of an address, as libcurl itself reads it; empty where it has none.
std::string PartOf(const std::string& uri, CURLUPart wanted)
{
    const std::unique_ptr<CURLU, void (*)(CURLU*)> parsed(curl_url(), &curl_url_cleanup);
    char* part = nullptr;
    // Both calls return nonzero on failure, which includes a part that the address lacks.
    if (curl_url_set(parsed.get(), CURLUPART_URL, uri.c_str(), 0) || curl_url_get(parsed.get(), wanted, &part, 0))
        return "";
    // libcurl allocated the text. The returned string is a copy made before this frees it.
    const std::unique_ptr<char, void (*)(void*)> owned(part, &curl_free);
    return part;
}

// An error status such as 404 arrives with CURLE_OK, as libcurl counts any complete answer as
// success; hence the look at the status. CURLE_WRITE_ERROR is what comes of TakeHeader or TakeBody
// returning 0.
HttpResult ResultOf(int code, long status)
{
    switch (code) {
    case CURLE_OK:
        return status >= FirstErrorStatus ? HttpResult::ProtocolError : HttpResult::Success;
    case CURLE_TOO_MANY_REDIRECTS:
        return HttpResult::ProtocolError;
    case CURLE_UNSUPPORTED_PROTOCOL:
    case CURLE_URL_MALFORMAT:
    case CURLE_WRITE_ERROR:
        return HttpResult::DataProcessingError;
    default:
        return HttpResult::ConnectionError;
    }
}

} // namespace

HttpTransfer::HttpTransfer(Ref<KwexWebRequest> request) : Request(std::move(request)), Easy(curl_easy_init())
{
    if (!Easy)
        throw std::bad_alloc();
    // Keeps libcurl from using signals, which don't go well with several threads.
    curl_easy_setopt(Easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(Easy, CURLOPT_ERRORBUFFER, Explanation);
    SetPeer();
    SetContent();

    const curl_write_callback takeHeader = [](char* bytes, std::size_t, std::size_t count, void* self) {
        return static_cast<HttpTransfer*>(self)->TakeHeader({bytes, count});
    };
    const curl_write_callback takeBody = [](char* bytes, std::size_t, std::size_t count, void* self) {
        return static_cast<HttpTransfer*>(self)->TakeBody({bytes, count});
    };
    curl_easy_setopt(Easy, CURLOPT_HEADERFUNCTION, takeHeader);
    curl_easy_setopt(Easy, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(Easy, CURLOPT_WRITEFUNCTION, takeBody);
    curl_easy_setopt(Easy, CURLOPT_WRITEDATA, this);
}

HttpTransfer::~HttpTransfer()
{
    // The handle goes first, as it still refers to the header lines.
    curl_easy_cleanup(Easy);
    curl_slist_free_all(HeaderLines);
}

void HttpTransfer::SetPeer()
{
    const std::string scheme = PartOf(Request->Uri, CURLUPART_SCHEME);
    const std::string host = PartOf(Request->Uri, CURLUPART_HOST);
    if (!scheme.empty()) // libcurl would guess one; without an address the request ends as malformed
        curl_easy_setopt(Easy, CURLOPT_URL, Request->Uri.c_str());
    curl_easy_setopt(Easy, CURLOPT_PROTOCOLS_STR, "http,https");
    // A request that began with https may not be redirected to plain http. Such a redirect ends as
    // an unsupported protocol and so as DataProcessingError.
    curl_easy_setopt(Easy, CURLOPT_REDIR_PROTOCOLS_STR, scheme == "https" ? "https" : "http,https");
    curl_easy_setopt(Easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(Easy, CURLOPT_MAXREDIRS, MostRedirects);
    if (host == "127.0.0.1" || host == "localhost") // no proxy reaches this machine's own backend
        curl_easy_setopt(Easy, CURLOPT_PROXY, "");
    if (!Request->TrustedAuthority.empty()) // the system's folder of authorities still counts
        curl_easy_setopt(Easy, CURLOPT_CAINFO, Request->TrustedAuthority.c_str());
}

void HttpTransfer::SetContent()
{
    HeaderLines = curl_slist_append(HeaderLines, "Expect:"); // no waiting for "100 Continue"
    // libcurl takes "name:" as an order to leave the header out; "name;" sends it with an empty
    // value. The list copies each line, so the temporary string may go.
    for (const auto& [name, value] : Request->Headers)
        HeaderLines = curl_slist_append(HeaderLines, (value.empty() ? name + ';' : name + ": " + value).c_str());
    curl_easy_setopt(Easy, CURLOPT_HTTPHEADER, HeaderLines);
    if (Request->Upload) {
        // The size is given because the data may hold zero bytes, at which libcurl would otherwise
        // stop. POSTFIELDS keeps only the pointer, so Upload must not change during the transfer.
        curl_easy_setopt(Easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(Request->Upload->size()));
        curl_easy_setopt(Easy, CURLOPT_POSTFIELDS, Request->Upload->data());
    }
}

std::size_t HttpTransfer::TakeHeader(std::string_view line)
{
    constexpr std::size_t MostHeaders = 1000;
    HttpHeaders& headers = Request->Response.Headers;
    Request->BytesReceived += line.size();
    if (line.starts_with("HTTP/")) // the answer after a redirect
        headers.clear();
    else if (const std::size_t colon = line.find(':'); colon != line.npos)
        headers.push_back({std::string(Trim(line.substr(0, colon))), std::string(Trim(line.substr(colon + 1)))});
    // The 1001st header ends the transfer: returning fewer bytes than were given makes libcurl
    // stop with a write error.
    IsTooLarge = headers.size() > MostHeaders;
    return IsTooLarge ? 0 : line.size();
}

std::size_t HttpTransfer::TakeBody(std::string_view bytes)
{
    // Stays -1 where the server gives no length. cmp_greater compares it as a negative number; a
    // plain comparison with the unsigned limit would make it huge.
    curl_off_t announced = -1;
    curl_easy_getinfo(Easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &announced);
    std::string& body = Request->Body;
    // With a limit of 100, an announced 150 is refused at the first piece. Without a length, 90
    // bytes held and 20 more arriving make 110 and are refused too. Exactly 100 fits.
    IsTooLarge = std::cmp_greater(announced, Request->LargestBody) || body.size() + bytes.size() > Request->LargestBody;
    if (IsTooLarge)
        return 0;
    body += bytes;
    Request->BytesReceived += bytes.size();
    // Without a length the fraction stays where it is, and nothing is divided by zero.
    if (announced > 0)
        Request->Fraction = std::min(1.0f, static_cast<float>(body.size()) / static_cast<float>(announced));
    return bytes.size();
}

void HttpTransfer::Finish(int code)
{
    long status = 0;
    // The status is 0 where no answer came.
    curl_easy_getinfo(Easy, CURLINFO_RESPONSE_CODE, &status);
    HttpSupportCode& support = Request->Response.SupportCode;
    support.HttpStatusCode = static_cast<int>(status);
    support.Result = ResultOf(code, status);
    // Asked first, as libcurl itself would only speak of a failed write.
    if (IsTooLarge)
        support.Error = fmt::format("The answer is too large: a body may have {} bytes.", Request->LargestBody);
    else if (code != CURLE_OK)
        support.Error = *Explanation ? Explanation : curl_easy_strerror(static_cast<CURLcode>(code));
    else if (support.HasError())
        support.Error = fmt::format("HTTP {}", status);
    // Set last, so that whoever waits for End finds the response complete.
    End.TrySet();
}

} // namespace Kwex::Tamber
