/*
 * Runs the API caller against a local backend that can be told to misbehave, and checks what each
 * answer, fault or reset leads to. Backend->Control scripts a fault for a path, the call goes out
 * through Utils.ApiCaller, and the answer is read as a ServiceResponse with its status and support
 * code. The caller needs a language, and by default a token, before it sends anything. The tests
 * at the end cover the cipher, gzip and support codes without a backend.
 */
#include "framework/api/ApiCaller.h"
#include "framework/api/GZipper.h"
#include "framework/files/StreamingAssetsReader.h"
#include "framework/services/TolvoServiceCode.h"
#include "framework/utilities/GuidExtensions.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Tamber {
namespace {

using testing::AllOf, testing::ContainsRegex, testing::HasSubstr, testing::IsEmpty, testing::PrintToString, testing::StrEq,
    testing::ThrowsMessage;

// Code is required when an answer is read: the case that removes Record.Languages.1.Code from the
// second entry makes the whole call fail.
struct Named {
    static void Describe(TypeBuilder<Named>& type)
    {
        type.Name("Sample.Named");
        type.Member("Code", &Named::Code);
    }
    std::string Code;
};

struct Listing {
    static void Describe(TypeBuilder<Listing>& type)
    {
        type.Name("Sample.Listing");
        type.Member("Languages", &Listing::Languages);
    }
    std::vector<Named> Languages;
};

// Reads just the token from the answer to a registration, which later calls need for SetupToken.
struct Account {
    static void Describe(TypeBuilder<Account>& type)
    {
        type.Name("Sample.Account");
        type.Member("Token", &Account::Token);
    }
    Guid Token;
};

constexpr ServiceEndPointCode Languages = TolvoServiceEndPointCode::Language_List;

class Api : public ServiceTest {
protected:
    Api()
    {
        StartBackend();
        Begin();
    }

    // Can be called again within a test, to start an application that takes up changed settings.
    // The language has to be set each time, because a caller without one refuses to send.
    void Begin()
    {
        Start();
        Utils.ApiCaller->SetupLanguage("en");
    }

    // Asks without a token, so most tests need no registered player.
    Task<ApiResponseOf<Listing>> List() const { return Utils.ApiCaller->Call<Listing>(Languages, WithToken::No); }
    static std::string CodeOf(const ApiResponse& response) { return ServiceResponse(response).SupportCode->Code(); }
};

TEST_F(Api, EveryFaultOfTheBackendEndsInAResponseWithItsSupportCode)
{
    using enum ServiceResponseStatus;
    // Code has four groups: the service, the HTTP status, and two flags. The status is 000 if none
    // arrived ("drop"). The third group turns 0 when an answer came but could not be read
    // ("corrupt"), the fourth when the connection failed before the answer was complete ("cut").
    const struct {
        std::vector<std::string> Faults;
        ServiceResponseStatus Status;
        std::string Code;
        // What the application was asked to show the user, in order. A plain error asks for
        // nothing.
        std::vector<std::string> Asked;
        // True for maintenance and a forced update, which the application deals with itself. An
        // invalid player is also announced, but is still left to the calling service.
        bool IsHandledCentrally = false;
    } cases[] = {
        {{}, Ok, "10201-200-1-1"},
        {{"encoding plain"}, Ok, "10201-200-1-1"},
        {{"encoding gzip"}, Ok, "10201-200-1-1"},
        {{"encoding crypto"}, Ok, "10201-200-1-1"},
        {{"encoding both"}, Ok, "10201-200-1-1"},
        {{"late 150"}, Ok, "10201-200-1-1"},
        {{"drip 10", "encoding both"}, Ok, "10201-200-1-1"},
        {{"member Extra [1]"}, Ok, "10201-200-1-1"},
        {{"member Msg \"Hello\""}, Ok, "10201-200-1-1", {"message Hello"}},
        {{"status 1"}, Error, "10201-200-1-1"},
        {{"status 2"}, AuthenticationError, "10201-200-1-1", {"invalid player"}},
        {{"status 3"}, Maintenance, "10201-200-1-1", {"maintenance"}, true},
        {{"status 4"}, InputError, "10201-200-1-1"},
        {{"status 5"}, MustUpdate, "10201-200-1-1", {"update"}, true},
        {{"status 7"}, Error, "10201-200-1-1"},
        {{"http 500"}, Error, "10201-500-1-1"},
        {{"empty"}, Error, "10201-200-1-1"},
        {{"missing Msg"}, Error, "10201-200-0-1"},
        {{"missing Record.Languages.1.Code"}, Error, "10201-200-0-1"},
        {{"corrupt", "encoding plain"}, Error, "10201-200-0-1"},
        {{"corrupt", "encoding gzip"}, Error, "10201-200-0-1"},
        {{"corrupt", "encoding both"}, Error, "10201-200-0-1"},
        {{"cut"}, Error, "10201-200-1-0"},
        {{"drop"}, Error, "10201-000-1-0"},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(PrintToString(expected.Faults));
        // Faults set without "times" stay in force, so those of the previous case have to go
        // first.
        Backend->Control("clear");
        for (const std::string& fault : expected.Faults)
            Backend->Control("fault language/list " + fault);
        const ApiResponseOf<Listing> answer = Await(List());
        const ServiceResponse response(answer);
        EXPECT_EQ(response.Ok, expected.Status == Ok);
        EXPECT_EQ(response.Status, expected.Status);
        EXPECT_EQ(response.SupportCode->Code(), expected.Code);
        EXPECT_EQ(response.IsHandledCentrally, expected.IsHandledCentrally);
        // Takes the list and leaves it empty, so one case's requests don't show up in the next.
        EXPECT_EQ(std::exchange(Application->Asked, {}), expected.Asked);
        // A record is present exactly when the response is ok; a failed one must not carry
        // half-read data.
        EXPECT_EQ(answer.Record ? answer.Record->Languages.at(0).Code : "none", response.Ok ? "en" : "none");
    }
}

TEST_F(Api, OkOutranksTheStatus)
{
    // Changes the Status member alone and leaves Ok true. The same status set by "status 3" in the
    // table above means maintenance; here it must have no effect.
    Backend->Control("fault language/list member Status 3");
    const ApiResponse response = Await(Utils.ApiCaller->Call(Languages, WithToken::No));
    EXPECT_TRUE(response.Ok);
    EXPECT_FALSE(response.IsHandledCentrally);
    EXPECT_THAT(Application->Asked, IsEmpty());
}

TEST_F(Api, ABackendThatIsSilentGoneOrNotTrustedIsANetworkError)
{
    Backend->Control("fault language/list silent times 1");
    const auto silent = List();
    // Waits until the backend has received the call, so that the long step below runs out the wait
    // for an answer and not the connecting.
    StepUntil([&] { return Backend->Calls("language/list") == 1; });
    Engine::Current().Step(9.0);
    EXPECT_EQ(CodeOf(Await(silent)), "10201-000-1-0");
    // The fault was limited to one call, so the same caller works again at once.
    EXPECT_TRUE(Await(List()).Ok);

    // A second backend with an authority file of its own, which does not vouch for Backend.
    const LocalBackend stranger;
    for (const std::string& authority : {std::string(), stranger.AuthorityFile()}) {
        Settings->TrustedAuthority = authority;
        // The settings have changed, so a new application is needed to apply them.
        Begin();
        EXPECT_EQ(CodeOf(Await(List())), "10201-000-1-0");
    }
    // Still the silent call and the one that succeeded: the two attempts in the loop broke off
    // before any request was made.
    EXPECT_EQ(Backend->Calls("language/list"), 2);

    Backend->Kill();
    EXPECT_THAT(Await(List()).SupportCode.ToString(), AllOf(HasSubstr("HasInternet: False"), HasSubstr("ApiException: null")));
}

TEST_F(Api, TheStandardFieldsFollowTheServicesOwn)
{
    IApiCaller& api = *Utils.ApiCaller;
    // The language is already set by Begin, so the token is what stops this call.
    EXPECT_THAT([&] { Await(api.Call(Languages)); }, ThrowsMessage<InvalidOperationError>(StrEq("ApiCaller token not set.")));
    api.SetupToken(GuidExtensions::One);
    // A service may not supply a field that the caller fills in itself.
    EXPECT_THROW(Await(api.Call(Languages, HttpData().AddField("lang", "pt"))), ArgumentError);
    // A language of nothing but blanks counts as not set.
    api.SetupLanguage("   ");
    EXPECT_THAT([&] { Await(api.Call(Languages)); }, ThrowsMessage<InvalidOperationError>(StrEq("ApiCaller language not set.")));
    // All the refusals above happened before anything was sent.
    EXPECT_EQ(Backend->Calls("language/list"), 0);

    api.SetupLanguage("de");
    Await(api.Call(Languages, HttpData().AddField("player", 7)));
    // The service's own field comes first and the standard ones follow in fixed order. Numbers
    // travel as strings, and a country that was not set is sent empty, not left out.
    EXPECT_THAT(Backend->Control("requests language/list"),
        ContainsRegex(
            R"(\{"player":"7","token":"[^"]+","lang":"de","country":"","appVersion":"[0-9.]+","buildNumber":"[0-9]+","deviceType":"1"\})"));

    // From this set, token and lang are removed while player and buildNumber stay.
    const HttpData data = HttpData().AddField("player", 7).AddField("token", "t").AddField("lang", "").AddField("buildNumber", 1);
    EXPECT_EQ(IApiCaller::ClearDefaultApiFields(data).AsJson(), R"({"player":"7","buildNumber":"1"})");
}

// A call whose answer could not be read stays open, and asking for the same thing again must not
// carry it out twice. The number of cards on the backend is the proof, since every execution adds
// the quantity asked for.
TEST_F(Api, WhatACallWithoutAReadableAnswerHasDoneIsNotDoneAgain)
{
    constexpr ServiceEndPointCode Register(TolvoServiceCode::Unknown, "player/register");
    constexpr ServiceEndPointCode GiveCards(TolvoServiceCode::Unknown, "ability/givemecards");
    IApiCaller& api = *Utils.ApiCaller;
    const HttpData device = HttpData().AddField("deviceId", GuidExtensions::One);
    api.SetupToken(Await(api.Call<Account>(Register, device, WithToken::No)).Record->Token);
    // Starts the player without abilities, so the count of cards begins at zero.
    Backend->Control(R"(set last {"Abilities":{}})");

    const auto ask = [&](int quantity) {
        return api.Call(GiveCards, HttpData().AddField("ability", "Tornado").AddField("quantity", quantity));
    };
    // Strikes once only, so the repeated request gets a proper answer.
    const auto strike = [&](const std::string& fault) { Backend->Control("fault ability/givemecards " + fault + " times 1"); };
    const auto expectCards = [&](int cards) {
        // The closing brace is part of the pattern, so 1 does not match 10 or 11.
        EXPECT_THAT(Backend->Control("player last Abilities"), HasSubstr(fmt::format("\"Cards\":{}}}", cards)));
    };
    int cards = 0;
    for (const char* const fault : {"cut", "corrupt", "empty", "missing Msg", "http 500"}) {
        SCOPED_TRACE(fault);
        strike(fault);
        // The backend has given the card although the answer failed. The second request succeeds
        // and the total has grown by one, not two; after five faults it is 5.
        EXPECT_FALSE(Await(ask(1)).Ok);
        EXPECT_TRUE(Await(ask(1)).Ok);
        expectCards(++cards);
    }

    // The backend does answer, but too late: the engine's time jumps nine seconds as soon as the
    // request has arrived. The repeat again adds just one, which makes 6.
    strike("late 2000");
    const int before = Backend->Calls("ability/givemecards");
    const auto late = ask(1);
    StepUntil([&] { return Backend->Calls("ability/givemecards") > before; });
    Engine::Current().Step(9.0);
    EXPECT_FALSE(Await(late).Ok);
    EXPECT_TRUE(Await(ask(1)).Ok);
    expectCards(++cards);

    strike("cut");
    EXPECT_FALSE(Await(ask(1)).Ok);
    // Another quantity is another request, so both are carried out: 1 + 2 takes the total from 6
    // to 9.
    EXPECT_TRUE(Await(ask(2)).Ok) << "something else was asked for";
    expectCards(cards += 3);
    strike("cut");
    EXPECT_FALSE(Await(ask(1)).Ok);
    // The refusal of -1 is a readable answer and closes the open call. The following request for
    // one card is therefore new, and the total goes from 9 to 11.
    EXPECT_FALSE(Await(ask(-1)).Ok);
    EXPECT_TRUE(Await(ask(1)).Ok) << "the refusal has ended what was open";
    expectCards(cards += 2);
}

// Counts only if the awaited task completes normally; a cancelled or abandoned one leaves the
// number alone. The int must outlive the task.
Task<> CountWhenDone(Task<> task, int* count)
{
    co_await task;
    ++*count;
}

TEST_F(Api, NothingOfAnApplicationThatWasResetWakesUp)
{
    Backend->Control("fault language/list silent times 1");
    int woken = 0;
    const std::size_t framesBefore = LiveFrame::Count();
    // Keeps the old application's services reachable after Stop, for the call made on them below.
    const ServiceUtils old = Utils;
    for (int i = 0; i < 4; i++)
        CountWhenDone(WithoutResult(List()), &woken).Forget();
    CountWhenDone(WithoutResult(old.StreamingAssetsReader->LoadText({"tamber/appsettings.json"})), &woken).Forget();
    Stop();
    // Begun after the stop, this call must not complete either.
    CountWhenDone(WithoutResult(old.ApiCaller->Call(Languages, WithToken::No)), &woken).Forget();
    // Waits until every coroutine frame made since the count is gone and no outside work runs, so
    // waiting calls are destroyed and not merely left asleep.
    StepUntil([&] { return LiveFrame::Count() == framesBefore && !OutsideWork::IsUnderWay(); });
    EXPECT_EQ(woken, 0);
}

// The vectors were made with Python's hashlib and gzip, and `openssl enc`.
TEST(Cipher, AgreesWithAnotherTool)
{
    const BaseCrypto crypto(*Guid::Parse("c0ffee00-1234-4abc-8def-0123456789ab"));
    // The text of exactly sixteen bytes gives a cipher of 32, because padding always adds
    // something and here that is a whole block.
    const std::pair<std::string, std::string> vectors[] = {
        {"", "5pqof3BQCwCvsBaWcdXb3Q=="},
        {"sixteen bytes ..", "2vrIMC9DLM4rGTs/0hVg3Kf54HsSlRx9WGVVYU4Os/Y="},
        {R"({"Ok":true,"Status":0,"Msg":"olá"})", "2AHFmwslnTir6Xwm+TeSAqllFWjfUrJA1WU02PuUNEbRWWTbPrIrQduyabn5+PJ+"},
    };
    for (const auto& [plain, cipher] : vectors) {
        EXPECT_EQ(ToBase64(crypto.Encrypt(plain)), cipher);
        EXPECT_EQ(crypto.Decrypt(*FromBase64(cipher)), plain);
    }
    // Zipped first and encrypted second, so it has to be decrypted before it is unzipped.
    const std::string both
        = *FromBase64("MR3TEkDk4JK+mGpMcSSuON0oqpweX0gpMPlicBOFkGn55W1I1N+LkaoL87tmHrdRym5rfH6CrtlWxAVsnIEubw==");
    EXPECT_EQ(GZipper::UnZip(crypto.Decrypt(both)), R"({"Ok":true,"Status":0,"Msg":"both"})");

    // Without its first byte the cipher no longer consists of whole blocks. With another key, in
    // the next line, the result is an error too, not garbage.
    EXPECT_THROW(crypto.Decrypt(both.substr(1)), FormatError);
    EXPECT_THROW(BaseCrypto(GuidExtensions::One).Decrypt(both), FormatError);
    EXPECT_THROW(BaseCrypto{Guid()}, ArgumentError);
}

TEST(Gzip, RefusesWhatIsCutShortOrUnpacksBeyondTheLimit)
{
    const std::string plain(100'000, 'a');
    const std::string packed = GZipper::Zip(plain);
    // The limit is inclusive: 100,000 bytes pass at 100,000 and are refused at 99,999.
    EXPECT_EQ(GZipper::UnZip(packed, plain.size()), plain);
    EXPECT_THROW(GZipper::UnZip(packed, plain.size() - 1), FormatError);
    // Tries every shorter length, from nothing at all to all but the last byte.
    for (std::size_t size = 0; size < packed.size(); size++)
        EXPECT_THROW(GZipper::UnZip(packed.substr(0, size)), FormatError);
}

TEST(SupportCodes, RawAndEmptyOnesShowWhatIsAbsent)
{
    enum class Code { Consent = 501 };
    const auto raw = [](bool hasInternet, bool hasException, std::optional<int> status) {
        return ServiceSupportCode::CreateRaw(Code::Consent, hasInternet, hasException, status, nullptr)->Code();
    };
    // The service code is padded to four digits and the status to three, as 5 becomes 005. An
    // absent status leaves its group empty, hence the two dashes.
    EXPECT_EQ(raw(true, false, std::nullopt), "0501--0-1");
    EXPECT_EQ(raw(false, true, 5), "0501-005-1-0");
    // Held as the plainer CallbackResponse, it must still know that it failed and keep its support
    // code, whose unknown groups read N1.
    const CallbackResponse sliced = ServiceResponse::CreateFailEmptyServiceResponse(TolvoServiceCode::NoContent204);
    EXPECT_TRUE(sliced.Fail());
    EXPECT_EQ(sliced.SupportCode->Code(), "10001-N1-N1-N1");
}

} // namespace
} // namespace Kwex::Tamber
