/*
 * Runs HttpCaller against a real socket on the loopback address, with the fixture as server and
 * the engine's clock stepped by hand. A test starts a request, takes it with Accept, answers with
 * Send, lets time go by with Pass, then looks at the response. Accept has to come before Send,
 * since it opens the connection that Send writes to. The last test needs no server and checks how
 * HttpData turns its fields into JSON and a query string.
 */
#include "framework/http/HttpCaller.h"
#include "framework/http/HttpTransport.h"
#include "framework/utilities/GuidExtensions.h"
#include "tests/support/EngineTest.h"

#include <netinet/in.h>
#include <netinet/tcp.h>

#include <unistd.h>

namespace Kwex::Tamber {
namespace {

using testing::AllOf, testing::EndsWith, testing::HasSubstr, testing::Not, testing::Pointee, testing::StartsWith, testing::StrEq;

/// The test is the server, and moves the clock itself: so a second is a second, however loaded the machine.
class Http : public EngineTest {
protected:
    Http()
    {
        // The port stays zero, so the system picks a free one; getsockname writes it back into
        // address, which is why Address can only be built after these calls.
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        auto* const generic = reinterpret_cast<sockaddr*>(&address);
        EXPECT_TRUE(bind(Listener, generic, size) == 0 && listen(Listener, 4) == 0 && getsockname(Listener, generic, &size) == 0);
        Address = {fmt::format("http://127.0.0.1:{}/here", ntohs(address.sin_port)), "0501"};
    }

    ~Http() override
    {
        close(Peer);
        close(Listener);
    }

    /// The next request, up to these last characters.
    std::string Accept(std::string_view end = "\r\n\r\n")
    {
        // Drops the connection of the request before; on the first call Peer is -1 and close
        // merely fails.
        close(Peer);
        Peer = accept(Listener, nullptr, nullptr);
        const int on = 1;
        setsockopt(Peer, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        std::string request;
        // Reading byte by byte takes nothing beyond the end mark. A closed connection or a failed
        // read also ends the loop, and the part that came is returned.
        for (char byte = 0; !request.ends_with(end) && read(Peer, &byte, 1) == 1;)
            request += byte;
        return request;
    }

    void Send(std::string_view bytes) const
    {
        // MSG_NOSIGNAL turns a write to a closed connection into an error instead of a signal that
        // would end the test process.
        send(Peer, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        Settle();
    }

    /// The transport's thread has seen all that came before once it has refused a request without an address, twice.
    static void Settle()
    {
        for (int round = 0; round < 2; round++)
            for (const Task<> refused = Engine::Get<HttpTransport>().Send(MakeRef<KwexWebRequest>()); !refused.IsDone();)
                std::this_thread::yield();
    }

    static void Pass(double seconds)
    {
        // Rounding keeps the count whole: 7.9 seconds are 79 steps of a tenth.
        for (int tenth = 0; tenth < std::lround(seconds * 10); tenth++)
            Engine::Current().Step(0.1);
        Settle();
        // Frames of no length let the engine pick up what the transport's thread has handed over,
        // while the clock stays where it is.
        for (int frame = 0; frame < 3; frame++)
            Engine::Current().Step(0.0);
    }

    const int Listener = socket(AF_INET, SOCK_STREAM, 0);
    int Peer = -1;
    UriCode Address;
    Ref<HttpCaller> Caller = MakeRef<HttpCaller>(HttpOptions{.UserAgent = "Toy/1", .LargestBody = 100});
};

TEST_F(Http, TheWatchdogCountsBytesSoABodyWithoutALengthMayDripForLong)
{
    const Task<BodyResponse> dripping = Caller->GetString(Address);
    Accept();
    Pass(7.9);
    Send("HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\nConnection: close\r\n\r\n");
    // Five silences of 7.9 seconds add up to 39.5, yet none reaches eight because bytes arrive in
    // between.
    for (int piece = 0; piece < 4; piece++) {
        Pass(7.9);
        Send("1\r\na\r\n");
    }
    Send("0\r\n\r\n");
    EXPECT_EQ(Await(dripping).Data, "aaaa");
}

TEST_F(Http, EightSecondsWithoutAByteAreANetworkError)
{
    // Silence is tried before the answer and in the middle of a body. There one byte of four has
    // come, hence the report of 0.25 between 0 and 1.
    for (const std::string_view beginning : {"", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\na"}) {
        std::vector<float> reports;
        const Task<BodyResponse> stalled = Caller->GetBytes(Address, [&](float fraction) { reports.push_back(fraction); });
        Accept();
        Send(beginning);
        Pass(7.9);
        EXPECT_FALSE(stalled.IsDone());
        Pass(0.4);
        ASSERT_TRUE(stalled.IsDone());
        EXPECT_TRUE(stalled.Result().SupportCode.IsNetworkError());
        EXPECT_FALSE(stalled.Result().Data);
        EXPECT_EQ(reports, (beginning.empty() ? std::vector<float>{0, 1} : std::vector<float>{0, 0.25f, 1}));
    }
}

TEST_F(Http, RequestsCarryTheirHeadersAndErrorBodiesAreNoData)
{
    const Task<BodyResponse> post = Caller->PostJson(Address, HttpData().AddField("n", 42).AddHeader("appVersion", "1.2"));
    // The body's last character is the brace, so waiting for it reads on past the headers.
    EXPECT_THAT(Accept("}"),
        AllOf(StartsWith("POST /here"), HasSubstr("content-type: application/json\r\n"), HasSubstr("cache-control: no-cache\r\n"),
            HasSubstr("appVersion: 1.2\r\n"), HasSubstr("user-agent: Toy/1\r\n"), EndsWith(R"({"n":"42"})")));
    Send("HTTP/1.1 404 No\r\nVEXO-Response: gzip\r\nConnection: close\r\nContent-Length: 2\r\n\r\n{}");
    const BodyResponse refused = Await(post);
    EXPECT_TRUE(refused.SupportCode.IsHttpError() && refused.SupportCode.HasInternet());
    EXPECT_FALSE(refused.Data);
    EXPECT_THAT(FindHeader(refused.Headers, "vexo-response"), Pointee(StrEq("gzip")));

    for (const int status : {204, 200}) {
        const auto probe = Caller->Get204(Address);
        EXPECT_THAT(Accept(), AllOf(StartsWith("GET"), HasSubstr("cache-control: no-cache"), Not(HasSubstr("content-type"))));
        Send(fmt::format("HTTP/1.1 {} X\r\nConnection: close\r\nContent-Length: 0\r\n\r\n", status));
        EXPECT_EQ(Await(probe).Data, status == 204);
    }
}

TEST_F(Http, OnlyWebAddressesAreOpenedAndBodiesAreLimited)
{
    const auto expectUnusable = [](const Task<BodyResponse>& request) {
        const BodyResponse response = Await(request);
        EXPECT_TRUE(response.Fail() && response.SupportCode.HasInternet()) << response.SupportCode.ToString();
        EXPECT_FALSE(response.Data);
    };
    for (const char* const address : {"file:///etc/passwd", "ftp://127.0.0.1/x", "/etc/passwd", "127.0.0.1", ""})
        expectUnusable(Caller->GetBytes({address}));
    // With a limit of 100, the second answer is refused for the length it declares, as only one
    // byte of it is sent; the third declares none and is refused for the 101 bytes that come.
    const std::string answers[] = {
        "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nConnection: close\r\nContent-Length: 0\r\n\r\n",
        "HTTP/1.1 200 OK\r\nContent-Length: 101\r\n\r\na",
        "HTTP/1.1 200 OK\r\n\r\n" + std::string(101, 'a'),
    };
    for (const std::string& answer : answers) {
        const Task<BodyResponse> request = Caller->GetBytes(Address);
        Accept();
        Send(answer);
        expectUnusable(request);
    }
}

TEST(RequestData, NumbersAndFlagsTravelAsTextButEnumerationsAndListsDoNot)
{
    HttpData data;
    data.AddField("n", 42).AddField("b", true).AddField("f", 2.1f).AddField("e", HttpResult::ProtocolError);
    data.AddField("g", GuidExtensions::One).AddField("l", std::vector{1, 2}).AddField("none", std::optional<std::string>());
    data.AddField("t", TimeSpan::FromSeconds(90)).AddField("gone", "x").RemoveField("gone").RemoveField("never there");
    EXPECT_EQ(data.AsJson(),
        R"({"n":"42","b":"True","f":"2.1","e":3,"g":"00000000-0000-0000-0000-000000000001","l":[1,2],"none":null,"t":"00:01:30"})");
    // A name already in use is refused, and so is a line break in a header's value, which would
    // start a header of its own.
    EXPECT_THROW(data.AddField("n", 1), ArgumentError);
    EXPECT_THROW(data.AddHeader("a", "b\r\nc: d"), ArgumentError);
    // The question mark and the equals sign are escaped too, and é becomes its two UTF-8 bytes, C3
    // and A9.
    EXPECT_EQ(HttpData().AddField("é", "").EncodedQueryString(), "%3Fjson%3D%7B%22%C3%A9%22%3A%22%22%7D");
}

} // namespace
} // namespace Kwex::Tamber
