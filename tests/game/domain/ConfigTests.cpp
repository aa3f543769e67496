/*
 * Checks how a complete config answer in JSON becomes domain objects, and how those objects behave
 * as time passes. One sample text is expanded from placeholders, parsed into the wire type and
 * mapped to the domain; the fixture does this afresh for each test. The first tests look at mapped
 * values and at samples spoiled in one place, while the later ones move a clock and ask the daily
 * spin, the ranking event and the notification builders for their answers. Two time sources are
 * involved: the engine's Clock and the static DateTimeProvider, which a test can shift away from
 * it.
 */
#include "engine/base/Text.h"
#include "engine/tasks/Clock.h"
#include "game/domain/DateTimeProvider.h"
#include "game/domain/ads/PlayerAds.h"
#include "game/domain/ads/RewardedPlacements.h"
#include "game/domain/ranking/RankingEventData.h"
#include "game/wire/config/Config.h"
#include "game/wire/ranking/PlayerRanking.h"
#include "tests/game/domain/Samples.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

// Repeated JSON fragments are kept as $ placeholders, so an ad unit or a notification body is
// written once and appears in full in the result. The refusal test replaces exact pieces of this
// text, so spacing and quoting count: a reformatted sample can leave a row with nothing to
// replace.
std::string ConfigJson()
{
    const std::string sample = R"({
    "Global": {"NameChangeCost": {"Type": 10, "Value": 200, "Offer": 150}, "HomeButtonDelay": "00:00:02",
        "RateUs": {"RatingMatchesCompleted": 3, "RatingDaysPlayed": 2, "RatingMatchesInterval": 5, "Enabled": true},
        "SocialNetwork": {"Discord": "chat", "TikTok": null, "Instagram": null, "Twitter": null, "Youtube": "videos"},
        "Friendship": {"MaxFriendship": 300, "MaxInviteFriendship": 50}, "AppsFlyerGame": {"Id": "links"}},
    "Env": {"ManageDataUrl": "data.txt", "FaqUrl": "faq.html"},
    "TimedReward": {"ShopDailySpin": {"Remaining": "01:00:00", "AvailableDate": "2026-03-02T09:00:00-03:00", "FreeSpinEnabled": true,
        "TotalRewards": 5, "AvailableRewards": 4}},
    "Ads": {"Banner": {"Enabled": false, $UNIT}, "Interstitial": {"Enabled": false, $UNIT},
        "DavirerPorCpm": {"Enabled": true, "Rewarded": [0.5, 1.25], "Interstitial": [3], "Banner": []},
        "Rewarded": {"Enabled": true, $UNIT,
            "TimedRewardShopDailySpin": {"Name": "spin", "Enabled": true, "Cooldown": "1.00:00:00", "Coins": 0, "Gems": 0,
                "Spin": {"Id": "00000000-0000-0000-0000-000000000001", "PrizeCategories": []}},
            "RewardMatchResultMultipliedPrize": {"Name": "match", "Enabled": true, "Multiplier": 2},
            "RewardDailySpinMultiplied": {"Name": "wheel", "Enabled": true, "Multiplier": 3},
            "RewardLumoRoadMultiplied": {"Name": "road", "Enabled": false, "Multiplier": 4},
            "RewardCloudDrop": {"Name": "drop", "Enabled": true}}},
    "Ctf": {"TeamTagDuration": "00:00:01", "FlagTooltipDuration": "00:00:02", "FlagHintDuration": "00:00:03", "FlagHintCountdown": "00:00:04",
        "BaseTooltipDuration": "00:00:05", "BaseHintDuration": "00:00:06", "BaseHintCountdown": "00:00:07", "HandHintCountdown": "00:00:08"},
    "Tvr": {"TriviaHintCountdown": "00:00:09"}, "Jkp": {"TagInstructionDuration": "00:00:10"},
    "RankingConfig": {"Enabled": true, "Identifier": "spring", "EventName": "Spring", "MaxPlayers": 50, "Join": {"Type": 20, "Value": 0, "Offer": 0},
        "Start": "2026-03-01T00:00:00Z", "JoinLimit": "2026-03-06T00:00:00Z", "End": "2026-03-08T00:00:00Z",
        "MedalPoints": [{"MedalType": "Gold", "Points": 3}], "RankingReward": {"Rewards": [
            {"Coins": 500, "Gems": 5, "Position": 1, "Spin": "00000000-0000-0000-0000-000000000001", "SpinInternalName": "spin_epico"}]}},
    "Notification": {"Channels": [{"Id": "game", "Name": "Game", "Description": "News"}],
        "Timebombs": [{$NOTE, "Trigger": 2, "TimeSpan": "01:00:00", "Ocorrencias": 3}],
        "FixedTime": [{$NOTE, "Trigger": 3, "TimeSpan": "20:00:00", "Ocorrencias": 2}],
        "DailySpin": {$NOTE, "Trigger": 1}, "CompleteMedalBar": {$NOTE, "Trigger": 1},
        "ChurnD2": {$TIMED}, "ChurnD3": {$TIMED}, "GameMode": {$TIMED}, "IncompleteMedalBar": {$TIMED},
        "RankingBegin": {$TIMED, $THEMES}, "RankingRemind": {$TIMED, $THEMES}, "RankingEnd": {$TIMED, $THEMES}},
    "DailyMedalBar": {"Milestones": [{"MedalMilestone": 1, "HasCloudDrop": true}], "ResetTime": "2026-03-01T03:00:00Z"}})";
    std::string json = ReplaceAll(sample, "$UNIT", R"("AdUnit": {"Value": "unit", "Server": "", "Timeout": "00:00:05"})");
    // $TIMED has to be expanded before $NOTE because its replacement contains $NOTE. In the other
    // order the sections using $TIMED would keep a literal $NOTE and the text would not be valid
    // JSON.
    json = ReplaceAll(json, "$TIMED", R"($NOTE, "Trigger": 1, "TimeToTrigger": "02:00:00")");
    // Data is a JSON string whose content is itself JSON, which is why backslashes remain inside
    // the raw literal.
    json = ReplaceAll(json, "$NOTE",
        R"("Data": "{ \"a\": 1 }", "Enabled": true, "Identificador": "x", "Channel": "game", "Title": "Star", "Body": "")");
    return ReplaceAll(json, "$THEMES", R"("TitleMoon": null, "BodyMoon": null, "TitleCloud": "Cloud", "BodyCloud": "Grey",
        "TitleDoughnut": "Ring", "BodyDoughnut": "Sweet", "TitleDuck": "Duck", "BodyDuck": "Quack")");
}

// Runs both stages, parsing and domain mapping, so a refusal from either one surfaces through the
// same call. It takes the text as its single parameter, which lets ExpectRefusals call it on
// altered samples.
Ref<Config> MapConfig(std::string_view json)
{
    return FromApi<Wire::Config>(json).ToDomain("help@example.org");
}

class ConfigTest : public EngineTest {
protected:
    // DateTimeProvider is static and outlives the fixture, so a time set by one test would leak
    // into the next without this reset.
    ~ConfigTest() override { DateTimeProvider::ResetToDefault(); }

    // GoogleTest constructs a new fixture for each test, so a test may change these objects, as
    // the notification test does with Enabled, without affecting another.
    Ref<Config> Loaded = MapConfig(ConfigJson());
};

TEST_F(ConfigTest, RenamedSectionsLandInTheirPlaces)
{
    EXPECT_EQ(Loaded->Global.FriendshipConfig.MaxInviteFriendship, 50);
    EXPECT_EQ(Loaded->Global.RateUs.RatingDaysPlayed, 2);
    EXPECT_EQ(Loaded->Ctf.BaseHintDuration, TimeSpan::FromSeconds(6));
    // The wire section Tvr becomes Trv, and its TriviaHintCountdown of nine seconds arrives as
    // DoorHighlightInterval.
    EXPECT_EQ(Loaded->Trv.DoorHighlightInterval, TimeSpan::FromSeconds(9));
    EXPECT_EQ(Loaded->AdsConfig.Rewarded.DailySpinMultiplyReward.Multiplier, 3);
    // This placement has Enabled set to false in the sample; it is still mapped with its name.
    EXPECT_EQ(Loaded->AdsConfig.Rewarded.LumoRoadMultiplyReward.Name, "road");
    EXPECT_EQ(Loaded->AdsConfig.Waterfall.RewardedThresholds, (std::vector{0.5f, 1.25f}));
    EXPECT_EQ(Loaded->RankingConfig->RankingReward.Rewards.at(0).SpinInternalName, SpinType::EpicSpin);
    // The sample's single milestone has MedalMilestone 1, yet asking for 1 throws, so the argument
    // is not matched against that number.
    EXPECT_THROW(Loaded->DailyMedalBar->GetDailyMedalItem(1), ArgumentError);

    const NotificationConfig& notes = *Loaded->Notification;
    // The sample gives all three ranking notifications a delay of two hours. RankingBegin drops it
    // and has zero, while RankingRemind keeps it.
    EXPECT_EQ(notes.RankingBegin->TimeToTrigger, TimeSpan());
    EXPECT_EQ(notes.RankingRemind->TimeToTrigger, TimeSpan::FromHours(2));
    // A theme without texts of its own falls back to the general title. The wire spelling Doughnut
    // in the next check supplies the texts for RankingTheme::Donut.
    EXPECT_EQ(notes.RankingEnd->GetTitle(RankingTheme::Unknown), "Star");
    EXPECT_EQ(notes.RankingEnd->GetBody(RankingTheme::Donut), "Sweet");
}

TEST_F(ConfigTest, OneBadSectionFailsTheWhole)
{
    // Each row names a piece of the sample, its replacement and a fragment expected in the error.
    // Renaming Tvr makes the required section disappear. The channel rows show that a notification
    // must match exactly one channel: "other" matches none, and a second entry with the Id "game"
    // makes the match ambiguous. Replacing Data with [] leaves valid JSON, but an array is refused
    // where an object is needed. Trigger and Ocorrencias must not be zero.
    ExpectRefusals(ConfigJson(), MapConfig,
        {
            {"Tvr", "Trv", "Tvr"},
            {"faq.html", "", "\"faqUrl\""},
            {R"("AvailableRewards": 4)", R"("AvailableRewards": -1)", "\"availableRewards\""},
            {R"("unit")", "null", "\"value\""},
            {R"({"Name": "drop", "Enabled": true})", "null", "null"},
            {R"("Channel": "game")", R"("Channel": "other")", "no matching"},
            {R"("Channels": [)", R"("Channels": [{"Id": "game", "Name": "Twin", "Description": "Twin"},)", "more than one"},
            {R"({ \"a\": 1 })", "[]", "JSON object"},
            {R"("Trigger": 2)", R"("Trigger": 0)", "\"trigger\""},
            {R"("Ocorrencias": 3)", R"("Ocorrencias": 0)", "\"ocorrencias\""},
        });
}

TEST_F(ConfigTest, TheDailySpinIsFreeWhenDueAndOtherwiseForAdverts)
{
    struct Counter final : IAdListener {
        void OnWatchRewardedAd(const Ref<PlayerAds>& ads) override { ads->IncrementRewardedAdsWatched(); }
    } listener;
    const auto ads = MakeRef<PlayerAds>();
    const Ref<DailySpin> spin = Loaded->TimedReward.ShopDailySpin;
    // The placement gets the same spin object that the loop updates in place, so its answer
    // follows each case without being rebuilt.
    RewardedDailySpinPlacement placement(listener, Loaded->AdsConfig.Rewarded.DailySpin, spin, ads);
    // The sample states 09:00 at offset -03:00, which is 12:00 UTC.
    const DateTime due = Moment("2026-03-02T12:00:00Z");
    ASSERT_EQ(spin->NextRewardsDate, due);

    // Available is out of a total of 5. A due spin is free if free spins are enabled; before that
    // time adverts are offered while some are left. In the last row the spin is due but not free,
    // and the advert is offered even with 0 available. The counter stays hidden at 5 of 5 and
    // shows at 0.
    const struct {
        bool IsDue, FreeSpinEnabled;
        int Available;
        bool Free, Advert, Counter;
    } cases[] = {
        {true, true, 4, true, false, false},
        {false, true, 5, false, true, false},
        {false, true, 0, false, false, true},
        {true, false, 0, false, true, true},
    };
    for (const auto& expected : cases) {
        // The negated flag becomes 0 or 1, so a case that is not due runs one TimeSpan unit before
        // the due time, right at the boundary.
        Clock::Current().SetDate(due - TimeSpan{!expected.IsDue});
        spin->Update(DailySpin({}, due, expected.FreeSpinEnabled, 5, expected.Available));
        EXPECT_EQ(spin->HasFreeReward(), expected.Free);
        EXPECT_EQ(placement.ShouldShow(), expected.Advert);
        EXPECT_EQ(spin->ShouldShowAdsCounter(), expected.Counter);
    }

    // The two calls swap the flags, and together they raise the count by one: a single flag
    // combination reaches the listener.
    placement.OnMediationShowCallback(true, false);
    placement.OnMediationShowCallback(false, true);
    EXPECT_EQ(ads->RewardedAdsWatched, 1);
}

TEST_F(ConfigTest, TheRankingEventIsOfferedWhileItCanBeJoined)
{
    const RankingConfig& event = *Loaded->RankingConfig;
    const auto standing
        = FromApi<Wire::PlayerRanking>(R"({"Id": "00000000-0000-0000-0000-000000000001", "RankingIdentifier": "spring",
        "Position": 0, "IsJoined": false, "Points": 0, "HasPrize": false, "States": 3, "Theme": "Doughnut", "EventName": "Spring"})")
              .ToDomain();
    EXPECT_EQ(standing->Theme, RankingTheme::Donut);
    RankingEventData prompts;

    // The event is active from Start, inclusive, up to End, exclusive. It is offered from Start
    // through JoinLimit, inclusive, so one unit later it is still active but no longer offered.
    // JoinLimit comes last on purpose: the check after the loop needs a time at which the event
    // would be offered.
    const std::tuple<DateTime, bool, bool> cases[] = {
        {event.Start - TimeSpan{1}, false, false},
        {event.Start, true, true},
        {event.JoinLimit + TimeSpan{1}, true, false},
        {event.End, false, false},
        {event.JoinLimit, true, true},
    };
    for (const auto& [now, isActive, isOffered] : cases) {
        DateTimeProvider::Set(now);
        EXPECT_EQ(event.RankingActive(), isActive);
        EXPECT_EQ(standing->CanShowRankingEvent(prompts, event), isOffered);
    }
    // The time is still JoinLimit, where the loop just got an offer, so the refusal below comes
    // from the seen mark alone.
    prompts.SetSeen();
    EXPECT_FALSE(standing->CanShowRankingEvent(prompts, event));
}

TEST_F(ConfigTest, AShiftedGameClockStandsStillUntilItIsReset)
{
    const DateTime shifted = Clock::UtcNow() + TimeSpan::FromHours(1);
    DateTimeProvider::Add(TimeSpan::FromHours(1));
    // Engine time moves on here, but the shifted provider keeps the moment computed before the
    // step. After the reset it follows Clock again.
    StepFor(1);
    EXPECT_EQ(DateTimeProvider::UtcNow(), shifted);
    DateTimeProvider::ResetToDefault();
    EXPECT_EQ(DateTimeProvider::UtcNow(), Clock::UtcNow());
}

TEST_F(ConfigTest, BuildersExpandIntoNotifications)
{
    // In POSIX notation WEST3 is a zone three hours behind UTC, matching the -03:00 offsets below.
    // The C library picks up the changed variable through tzset, and fixed times of day depend on
    // it.
    setenv("TZ", "WEST3", 1);
    tzset();
    Clock::Current().SetDate(Moment("2026-03-01T21:00:00-03:00"));

    const auto& timebomb = Loaded->Notification->Timebombs.at(0);
    const auto hourly = timebomb->Build();
    ASSERT_EQ(hourly.size(), 3);
    // Suffixes count from zero but delays from one: with a TimeSpan of one hour and three
    // occurrences, index 2 fires after three hours.
    EXPECT_EQ(hourly[2].Id, timebomb->Id.ToString() + "_2");
    EXPECT_EQ(hourly[2].FireDate, Clock::UtcNow() + TimeSpan::FromHours(3));

    const auto& evening = Loaded->Notification->FixedTime.at(0);
    // At 21:00 the 20:00 slot of 1 March has passed, so occurrence 0 falls on 2 March and
    // occurrence 1 on 3 March.
    EXPECT_EQ(evening->FireDate(1), Moment("2026-03-03T20:00:00-03:00"));
    // FireDate reads the clock when called. Back at 19:00, today's slot is still ahead and becomes
    // occurrence 0.
    Clock::Current().SetDate(Moment("2026-03-01T19:00:00-03:00"));
    EXPECT_EQ(evening->FireDate(0), Moment("2026-03-01T20:00:00-03:00"));
    evening->Enabled = false;
    EXPECT_TRUE(evening->Build().empty());

    const std::string payload = hourly[0].Data.ToPayload();
    // The payload is JSON holding a string of JSON. Record is the parsed Data object, so the
    // spaces in the sample's text are gone. Reading the payload back and writing it again must
    // give identical text.
    EXPECT_EQ(payload, R"({"Response":"{\"Identificador\":\"x\",\"Record\":{\"a\":1}}"})");
    EXPECT_EQ(Tamber::NotificationData::FromPayload(payload).ToPayload(), payload);
    EXPECT_THROW(Tamber::NotificationData::FromPayload("{}"), Error);
    // The exact number is pinned, so a change in how AndroidId is computed shows up here.
    EXPECT_EQ(Tamber::Notification("ab", "Title", "", "game", {}, {}, "x").AndroidId(), 1093630535);
}

} // namespace
} // namespace Kwex::Valdor
