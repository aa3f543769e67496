#include "engine/base/TypeRegistry.h"
#include "game/domain/config/Config.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/onboarding/OnboardingData.h"
#include "game/domain/player/AuthData.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/PlayerStats.h"
#include "game/domain/ranking/RankingEventData.h"
#include "game/domain/settings/RateUs.h"
#include "game/domain/settings/Settings.h"
#include "game/domain/settings/SettingsChangedEvent.h"
#include "game/wire/news/NewsModel.h"
#include "tests/game/domain/Samples.h"

namespace Kwex::Valdor {
namespace {

class StoredRecords : public testing::Test {
protected:
    StoredRecords() { Types.AddListed(); }

    template <class Root>
    Ref<Root> Read(std::string_view line)
    {
        return ReadRecord<Ref<Root>>(line, RecordRules::Stored(&Types));
    }

    template <class Root>
    std::string Write(const Root& root)
    {
        return WriteRecord(root, RecordRules::Stored(&Types));
    }

    TypeRegistry Types;
};

TEST_F(StoredRecords, KeepTheirFormOnDisk)
{
    const std::pair<const char*, std::string> documents[] = {
        {"Player.AuthData", R"("Token":"00000000-0000-0000-0000-000000000009")"},
        {"Settings.Settings", R"("MusicVolume":0.25,"SoundFxVolume":0.5,"LeftHandedLayout":true)"},
        {"RateUs.RateUs", R"("AcceptedOrDeniedToRate":true,"TimesShowed":1,"MatchesCompletedOnLastShow":10)"},
        {"Ads.PlayerAds", R"("AdsWatched":5,"RewardedAdsWatched":4)"},
        {"Analytics.PlayerStatistics", R"("Gameplays":1,"Rounds":3,"PindoCorrectAnswers":7)"},
        {"MatchModes.MatchModes", R"("MatchModeViewed":["classic"])"},
        {"Ranking.RankingEventData",
            R"("FirstShowRankingList":false,"AlreadySeen":true,"LastSeenEventStart":"2026-03-01T00:00:00.1234567Z")"},
        {"Onboarding.OnboardingData",
            R"("Onboardings":[{"LevelWhenRedeemed":3,"Completed":true,"_t":"LumoRoadFirstRedeemOnboarding"}])"},
        {"Player.Stats.Record.GameRecords",
            R"("TimeRecords":[{"SessionType":8,"BestTime":{"Time":"00:01:05","HasSeen":true,"_t":"RecordTime"},)"
            R"("BestWeeklyTime":{"Time":"-10675199.02:48:05.4775808","HasSeen":false,"_t":"RecordTime"},"_t":"TimeSessionRecord"}],)"
            R"("ScoreRecords":[])"},
    };
    for (const auto& [name, members] : documents) {
        const Type* const type = Types.Find(std::string("Kwex.Valdor.Domain.") + name);
        ASSERT_TRUE(type) << name;
        const std::string line
            = fmt::format(R"({{"Id":"{}",{},"_t":"{}"}})", GuidEndingIn(6).ToString(), members, type->ShortName());
        const auto root = Read<Tamber::IRoot>(line);
        EXPECT_EQ(root->GetId(), GuidEndingIn(6));
        EXPECT_EQ(Write(*root), line);
    }
}

TEST_F(StoredRecords, KeepTheirDefaultsWhereADocumentIsSilent)
{
    EXPECT_EQ(Read<Settings>(R"({"_t":"Settings"})")->MusicVolume, 0.7f);
    EXPECT_EQ(Read<RankingEventData>(Write(RankingEventData()))->LastSeenEventStart, DateTime::Minimum());
}

TEST_F(StoredRecords, NewsStaySeenAcrossFeeds)
{
    const auto item = [](int number, std::string_view day, bool isVideo) {
        return fmt::format(
            R"({{"Id": "{}", "Identificador": "n", "Action": 1, "ActionParameters": {{"ExternalLink": "page"}}, "Active": true,
            "Category": 3, "Important": {}, "Title": "Title", "Body": "Body", "ReleaseDate": "2026-03-{}T00:00:00Z",
            "Image": {{"Url": "n.png", "Width": 4, "Height": 3}},
            "Extension": {{"Coins": 0, "Gems": 0, "ChannelVideo": null, "Video": {}, "RewardCollected": false}}}})",
            GuidEndingIn(number).ToString(), !isVideo, day, isVideo);
    };
    const std::string feed
        = fmt::format(R"({{"News": [{}, {}, {}]}})", item(1, "01", false), item(2, "03", false), item(3, "03", true));
    const PlayerLocal player(MakeRef<AuthData>(), GuidEndingIn(1), Moment("2026-03-02"));

    const auto first = FromApi<Wire::NewsMessageListModel>(feed).ToDomain();
    first->UpdateAllSeenNews({}, player);
    EXPECT_EQ(first->UnseenNews(), 1);
    EXPECT_TRUE(first->ShouldShowImportantNews());
    first->News.at(1)->SetSeen();

    const auto stored = Read<AllNews>(Write(*first));
    EXPECT_EQ(stored->News.at(0)->ActionParameters.at("ExternalLink"), "page");
    const auto second = FromApi<Wire::NewsMessageListModel>(feed).ToDomain();
    second->UpdateAllSeenNews(stored->News, player);
    EXPECT_EQ(second->UnseenNews(), 0);
    EXPECT_EQ(second->UnseenVideos(), 1);
    EXPECT_FALSE(second->ShouldShowImportantNews());

    ExpectApiRefusals<Wire::NewsMessageListModel>(
        feed, {{R"("Category": 3)", R"("Category": 5)", R"(is "Giveaway" and does not have reward.)"}});
}

TEST_F(StoredRecords, AnOlderOnboardingGainsFlowsThatWaitForEachOther)
{
    const auto data
        = Read<OnboardingData>(R"({"Onboardings":[{"Completed":true,"_t":"FirstMiniGameOnboarding"}],"_t":"OnboardingData"})");
    EXPECT_THAT([&] { data->Complete<NicknameOnboarding>(); },
        testing::ThrowsMessage<Error>(testing::HasSubstr("Onboarding.NicknameOnboarding")));
    data->CreateOnboardingsIfNotExists();
    data->CreateOnboardingsIfNotExists();
    const OnboardingList& flows = data->Onboardings;
    EXPECT_EQ(Read<OnboardingData>(Write(*data))->Onboardings.size(), 9);

    PlayerStats stats;
    EXPECT_FALSE(data->Get<FirstMiniGameOnboarding>()->ShouldStart(stats));
    EXPECT_TRUE(data->Get<SecondMiniGameOnboarding>()->ShouldStart(flows, stats));
    EXPECT_FALSE(data->Get<ThirdMiniGameOnboarding>()->ShouldStart(flows, stats));
    stats.TotalMatches = 1;
    EXPECT_FALSE(data->Get<SecondMiniGameOnboarding>()->ShouldStart(flows, stats));

    const auto tooltip = data->Get<LumoRoadOnboarding>();
    EXPECT_FALSE(tooltip->ShouldStart(flows, PlayerProgress(1, 5, 50)));
    data->Complete<FirstMatchOnboarding>();
    EXPECT_TRUE(tooltip->ShouldStart(flows, PlayerProgress(1, 5, 50)));
    EXPECT_FALSE(tooltip->ShouldStart(flows, PlayerProgress(1, 0, 50)));

    data->Get<LumoRoadFirstRedeemOnboarding>()->LevelWhenRedeemed = 3;
    data->Complete<LumoRoadFirstRedeemOnboarding>();
    const auto secondOpen = data->Get<LumoRoadSecondOpenOnboarding>();
    EXPECT_TRUE(secondOpen->ShouldStart(flows, PlayerProgress(4, 0, 50, {3})));
    EXPECT_FALSE(secondOpen->ShouldStart(flows, PlayerProgress(3, 0, 50, {2})));
    EXPECT_FALSE(secondOpen->ShouldStart(flows, PlayerProgress(4, 0, 50)));
    EXPECT_FALSE(data->Get<LumoRoadThirdOpenOnboarding>()->ShouldStart(flows, PlayerProgress(4, 0, 50, {3})));
}

TEST(Settings, AChangeIsToldToWhoeverFollowsTheVolumes)
{
    std::vector<float> heard;
    const auto following = Tamber::DomainEventsStream::GetStream<ISettingsChangedEvent>()->Subscribe(
        [&](const Ref<ISettingsChangedEvent>& change) { heard = {change->MusicVolume(), change->SoundFxVolume()}; });
    Tamber::DomainEventsStream::Raise<ISettingsChangedEvent>(MakeRef<SettingsChangedEvent>(0.25f, 0.5f));
    following->Dispose();
    EXPECT_THAT(heard, testing::ElementsAre(0.25f, 0.5f));
}

TEST(RateUs, AsksAtMostTwiceAndNotAfterAnEarlyDefeat)
{
    const RateUsConfig config{.RatingMatchesCompleted = 10, .RatingDaysPlayed = 2, .RatingMatchesInterval = 5, .Enabled = true};
    RateUs prompt;
    PlayerStats stats;
    const auto asksAfter = [&](int matches, int days, std::size_t rounds) {
        stats.TotalMatches = matches;
        stats.TotalDaysPlayed = days;
        PlayerMatchResult match;
        match.RoundResults.resize(rounds);
        return prompt.ShouldShow(config, stats, match);
    };
    EXPECT_FALSE(asksAfter(9, 2, 2));
    EXPECT_FALSE(asksAfter(10, 1, 2));
    EXPECT_FALSE(asksAfter(10, 2, 1));
    EXPECT_TRUE(asksAfter(10, 2, 2));
    prompt.OnShow(stats);
    EXPECT_FALSE(asksAfter(14, 2, 2));
    EXPECT_TRUE(asksAfter(15, 2, 2));
    prompt.OnShow(stats);
    EXPECT_FALSE(asksAfter(99, 9, 2));

    prompt = RateUs();
    prompt.OnAcceptedOrDeniedToRate();
    EXPECT_FALSE(asksAfter(99, 9, 2));
}

} // namespace
} // namespace Kwex::Valdor
