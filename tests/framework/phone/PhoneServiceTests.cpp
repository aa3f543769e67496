/*
 * Drives the phone-side services for consent, Facebook login, keychain, store review and the
 * steering socket against simulated ports. A test sets fields on the simulator behind a port, or
 * flips a phone switch, and then awaits the service under test. What the service did shows in its
 * result, in the simulator's journal or in the errors taken from the log. The steps within a test
 * build on what earlier ones left behind, so their order matters.
 */
#include "engine/tasks/Tasks.h"
#include "framework/api/IApiCaller.h"
#include "framework/phone/consent/ConsentManagerPlatform.h"
#include "framework/phone/ports/Keychain.h"
#include "framework/phone/ports/SocialNetwork.h"
#include "framework/phone/ports/StoreReview.h"
#include "framework/phone/review/ReviewManager.h"
#include "framework/phone/social/FacebookService.h"
#include "framework/phone/social/KeychainManager.h"
#include "framework/phone/steering/PhoneSocket.h"
#include "framework/phone/steering/PhoneSwitches.h"
#include "framework/settings/DeveloperTools.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Tamber {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

using PhoneServices = ServiceTest;

TEST_F(PhoneServices, TheConsentFormComesOnceAndItsAnswerOutlastsTheRun)
{
    const auto platform = MakeRef<ConsentManagerPlatform>();
    RunPhoneSwitch("consent-fails on");
    EXPECT_EQ(Await(platform->Init()).SupportCode->Code(), "2");
    RunPhoneSwitch("consent-fails off");
    EXPECT_TRUE(Await(platform->Init()).Ok);
    EXPECT_TRUE(Await(platform->ShowConsentFormIfRequired()).Data.Shown);

    // After the restart the answer can only come from storage: the form stays hidden, yet the
    // status and the purposes given before are still reported.
    RestartEngine();
    Await(platform->Init());
    const ShowConsentFormResult again = Await(platform->ShowConsentFormIfRequired()).Data;
    EXPECT_FALSE(again.Shown);
    EXPECT_EQ(again.ConsentStatus, ConsentStatus::Obtained);
    EXPECT_EQ(again.PurposeConsents, "11110010000");

    // The privacy options form opens although consent was already obtained, and a refusal there
    // turns each of the eleven purpose digits to 0.
    Simulator::Of<IConsentForms>().PlayerAccepts = false;
    EXPECT_EQ(Await(platform->ShowPrivacyOptionsForm()).Data.PurposeConsents, "00000000000");

    // Half-written JSON must count as no answer at all: Init still succeeds and the form is shown
    // again.
    WriteFileWhole(Engine::Current().Folders.Private / "consent-platform.json", "{");
    EXPECT_TRUE(Await(platform->Init()).Ok);
    EXPECT_TRUE(Await(platform->ShowConsentFormIfRequired()).Data.Shown);
}

TEST_F(PhoneServices, WhereNoConsentIsRequiredADeveloperCanForceIt)
{
    DeveloperTools::TurnOn();
    const auto platform = MakeRef<ConsentManagerPlatform>();
    RunPhoneSwitch("consent-required off");
    // With the requirement switched off, the forced debug setting alone decides, so both
    // expectations equal the loop variable.
    for (const bool forces : {false, true}) {
        platform->SetDebugSettings(forces);
        Await(platform->Init());
        EXPECT_EQ(platform->PrivacyOptionsRequired(), forces);
        EXPECT_EQ(Await(platform->ShowConsentFormIfRequired()).Data.Shown, forces);
    }
}

TEST_F(PhoneServices, AFacebookLoginReadsTheGraphAndIsAudited)
{
    StartBackend();
    Start();
    Utils.ApiCaller->SetupLanguage("en");
    const auto facebook = Add<IFacebookService, FacebookService>();
    // A blank nonce is refused without using up the one initialization, so the next call still
    // succeeds and only the one after it throws.
    EXPECT_THROW(Await(facebook->Initialize(" ", {}, false)), ArgumentError);
    EXPECT_FALSE(Await(facebook->Initialize("nonce", {.Email = true, .UserFriends = true}, true)).User);
    EXPECT_THROW(Await(facebook->Initialize("nonce", {}, false)), InvalidOperationError);
    EXPECT_EQ(Await(facebook->Login()).Result, FacebookLoginResult::Cancelled);

    SimulatedSocialNetwork& network = Simulator::Of<ISocialNetwork>();
    // An empty login carries neither a token nor, at this point, a profile, which counts as
    // invalid rather than cancelled.
    network.Login = {};
    EXPECT_EQ(Await(facebook->Login()).Result, FacebookLoginResult::InvalidToken);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Invalid Facebook tokens")));

    network.Login = {.AccessToken = "secret"};
    // Friend 3 has no picture, to show that a missing picture doesn't drop the friend from the
    // list.
    network.Graph = {R"({"id":"1","name":"Lia","friends":{"data":[{"id":"2","picture":{"data":{"url":"u"}}},{"id":"3"}]}})"};
    const FacebookUser user = Await(facebook->Login()).User.value();
    EXPECT_THAT(user.FriendIds(), ElementsAre("2", "3"));
    EXPECT_EQ(user.Friends()[0].PictureUrl, "u");
    EXPECT_THAT(Simulator::Journal(), Contains("facebook /me?fields=name,id,email,friends"));
    // Login doesn't wait for the audit request, so the test steps until the backend has counted
    // it.
    StepUntil([&] { return Backend->Calls("facebook/audit") == 1; });

    // With no token but a known profile the login still succeeds, as a limited one: friend ids are
    // there, but asking for whole friends throws.
    network.Login = {};
    network.Profile = {.UserId = "1", .FriendIds = {"2"}};
    const FacebookUser limited = Await(facebook->Login()).User.value();
    EXPECT_TRUE(facebook->LimitedLogin());
    EXPECT_THROW(limited.Friends(), InvalidOperationError);

    facebook->Logout();
    network.HasLimitedLogin = true;
    network.Login = {.AuthenticationToken = "also secret"};
    EXPECT_EQ(Await(facebook->Login()).User.value().AuthToken, "also secret");
    EXPECT_THAT(Simulator::Journal(), Contains("facebook, limited, asks for gaming_profile,email,user_friends"));
    // Logging out and coming back with an access token must clear the limited state left by the
    // previous login.
    facebook->Logout();
    network.Login = {.AccessToken = "secret"};
    EXPECT_EQ(Await(facebook->Login()).User.value().LoginType, FacebookUserLoginType::Classic);
    EXPECT_FALSE(facebook->LimitedLogin());
}

TEST_F(PhoneServices, TheKeychainKeepsNothingWhereThereIsNone)
{
    const auto keychain = MakeRef<KeychainManager>();
    // The absent keychain comes first: if Write had kept the value somewhere else, Read would
    // return it here.
    for (const bool isPresent : {false, true}) {
        Simulator::Of<IKeychain>().IsPresent = isPresent;
        keychain->Write({Guid::New(), "br", "pt"});
        EXPECT_EQ(keychain->Read().has_value(), isPresent);
    }
    keychain->ClearAllData();
    EXPECT_FALSE(keychain->Read());
}

TEST_F(PhoneServices, ARefusedReviewEndsQuietly)
{
    // The refusal comes first because the journal must still be empty then; the accepted flow is
    // what writes to it.
    for (const bool refuses : {true, false}) {
        Simulator::Of<IStoreReview>().RefusesFlow = refuses;
        Await(MakeRef<ReviewManager>()->ShowDialog());
        EXPECT_EQ(Simulator::Journal().empty(), refuses);
    }
}

TEST_F(PhoneServices, AnotherProgramSteersOverTheSocketAndABadLineGetsOneSentence)
{
    const std::filesystem::path folder = Engine::Current().Folders.Private;
    // Ask runs on a worker so that the test's thread can stay in Await meanwhile. Folder and line
    // are copied into the job because it runs on another thread.
    const auto ask = [&](std::string line) { return Await(RunOnWorker([=] { return PhoneSocket::Ask(folder, line); })); };
    // Nobody listens until the engine has created its PhoneSocket in the next statement.
    EXPECT_THROW(ask("journal"), NotFoundError);
    Engine::Get<PhoneSocket>();
    // Each of these must be answered with a one-line error and not by silence, which is why "no
    // answer" is excluded too. In the links, %G1 isn't hexadecimal and the last % has no digits
    // after it.
    for (const char* const line :
        {"", "dance", "link nonsense", "link https://links.example/T?a=%G1", "link https://links.example/T?a=%", "push [",
            "push 3", "tap", "fire 7", "ad-late soon", "ad-revenue nan", "ad-finish watched", "firebase"})
        EXPECT_THAT([&] { ask(line); },
            testing::ThrowsMessage<Error>(testing::Not(testing::AnyOf(HasSubstr("\n"), HasSubstr("no answer")))))
            << line;
    // The journal must hold this link and nothing else, which also proves that none of the bad
    // lines above got as far as being carried out.
    ask("link https://links.example/T?Type=GameShare");
    EXPECT_EQ(ask("journal"), "open link https://links.example/T?Type=GameShare");
}

} // namespace
} // namespace Kwex::Tamber
