#include "framework/phone/attribution/AppsFlyerManager.h"
#include "framework/phone/ports/AdMediation.h"
#include "game/services/consent/IConsentService.h"
#include "game/services/settings/ISettingsService.h"
#include "game/services/texts/ITextDownloaderService.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

using Consents = BootedGame;
using Choices = BootedGame;
using InviteLinks = EngineTest;

TEST_F(Consents, AreAcceptedOnceAndAskedAgainWithTheTextOfTheUpdate)
{
    const std::string firstText = Service<IConsentService>()->Consent()->ConsentText;
    EXPECT_NE(firstText, "");
    Restart();
    const auto consents = Service<IConsentService>();
    EXPECT_EQ(consents->Consent()->ConsentText, "");
    EXPECT_EQ(Backend.Calls("consent/accept"), 1);

    Set(R"({"AcceptedConsent":0})");
    Backend.Control("fault pages/* http 500 times 1");
    EXPECT_THAT(Await(consents->GetConsent()).SupportCode->Code(), StartsWith("0501"));
    EXPECT_FALSE(consents->Consent()->Show);
    EXPECT_TRUE(Await(consents->GetConsent()).Ok);
    EXPECT_THAT(consents->Consent()->ConsentText, testing::AllOf(testing::Ne(""), testing::Ne(firstText)));

    Backend.Control("fault consent/accept http 500 times 1");
    EXPECT_FALSE(Await(consents->AcceptConsent()).Ok);
    EXPECT_TRUE(consents->Consent()->Show);
    EXPECT_TRUE(Await(consents->AcceptConsent()).Ok);
    EXPECT_FALSE(consents->Consent()->Show);
    EXPECT_NE(Await(Service<ITextDownloaderService>()->GetDataManagementText()).Data, "");
}

TEST_F(Choices, VolumesMuteAdvertsTogetherAndTheLastOfADragIsStored)
{
    const auto settings = Service<ISettingsService>();
    const bool& areAdvertsMuted = Simulator::Of<IAdMediation>().IsMuted;
    settings->SetMusicVolume(0);
    EXPECT_FALSE(areAdvertsMuted);
    settings->SetSoundFxVolume(0);
    EXPECT_TRUE(areAdvertsMuted);
    for (int step = 1; step <= 200; step++)
        settings->SetMusicVolume(static_cast<float>(step) / 400);
    EXPECT_FALSE(areAdvertsMuted);

    TakeReports();
    settings->SetMusicVolume(0.125f);
    settings->SetLeftHandedLayout(true);
    EXPECT_THAT(
        TakeReports(), ElementsAre("volume_changed new_value=12 old_value=50 type=Music", "left_handed_changed new_value=ON"));

    Restart();
    const Ref<Settings> stored = Service<ISettingsService>()->Settings();
    EXPECT_EQ(stored->MusicVolume, 0.125f);
    EXPECT_EQ(stored->SoundFxVolume, 0);
    EXPECT_FALSE(stored->LeftHandedLayout) << "the switch is saved with the next save, not by itself";
}

TEST_F(InviteLinks, AreMadeOneAtATimeAndAFailureFreesTheManager)
{
    const auto manager = MakeRef<AppsFlyerManager>("1", "key");
    const auto generate
        = [&](LinkParameters parameters) { return manager->GenerateUserInviteLink("T", "Party", std::move(parameters)); };
    EXPECT_THROW(Await(generate({{"pid", "x"}})), ArgumentError);

    Simulator::Of<IAttribution>().Error = "offline";
    const auto pending = generate({});
    EXPECT_THROW(generate({}).Result(), InvalidOperationError);
    EXPECT_EQ(Await(pending).SupportCode->Code(), "af-invitelink");

    Simulator::Of<IAttribution>().Error.clear();
    EXPECT_THAT(Await(generate({{"PartyCode", "AB12"}})).Data, HasSubstr("/T?PartyCode=AB12&c=User_invite%20-%20Party"));
}

} // namespace

} // namespace Kwex::Valdor
