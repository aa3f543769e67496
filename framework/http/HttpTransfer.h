#pragma once
#include "engine/tasks/OutsideWork.h"
#include "engine/tasks/Task.h"
#include "framework/http/KwexWebRequest.h"

struct curl_slist;

namespace Kwex::Tamber {

/// A request as libcurl sees it. Part of the HttpTransport.
class HttpTransfer {
public:
    explicit HttpTransfer(Ref<KwexWebRequest> request);
    HttpTransfer(const HttpTransfer&) = delete;
    ~HttpTransfer();

    void* Handle() const { return Easy; }
    bool IsAborted() const { return Request->IsAborted; }
    Task<> Ended() const { return End.Task(); }

    /// Takes libcurl's result code.
    void Finish(int code);

private:
    void SetPeer();
    void SetContent();
    std::size_t TakeHeader(std::string_view line);
    std::size_t TakeBody(std::string_view bytes);

    OutsideWork UnderWay;
    Ref<KwexWebRequest> Request;
    TaskSource<> End;
    void* Easy;
    curl_slist* HeaderLines = nullptr;
    bool IsTooLarge = false;
    char Explanation[256] = {}; // libcurl says there what exactly has failed
};

} // namespace Kwex::Tamber
