/*
 * Tests the basic services for locale, connectivity, version, device facts, sharing and settings,
 * partly against a real test backend and partly against scripted answers. Device facts, clock,
 * screen and settings are set first, because the services take their starting state from them.
 * Starting the services again within a test stands for another run of the program: the service
 * objects are new, and what they still know must have been stored. Failures are told apart by
 * support codes, exceptions and the errors taken from the log.
 */
#include "engine/platform/Screen.h"
#include "framework/device/Device.h"
#include "framework/device/DeviceInfo.h"
#include "framework/device/ShareNative.h"
#include "framework/http/IHttpCaller.h"
#include "framework/locale/LocaleService.h"
#include "framework/phone/ports/AddressOpener.h"
#include "framework/phone/ports/ShareSheet.h"
#include "framework/services/InternetService.h"
#include "framework/services/VersionService.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not, testing::StartsWith, testing::StrEq,
    testing::ThrowsMessage;

class BaseServices : public ServiceTest {
protected:
    // Each call starts anew with a fresh LocaleService, so anything it remembers came from
    // storage. English is marked as the default; French, Portuguese and German are the other
    // shipped languages.
    Ref<LocaleService> StartWithLocale()
    {
        Start();
        const auto service
            = Add<ILocaleService, LocaleService>(std::vector<LanguageDefinition>{{"en", true}, {"fr"}, {"pt"}, {"de"}});
        service->CreateOfflineLocale();
        return service;
    }

    // A reference into the simulator, so a change made here is what the next service reads.
    DeviceFacts& Facts = Simulator::Of<IDeviceFacts>().Facts;
};

TEST_F(BaseServices, ALocaleIsSettledOnceAndAgainAfterAChangeOfLanguage)
{
    StartBackend();
    Facts.Language = "PT";
    // The two countries differ on purpose: the network's BR wins over the locale's PT, giving
    // Brasil and pt-BR below.
    Facts.LocaleCountry = "PT";
    Facts.NetworkCountry = "BR";
    Ref<LocaleService> service = StartWithLocale();
    EXPECT_EQ(service->Locale()->Language()->Name(), "português");
    // Only one request fails, so the next attempt can succeed. In between, a restart must still
    // find the locale marked as needing an update.
    Backend->Control("fault country/list http 500 times 1");
    EXPECT_EQ(Await(service->LoadOrCreatePlayerLocale()).SupportCode->Code(), "10101-500-1-1");
    EXPECT_TRUE(StartWithLocale()->Locale()->MustUpdate());

    service = StartWithLocale();
    EXPECT_TRUE(Await(service->LoadOrCreatePlayerLocale()).Ok);
    EXPECT_EQ(service->Locale()->Country()->Name(), "Brasil");
    EXPECT_EQ(service->GetCultureInfo().Name(), "pt-BR");

    // A settled locale ignores the phone's new facts: the language request below still carries pt
    // and br.
    Facts.Language = Facts.NetworkCountry = "de";
    service = StartWithLocale();
    EXPECT_EQ(Await(service->LoadOrCreatePlayerLocale()).SupportCode->Code(), "10201-N1-N1-N1");
    const LanguageList offered = Await(service->GetLanguages()).Data;
    EXPECT_THAT(Backend->Control("requests language/list"), HasSubstr(R"("lang":"pt","country":"br")"));
    ASSERT_EQ(offered.size(), 3u); // the backend has no French, and Spanish isn't shipped
    service->ChangeLanguage(offered[2]);
    // The change takes effect through a reset of the application, which the test plays by starting
    // again.
    EXPECT_THAT(Application->Asked, ElementsAre("reset"));

    service = StartWithLocale();
    EXPECT_TRUE(Await(service->LoadOrCreatePlayerLocale()).Ok);
    // The country is kept and only its name is fetched again, now in German. The culture becomes
    // plain "de", with no region.
    EXPECT_EQ(service->Locale()->Country()->Name(), "Brasilien");
    EXPECT_FALSE(service->Locale()->MustReloadCountry());
    EXPECT_EQ(service->GetCultureInfo().Name(), "de");
}

TEST_F(BaseServices, AnUnknownLanguageAndCountryGiveTheDefaults)
{
    StartBackend();
    // French is shipped, so the offline locale accepts it, but the backend doesn't know it; after
    // loading, the culture falls back to "en". The unknown country gives the default one.
    Facts.Language = "fr";
    Facts.LocaleCountry = "ZZ";
    const Ref<LocaleService> service = StartWithLocale();
    EXPECT_EQ(service->Locale()->Language()->Code(), "fr");
    EXPECT_TRUE(Await(service->LoadOrCreatePlayerLocale()).Ok);
    EXPECT_TRUE(service->Locale()->Country()->Default());
    EXPECT_EQ(service->GetCultureInfo().Name(), "en");

    // Gives the first country a three-letter code, which must be refused and not stored as it
    // stands.
    Backend->Control("fault country/list member Record.Countries.0.Code \"bra\"");
    EXPECT_THAT([&] { Await(service->GetCountries()); }, ThrowsMessage<ArgumentError>(StrEq("Invalid codigo Length")));
}

/// Answers the probes with the given statuses, -1 by throwing, and notes the seconds between them.
struct ScriptedProbes final : Shared, IHttpCaller {
    Task<HttpResponseOf<bool>> Get204(UriCode) override
    {
        const TimeSpan now = Clock::Current().RealTime();
        // The exchange puts the present time into Last and yields the previous one, so each entry
        // is the gap since the last probe, rounded to whole seconds.
        Waits.push_back(std::lround((now - std::exchange(Last, now)).TotalSeconds()));
        // The number of waits noted so far picks the status. There are ten; an eleventh probe
        // would throw from at().
        const int status = Statuses.at(Waits.size() - 1);
        if (status < 0)
            throw InvalidOperationError("broken probe");
        // Only 204 counts as a connection. The final 200 therefore means no internet, as when some
        // other page answers.
        co_return HttpResponse().ChangeData(status == 204);
    }
    Task<BodyResponse> PostJson(UriCode, HttpData, ProgressReceiver) override { co_return {}; }
    Task<BodyResponse> GetBytes(UriCode, ProgressReceiver) override { co_return {}; }
    Task<BodyResponse> GetString(UriCode, ProgressReceiver) override { co_return {}; }

    std::vector<int> Statuses{204, 500, -1, 0, 0, 0, 0, 0, 204, 200};
    std::vector<long> Waits;
    TimeSpan Last = Clock::Current().RealTime();
};

TEST_F(BaseServices, TheProbeBacksOffOutlivesAnErrorAndEndsAtShutdown)
{
    const auto probes = MakeRef<ScriptedProbes>();
    const auto service = MakeRef<InternetService>(ServiceUtils{.TamberSettings = Settings, .HttpCaller = probes});
    service->StartChecking();
    // The probes fall at 0, 10, 11, 13, 17, 25, 41, 73, 105 and 115 seconds. A success is followed
    // by 10 seconds; failures by 1, 2, 4, 8, 16, 32 and again 32, the ceiling. After the 200 at
    // 115 the next would be due at 116, so stopping at 115.5 shows that Shutdown cancels a wait
    // already begun.
    StepFor(115.5);
    EXPECT_FALSE(service->HasInternet());
    service->Shutdown();
    StepFor(40);
    EXPECT_THAT(probes->Waits, ElementsAre(0, 10, 1, 2, 4, 8, 16, 32, 32, 10));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("broken probe")));
}

TEST_F(BaseServices, TheProbeFindsTheBackendAndMissesIt)
{
    StartBackend();
    Start();
    const auto service = Add<IInternetService, InternetService>();
    EXPECT_EQ(Await(service->CheckInternet()).Data, InternetState::Ok);
    Backend->Kill();
    EXPECT_EQ(Await(service->CheckInternet()).SupportCode->Code(), "10001-000-0-0");
    EXPECT_FALSE(service->HasInternet());
}

TEST_F(BaseServices, OnlyAFinishedBootIsRemembered)
{
    // Plays one start of the program with the given version. It doesn't mark the boot as finished,
    // which is left to UpdateLastBootedVersion.
    const auto boot = [&](const char* version) {
        Settings->Version = version;
        Start();
        const auto service = Add<IVersionService, VersionService>();
        service->SetCurrentSessionVersion();
        return service;
    };
    EXPECT_FALSE(boot("1.10.0")->Version()->CanBePlayedOffline());
    // Still a first boot, because the one before it never reached UpdateLastBootedVersion.
    EXPECT_TRUE(boot("1.10.0")->Version()->FirstBoot());
    boot("1.10.0")->UpdateLastBootedVersion();
    EXPECT_FALSE(boot("1.10.0")->Version()->FirstBoot());
    for (const auto& [version, isKnown] :
        {std::pair("1.10.0", true), {"1.9.9", true}, {"1.10", true}, {"1.10.0.0", false}, {"2.0", false}})
        EXPECT_EQ(boot(version)->Version()->CanBePlayedOffline(), isKnown) << version;
    EXPECT_THROW(boot("1.beta")->Version()->CanBePlayedOffline(), FormatError);
}

TEST_F(BaseServices, ADeviceAgesAtMidnightAndReportsEachRetentionDayOnce)
{
    Clock::Current().SetDate(*DateTime::Parse("2026-03-01T23:59:00Z"));
    const Device device;
    DeviceAnalytics analytics(device);
    Clock::Current().SetDate(*DateTime::Parse("2026-03-02T00:01:00Z"));
    // Two minutes have passed, but so has midnight: days are counted by date, not in spans of 24
    // hours.
    EXPECT_EQ(device.CohortDay(), 1);
    Clock::Current().SetDate(*DateTime::Parse("2026-03-09T12:00:00Z"));
    // This is day 8. Days 1 and 7 are both due and are reported together, although no check was
    // made on either day; the second call finds nothing left.
    EXPECT_THAT(analytics.VerificaDiasParaEvento(device), ElementsAre(1, 7));
    EXPECT_THAT(analytics.VerificaDiasParaEvento(device), IsEmpty());
}

TEST_F(BaseServices, TheShortSideInInchesTellsPhoneFromTablet)
{
    // The short side is 1080 / 400 = 2.7 inches in the first row and 570 / 200 = 2.85 in the
    // second, so the limit lies between them, whichever way the screen is turned. A density of 0
    // must still give an answer: tablet.
    for (const auto& [width, height, dpi, kind] :
        {std::tuple(2400, 1080, 400, "phone"), {570, 1200, 200, "tablet"}, {500, 500, 0, "tablet"}}) {
        Engine::Get<Screen>().Resize(width, height);
        Engine::Get<Screen>().Dpi = static_cast<float>(dpi);
        EXPECT_EQ(DeviceInfoFactory::Create()->PhoneOrTablet(), kind);
    }
    const DeviceFacts desktop = IDeviceFacts::ForDesktop()->Read();
    EXPECT_EQ(desktop.HardwareId, Facts.HardwareId);
    EXPECT_THAT(desktop.Product, Not(IsEmpty()));
}

TEST_F(BaseServices, MailSharingAndAddressesReachThePhone)
{
    Start();
    // The caller escapes the subject beforehand; it appears in the address as %20, not escaped a
    // second time.
    Utils.EmailSender->Send(EscapeUriData("a b"), "c", "x");
    EXPECT_THAT(Application->Asked, ElementsAre("open mailto:x?subject=a%20b&body=c"));
    Utils.ShareNative->ShareLink("Join", "https://valdor.example/p");
    EXPECT_THAT(Simulator::Of<IShareSheet>().Shown,
        ElementsAre(ShareOffer{"Share Via", "text/plain", "Join", "https://valdor.example/p"}));

    // Local paths, options, script addresses and empty text are all refused, and the journal below
    // shows that none of them was opened.
    for (const char* const address : {"file:///etc/passwd", "--help", "/bin/sh", "javascript:alert(1)", ""})
        EXPECT_FALSE(GetPort<IAddressOpener>()->Open(address));
    // The scheme is compared without regard to case, and the address is passed on as written.
    EXPECT_TRUE(GetPort<IAddressOpener>()->Open("HTTPS://valdor.example"));
    EXPECT_THAT(Simulator::Journal(), ElementsAre("share https://valdor.example/p", "open HTTPS://valdor.example"));
}

TEST_F(BaseServices, SettingsAreBuiltOnceAndAWrongEntryNamesItsKey)
{
    // The variable takes precedence over the BaseUrl in the text. The expected HubHost is then
    // empty rather than "b", so the host of one backend isn't combined with the URL of another.
    setenv("VALDOR_BASE_URL", "https://127.0.0.9", 1);
    AppSettings settings(PluxoConverter::ToPluxo(R"({
        "Kwex.Tamber.Core.Interface.ITamberSettings": {"_t": "TamberSettings", "version": "2.0", "BaseUrl": "a", "HubHost": "b", "Other": 1},
        "Kwex.Tamber.Core.Interface.IBuildInfoSettings": {"_t": "TamberSettings"}})"));
    const Ref<ITamberSettings> tamber = settings.Get<ITamberSettings>();
    // Removed at once so that it can't reach other tests. The second Get still returns the same
    // object, since an entry is built only once.
    unsetenv("VALDOR_BASE_URL");
    EXPECT_EQ(std::tie(tamber->Version, tamber->BuildNumber, tamber->BaseUrl, tamber->HubHost),
        std::tuple("2.0", 0, "https://127.0.0.9", ""));
    EXPECT_EQ(settings.Get<ITamberSettings>(), tamber);
    // This key names a class that exists but doesn't implement the interface asked for; the
    // message has to say which key is at fault. A key that is absent altogether throws as well,
    // below.
    EXPECT_THAT([&] { settings.Get<IBuildInfoSettings>(); },
        ThrowsMessage<InvalidOperationError>(StartsWith("Erro ao buscar [Kwex.Tamber.Core.Interface.IBuildInfoSettings]")));
    EXPECT_THROW(settings.Get<IAddressablesSettings>(), InvalidOperationError);
    EXPECT_EQ(TakeErrors().size(), 2u);
}

} // namespace
} // namespace Kwex::Tamber
