/*
 * Checks the mapping of match modes, party updates, round and match results and medal tables from
 * hub or API JSON, and the answers the mapped objects give. Small builders produce the JSON, and
 * the mode list they yield is also needed to map parties and match results, since both refer to a
 * mode. Names this client does not know are handled differently from place to place: a mode using
 * one is dropped, a party is refused, and a medal table or a played round keeps its entry.
 */
#include "engine/base/Lists.h"
#include "engine/tasks/Clock.h"
#include "game/domain/match/MatchModes.h"
#include "game/domain/match/MatchResult.h"
#include "game/wire/match/MatchModeConfigList.h"
#include "game/wire/match/MiniGameMedalList.h"
#include "game/wire/match/Results.h"
#include "game/wire/party/PartyMessages.h"
#include "game/wire/party/PartyRequests.h"
#include "realtime/hub/HubMessage.h"
#include "tests/game/domain/Samples.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

using testing::ElementsAre;

// Doubled braces are literal braces to fmt; the two single pairs take the mode name and the second
// allowed session type. Passing a session name that is not recognised makes a mode this client
// cannot play.
std::string ModeJson(std::string_view name, std::string_view miniGame = "TriviaRun2")
{
    return fmt::format(R"({{"MatchMode": "{}", "MatchModeTitle": "Title", "Hidden": false, "Default": true, "Tutorial": false,
        "RewardWinner": {{"Coins": 100}}, "MinimumMatchPlayers": 4, "MaximumMatchPlayers": 16, "Permanent": false,
        "Start": "2026-03-01T00:00:00Z", "End": "2026-03-08T00:00:00Z", "InfoHint": null, "UsePushNotification": false, "UseRanking": true,
        "Rounds": [{{"RewardEliminated": {{"Coins": 5}}, "AllowedSessionTypeNames": ["SplitUp", "{}"], "NumberOfPlayersToQualify": 8}}],
        "Image": {{"Url": "mode.png"}}, "CardColor": 9, "FakeCooldown": "00:00:20", "GiveMedal": false}})",
        name, miniGame);
}

// Three modes go in and two come out: "future" is dropped for its unrecognised session type. Other
// tests rely on the resulting positions, with "classic" at index 0 and "event" at index 1.
Ref<MatchModeConfigList> Modes()
{
    const std::string modes = ModeJson("classic") + "," + ModeJson("future", "NotBuiltYet") + "," + ModeJson("event");
    return FromApi<Wire::MatchModeConfigList>(R"({"GameModes": [)" + modes + "]}").ToDomain();
}

/// The first member leads. The local player is number 1.
std::string PartyJson(const std::vector<int>& members, std::string_view mode = "classic")
{
    std::string slots;
    for (const int member : members) {
        // An empty slots string marks the first member, which decides both the missing comma and
        // the host flag. The arguments are evaluated before anything is appended, so both uses see
        // the same state.
        slots += fmt::format(
            R"({}{{"playerId": "{}", "host": {}, "ready": false, "online": true, "custom": {{"skinId": 2, "skinColorId": 1}},
            "power": {{"powerValue": 3}}, "profile": {{"username": "P{}", "avatarUrl": "p.png"}}, "level": {{"levelNumber": 4}}}})",
            slots.empty() ? "" : ",", GuidEndingIn(member).ToString(), slots.empty(), member);
    }
    return fmt::format(R"({{"matchMode": "{}", "code": "ABC234", "state": "InGame", "slots": [{}],
        "connectionInfo": {{"sessionId": 1, "sessionType": "WordLanesFallNight", "serverIp": "127.0.0.1", "serverPort": 9000}}}})",
        mode, slots);
}

// The local player is passed separately because the message does not say whom it is for. The 4 is
// the party's capacity: four slots make it Full, two do not. Modes() resolves the mode named in
// the message.
Ref<PartyUpdate> MapParty(std::string_view json)
{
    return FromHub<Wire::PartyUpdate>(json).ToDomain(PlayerIdentificavel(GuidEndingIn(1)), 4, *Modes());
}

TEST(Party, TheLocalPlayerComesFirstAndOnlyTheLeaderKicks)
{
    // Player 2 leads and player 1 is third. The local slot trades places with the first instead of
    // pushing the others down, so the order is P1, P3, P2, P4 and not P1, P2, P3, P4.
    const auto joined = MapParty(PartyJson({2, 3, 1, 4}));
    EXPECT_THAT(
        Select(joined->Slots, [](const auto& slot) { return slot->Profile->Username; }), ElementsAre("P1", "P3", "P2", "P4"));
    // The local player does not lead this party, so no slot offers a kick.
    EXPECT_THAT(Select(joined->Slots, &PartySlot::CanBeKicked), testing::Each(false));
    EXPECT_TRUE(joined->Full && joined->CanLeave() && joined->CanReady());
    EXPECT_EQ(joined->ConnectionInfo->SessionType, SessionType::Wlfn);

    const auto led = MapParty(PartyJson({1, 2}));
    // As leader the local player can kick the other member, but not themselves.
    EXPECT_THAT(Select(led->Slots, &PartySlot::CanBeKicked), ElementsAre(false, true));
    EXPECT_FALSE(led->Full);
}

TEST(Party, AnUpdateIsClassifiedAgainstTheLast)
{
    using enum PartyUpdateEvent;
    // The earlier party is always in "classic", so "event" means the mode changed too. In the
    // second row this happens together with entering player 2's party, and Joined wins over the
    // mode change. Falling from a party led by another to being alone is Left, whereas a member
    // leaving the local player's own party is PlayerLeft. The last row swaps one member for
    // another: the size is unchanged and no single event fits.
    const struct {
        std::vector<int> Before, After;
        const char* Mode;
        PartyUpdateEvent Event;
    } cases[] = {
        {{}, {1}, "classic", Created},
        {{1}, {2, 1, 3}, "event", Joined},
        {{2, 1, 3}, {1}, "classic", Left},
        {{1, 2}, {1, 2, 3}, "classic", PlayerJoined},
        {{1, 2, 3}, {1, 2}, "classic", PlayerLeft},
        {{1}, {1}, "event", ChangedMatchMode},
        {{1, 2}, {1, 3}, "classic", Unknown},
    };
    for (const auto& step : cases) {
        const auto update = MapParty(PartyJson(step.After, step.Mode));
        // A null previous update stands for having had no party, which is what gives Created. The
        // call stores its verdict in the update, where the next line reads it.
        update->UpdateEvent(step.Before.empty() ? nullptr : MapParty(PartyJson(step.Before)));
        EXPECT_EQ(update->PartyUpdateEvent, step.Event);
    }
}

TEST(Party, AnUpdateThatCannotBePlayedIsRefused)
{
    // State names are case-sensitive. "future" was in the mode list but was dropped when it was
    // mapped, so a party in that mode finds no match. Turning 0001 into 0007 removes the local
    // player from the slots, and a party without them is refused.
    ExpectRefusals(PartyJson({1, 2}), MapParty,
        {
            {"InGame", "ingame", "Estado da party desconhecido: ingame"},
            {"classic", "future", "no matching element"},
            {"0001", "0007", "local player"},
            {R"("ABC234")", "null", "\"code\""},
            {R"("power")", R"("other")", "null"},
            {"WordLanesFallNight", "NotBuiltYet", "\"sessionType\""},
            {"9000", "0", "\"serverPort\""},
        });
}

TEST(Party, ARequestTravelsUnderItsNameWithItsCode)
{
    // The inner braces carry version, region, language and country, the last value is the party
    // code. The message's target is the request's type name.
    const Realtime::HubMessage join = Wire::PartyPlayerJoin{{"1.2", "sa", "pt", "BR"}, "ABC234"};
    EXPECT_EQ(join.Target, "PartyPlayerJoin");
    EXPECT_EQ(
        join.Argument, R"({"code":"ABC234","appVersion":"1.2","region":"sa","lang":"pt","country":"BR","requestCode":50201})");
    // A request without fields of its own still carries its requestCode.
    EXPECT_EQ(Realtime::HubMessage(Wire::PartyPlayerNotReady()).Argument, R"({"requestCode":50204})");
}

using MatchModesTest = EngineTest;

TEST_F(MatchModesTest, AModeIsNewWithinItsWindowUntilItIsSeen)
{
    const auto modes = Modes();
    ASSERT_THAT(Select(modes->Configs, &MatchModeConfig::MatchMode), ElementsAre("classic", "event"));
    const MatchModeConfig& event = *modes->Configs[1];
    EXPECT_THAT(event.Rounds.at(0).AllowedSessionTypeNames, ElementsAre(SessionType::Sup, SessionType::Trvs));
    EXPECT_EQ(event.MaxMatchPlayers, 16);
    // Makes "classic" permanent, to set it apart from "event" on the far side of End.
    modes->Configs[0]->Permanent = true;

    MatchModes seen;
    // Moves the clock and asks again with the same seen record, so the calls below depend on their
    // order.
    const auto newAt = [&](DateTime now) {
        Clock::Current().SetDate(now);
        return Select(seen.GetNewMatchModes(*modes), &MatchModeConfig::MatchMode);
    };
    // Being permanent does not open a mode early: one unit before Start, "classic" is not new
    // either. It does lift the end, as the check after End shows.
    EXPECT_THAT(newAt(event.Start - TimeSpan{1}), ElementsAre());
    EXPECT_THAT(newAt(event.Start), ElementsAre("classic", "event"));
    EXPECT_THAT(newAt(event.End + TimeSpan{1}), ElementsAre("classic"));
    // The clock stands just past End, so this marks "classic" as seen but not "event", which is
    // outside its window. Back at End, which still belongs to the window, "event" is therefore
    // new.
    seen.UpdateMatchModes(*modes);
    EXPECT_THAT(newAt(event.End), ElementsAre("event"));
    modes->Configs[1]->Hidden = true;
    EXPECT_FALSE(seen.HasNewMatchMode(*modes));
}

TEST(RoundResult, PlayersAreCheckedAndTheirSkinsNarrowed)
{
    constexpr std::string_view Round = R"({"sessionId": 2, "isFinal": true, "eliminated": [], "qualified": [
        {"playerId": "00000000-0000-0000-0000-000000000001", "playerName": "", "power": 1, "skinId": 300, "skinColorId": 2}]})";
    const auto map = [](std::string_view json) { return FromHub<Wire::RoundResult>(json).ToDomain(); };
    // The skin id is narrowed to eight bits: 300 - 256 = 44.
    EXPECT_EQ(map(Round)->Qualified.at(0)->PlayerCustom->SkinId, 44);
    // An empty player name is accepted, as the sample shows, but null is not. The third row hits
    // skinColorId, the only value of 2 followed directly by a closing brace.
    ExpectRefusals(Round, map,
        {{R"("",)", "null,", "\"playerName\""}, {"0001", "0000", "\"playerId\""}, {": 2}", ": -1}", "menor que zero"},
            {"[]", "null", "null"}});
}

// Of three planned rounds two were played, with elimination in the second. Its session name is
// unknown, and it has neither medal nor record.
constexpr std::string_view MatchJson = R"({"totalRounds": 3, "winner": false, "reward": {"coins": 40, "stars": 6},
    "levelResult": {"xpEarned": 25}, "playerProgressResult": {"medalReceived": 1, "cloudDrops": []}, "roundResults": [
    {"roundNumber": 1, "roundResult": "Qualified", "sessionType": "TriviaRun", "medalReward": {"medalType": "Gold", "label": "Top 3"},
     "gameRecordResult": {"recordTime": {"recordType": "All", "time": 1500}}},
    {"roundNumber": 2, "roundResult": "Eliminated", "sessionType": "NotBuiltYet"}]})";

Ref<MatchResult> MapMatch(std::string_view json)
{
    return MakeRef<MatchResult>(nullptr, FromHub<Wire::PlayerMatchResult>(json).ToDomain(), Modes()->Configs.at(0));
}

TEST(MatchResult, TellsTheScreenWhatToShow)
{
    const auto result = MapMatch(MatchJson);
    // GetRoundResult counts from zero while roundNumber counts from one, so index 0 is round 1 and
    // index 2 is the round that was not played.
    const auto first = result->GetRoundResult(0);
    EXPECT_EQ(first->MedalReward.value().MedalType, MedalType::Gold);
    EXPECT_EQ(first->RecordTime.value().RecordType, RecordType::AllTime);
    // The wire time is in milliseconds: 1500 becomes 1.5 seconds.
    EXPECT_EQ(first->RecordTime.value().Time, TimeSpan::FromSeconds(1.5));
    EXPECT_FALSE(first->RecordScore);
    EXPECT_FALSE(result->GetRoundResult(2));
    EXPECT_EQ(result->RoundNumberEliminated(), 2);
    // The ranking points are the six stars of the reward.
    EXPECT_EQ(result->GetRankingPoints(), 6);
    EXPECT_EQ(result->GetLayout(), MatchResultLayout::Eliminated);
    EXPECT_TRUE(result->CanShowOffer());
    result->SetWatchedAds();
    EXPECT_FALSE(result->CanShowOffer());
    // The text contains false once, as the winner flag. For a winner the answer is -1 even though
    // round 2 still says Eliminated.
    EXPECT_EQ(MapMatch(With(MatchJson, "false", "true"))->RoundNumberEliminated(), -1);

    ExpectRefusals(MatchJson, MapMatch,
        {{"Qualified", "qualified", "qualified"}, {"Gold", "gold", "gold"}, {"levelResult", "other", "null"}});
}

TEST(MatchResult, DoesWithoutRewardRoundsAndStanding)
{
    // An empty list and a list holding just null must give the same answers. With no round to go
    // by, elimination is reported for round 1. The mode has UseRanking set, yet without a reward
    // no ranking currency is shown.
    for (const std::string rounds : {"[]", "[null]"}) {
        const auto result
            = MapMatch(R"({"levelResult": {}, "playerProgressResult": {"cloudDrops": []}, "roundResults": )" + rounds + "}");
        EXPECT_EQ(result->GetCoins(), 0);
        EXPECT_FALSE(result->CanShowOffer());
        EXPECT_FALSE(result->ShowRankingPointCurrency());
        EXPECT_EQ(result->RoundNumberEliminated(), 1);
    }
}

TEST(Medals, ASlotOfTypeNoneHasNoLabel)
{
    const auto table
        = FromApi<Wire::MiniGameMedalList>(R"({"MiniGameMedals": [{"Round": 1, "SessionType": ["JokenPega", "NotBuiltYet"],
        "InGamePlayers": {"Min": 4, "Max": 16}, "Identifier": "first", "EventUseOnly": true,
        "Gold": {"Identifier": "g", "MedalType": "Gold", "RangePosition": {"Min": 1, "Max": 2}, "Label": "Top 2"},
        "Silver": {"Identifier": "s", "MedalType": "None", "RangePosition": {"Min": 0, "Max": 0}, "Label": "Unused"},
        "Bronze": {"Identifier": "b", "MedalType": "Bronze", "RangePosition": {"Min": 3, "Max": 8}, "Label": "Top 8"}}]})")
              .ToDomain();
    const MiniGameMedal& entry = *table->MiniGameMedals.at(0);
    // The unrecognised session stays in the list as Unknown, so the entry keeps both positions.
    EXPECT_THAT(entry.Sessions, ElementsAre(SessionType::Jkp, SessionType::Unknown));
    EXPECT_EQ(entry.MaxInGamePlayers, 16);
    EXPECT_EQ(entry.GetMedalLabel(MedalType::Bronze), "Top 8");
    // The Silver slot carries the label "Unused", but its MedalType is None, so a lookup for
    // Silver finds nothing and gives an empty string. Asking for None gives false despite that
    // slot, and a number outside the enumeration throws.
    EXPECT_EQ(entry.GetMedalLabel(MedalType::Silver), "");
    EXPECT_FALSE(entry.HasMedal(MedalType::None));
    EXPECT_THROW(entry.HasMedal(MedalType{15}), ArgumentError);
}

} // namespace
} // namespace Kwex::Valdor
