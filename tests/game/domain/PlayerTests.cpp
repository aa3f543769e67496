/*
 * Checks the player's side of the wire: pushed player state, abilities, level progress, game
 * records, account links and friends. A catalogue of abilities and one full push serve as the
 * shared samples, and mapping the push needs the catalogue because the player's abilities look up
 * modifiers and costs there. Most tests map a sample, then question the result or apply it to an
 * existing object; the progress tests and some record tests build their objects directly, to reach
 * edge cases with few numbers.
 */
#include "game/domain/match/PlayerMatchResult.h"
#include "game/wire/abilities/AbilityConfig.h"
#include "game/wire/friends/Friendship.h"
#include "game/wire/player/PlayerInfoNotification.h"
#include "tests/game/domain/Samples.h"

namespace Kwex::Valdor {
namespace {

using testing::ElementsAre;

// The level cards of the first ability are listed out of order, so lookups must go by LevelNumber
// and not by position. The second ability is named by number: "7" is AbilityName::MaxVelocity. Its
// modifier "Radius" is not a wire name, as the known one is "AOERadius", so it maps to Unknown.
constexpr std::string_view Catalogue = R"({"GlobalCooldown": "00:00:01.5000000", "Abilities": [
    {"Enabled": true, "AbilityCard": "Banana", "Rarity": "Rare", "AbilityType": "Active",
     "Modifiers": [{"ModifierType": "Stun", "Value": 0.1, "LevelNumber": 1}, {"ModifierType": "Stun", "Value": 0.25, "LevelNumber": 2},
                   {"ModifierType": "AOERadius", "Value": -1.5, "LevelNumber": 2}],
     "LevelCards": [{"LevelNumber": 1, "Cost": 50, "CardToNextLevel": 4}, {"LevelNumber": 0, "Cost": 10, "CardToNextLevel": 2}]},
    {"Enabled": true, "AbilityCard": "7", "Rarity": "Epic", "AbilityType": "Passive",
     "Modifiers": [{"ModifierType": "Radius", "Value": 0.5, "LevelNumber": 1}],
     "LevelCards": [{"LevelNumber": 0, "Cost": 20, "CardToNextLevel": 3}]}]})";

// Some values are deliberately odd: a weekly time of 0, a weekly time for a game without an
// overall one, feature names in the wrong case or as a number, null invites and a locked slot.
constexpr std::string_view Push = R"({
    "custom": {"characterSkin": 3, "characterSkinColor": 5},
    "bank": {"coins": 120, "gems": 7, "lastSourceReward": "match"},
    "profile": {"username": "Lia", "avatarUrl": "lia.png", "friendCode": "AB23CD45", "firstRename": true},
    "stats": {"totalMatches": 9, "totalWins": 2, "totalDaysPlayed": 3, "lastDayPlayed": "2026-03-01T00:00:00Z", "goldMedals": 4,
        "gameRecord": {"time": {"TriviaRun": 65000}, "timeWeekly": {"TriviaRun": 0, "CampingRun": 5},
                       "score": {"SplitUp": 100}, "scoreWeekly": {"SplitUp": 80}}},
    "level": {"levelNumber": 5, "currentLevelXp": 30, "xpRequiredToNextLevel": 120, "pendingRewards": [4]},
    "power": {"value": 12},
    "feature": {"unlocked": ["Ranking", "ranking", "2"]},
    "friendship": {"friends": ["00000000-0000-0000-0000-000000000002"], "invites": null},
    "abilities": {
        "abilityList": [{"abilityCard": "Banana", "level": 2, "currentLevelCards": 3, "cardsRequiredToNextLevel": 2, "maxLevel": false}],
        "slots": [{"equippedName": "Banana", "equippedId": 1, "number": 1, "locked": false},
                  {"equippedName": "Unknown", "equippedId": 0, "number": 2, "locked": true}]},
    "progress": {"dailyMedalBar": {"milestone": 2}}})";

Ref<PlayerInfoNotification> MapPush(std::string_view json)
{
    // Two medal items make milestone 2 of the push the last one, so all milestones count as
    // completed.
    const auto bar = MakeRef<DailyMedalBarConfig>(std::vector<DailyMedalItem>(2), DateTime());
    return FromHub<Wire::PlayerInfoNotification>(json).ToDomain(FromApi<Wire::AbilityConfig>(Catalogue).ToDomain(), bar);
}

TEST(PlayerPush, FillsEveryPartAndLaterReplacesOnlyWhatItCarries)
{
    const auto player = MakeRef<PlayerLocal>(MakeRef<AuthData>(), GuidEndingIn(1), DateTime());
    const auto full = MapPush(Push);
    player->Update(*full);

    EXPECT_EQ(player->Custom->SkinColorId, 5);
    EXPECT_EQ(player->Bank->Gems, 7);
    EXPECT_EQ(player->Profile->FriendCode, "AB23CD45");
    EXPECT_EQ(player->Stats->TotalWins, 2);
    // 30 of the 120 points needed gives 0.25.
    EXPECT_EQ(player->Level->GetLevelProgress(5), 0.25f);
    EXPECT_TRUE(player->Level->HasRewardForLevel(4));
    EXPECT_EQ(player->Power->Value, 12);
    // Feature names are case-sensitive, so "ranking" becomes Unknown and keeps its place in the
    // list, while "2" is read as the enumeration's number.
    EXPECT_THAT(player->Feature->Unlocked, ElementsAre(Feature::Ranking, Feature::Unknown, Feature::GameMode));
    EXPECT_THAT(player->Friendship->Friends, ElementsAre(GuidEndingIn(2)));
    EXPECT_EQ(player->Abilities->SlotsUnlockedCount(), 1);
    EXPECT_TRUE(player->DailyMedalProgress->AllMilestonesCompleted());

    // A part that is present replaces the old one whole; nothing is merged inside it. The new bank
    // has no gems field, so Gems is 0 and not the earlier 7, and the new stats have no game
    // records.
    player->Update(*MapPush(R"({"bank": {"coins": 1}, "stats": {"totalMatches": 10}})"));
    EXPECT_EQ(player->Bank->Gems, 0);
    EXPECT_EQ(player->Stats->TotalMatches, 10);
    EXPECT_FALSE(player->Stats->GameRecords);
    // The profile was absent from the second push, so the player still holds the very object from
    // the first.
    EXPECT_EQ(player->Profile, full->Profile);
    // The first push's bank is untouched, which shows that the update swapped the reference and
    // did not write into the shared object.
    EXPECT_EQ(full->Bank->Gems, 7);
}

TEST(PlayerPush, OneBadPartFailsTheWhole)
{
    // Each row breaks one part and the whole push must fail, so a player is not updated from half
    // of it. A blank avatar address counts as missing, and levels and slot numbers start at one.
    // Game records may be absent altogether, as the second push above shows, but when present they
    // must include scoreWeekly.
    ExpectRefusals(Push, MapPush,
        {
            {R"("coins": 120)", R"("coins": -1)", "\"coins\""},
            {"lia.png", " ", "\"avatarUrl\""},
            {R"("levelNumber": 5)", R"("levelNumber": 0)", "Cannot be less or equal zero"},
            {"Banana", "banana", "'banana' is not a valid ability."},
            {R"("number": 2)", R"("number": 0)", "\"number\""},
            {"slots", "other", "\"slots\""},
            {"scoreWeekly", "other", "null"},
            {"dailyMedalBar", "other", "null"},
        });
}

TEST(Abilities, TheCatalogueAnswersForLevels)
{
    const auto config = FromApi<Wire::AbilityConfig>(Catalogue).ToDomain();
    const auto banana = config->GetAbility(AbilityName::Banana);
    EXPECT_THAT(config->GetActiveAbilities(), ElementsAre(banana));
    EXPECT_EQ(config->GetAbility(AbilityName::MaxVelocity)->Modifiers.at(0).Type, ModifierType::Unknown);
    // An ability that is not in the catalogue gives null, not an error.
    EXPECT_FALSE(config->GetAbility(AbilityName::Snowman));
    EXPECT_EQ(banana->MaxLevel, 2);
    // Level 0 costs 10 although its card comes second in the list. Level 2 is the maximum and has
    // no card, so asking its price throws.
    EXPECT_EQ(banana->GetCostToLevelUp(0), 10);
    EXPECT_THROW(banana->GetCostToLevelUp(2), Error);
    // Stun has a value at both levels. Radius has none at level 1, so 1 stands in on that side,
    // and level 2 supplies -1.5.
    EXPECT_THAT(banana->GetModifiersLevelDifference(1, 2),
        ElementsAre(
            ModifierLevelDifference{ModifierType::Stun, 0.1f, 0.25f}, ModifierLevelDifference{ModifierType::Radius, 1, -1.5f}));

    ExpectApiRefusals<Wire::AbilityConfig>(Catalogue,
        {
            {R"("Cost": 20)", R"("Cost": 0)", "Invalid 'cost': 0"},
            {R"(0.1, "LevelNumber": 1)", R"(0.1, "LevelNumber": 0)", "Invalid level: 0"},
            {R"("Epic")", "null", "'rarity' cannot be null or whitespace."},
            {R"([{"LevelNumber": 0, "Cost": 20, "CardToNextLevel": 3}])", "null", "'levelCards' cannot be null or empty."},
        });
}

TEST(Abilities, ThePlayersLevelDecidesModifiersAndCards)
{
    const auto abilities = MapPush(Push)->Abilities;
    // The player has Banana at level 2, where Stun is 0.25: 8 * (1 + 0.25) = 10.
    EXPECT_EQ(abilities->CalculateModifier(AbilityName::Banana, ModifierType::Stun, 8), 10);
    // With -1.5 the same sum is 10 * (1 - 1.5) = -5, and the result is held at 0.
    EXPECT_EQ(abilities->CalculateModifier(AbilityName::Banana, ModifierType::Radius, 10), 0);
    // A modifier the ability lacks leaves the value as it is, and so does an ability the player
    // does not own, as the next line checks.
    EXPECT_EQ(abilities->CalculateModifier(AbilityName::Banana, ModifierType::Speed, 8), 8);
    EXPECT_EQ(abilities->CalculateModifier(AbilityName::MaxVelocity, ModifierType::Unknown, 8), 8);

    const auto owned = abilities->GetAbility(*abilities->Config->GetAbility(AbilityName::Banana));
    // The player holds 3 cards where 2 are needed and is below the maximum level.
    EXPECT_TRUE(owned->CanUpgrade() && !owned->CanPurchase());
    // 3 / 2 = 1.5: the fraction is not capped at 1, so a progress bar has to limit it itself.
    EXPECT_EQ(owned->PercentToLevelUp(), 1.5f);
    // For an ability not owned yet, a level 0 entry without cards is made up; the 3 cards needed
    // come from the catalogue's level 0 card.
    EXPECT_EQ(*abilities->GetAbility(*abilities->Config->GetAbility(AbilityName::MaxVelocity)),
        PlayerAbility(AbilityName::MaxVelocity, 0, 0, 3, false));

    EXPECT_FALSE(abilities->HasAbilityEquippedOnSlot(2));
    // Slot 2 exists but is locked and holds no known ability, so fetching its ability fails as not
    // found. Slot 7 does not exist at all, which is a bad argument.
    EXPECT_THROW(abilities->GetAbilitySlot(2), NotFoundError);
    EXPECT_THROW(abilities->IsSlotBlocked(7), ArgumentError);

    // Builds a later state with a chosen number of Banana cards and two cards of Tornado, which
    // the player did not have before.
    const auto receivedWith = [&](int bananas) {
        const std::vector states{MakeRef<PlayerAbility>(AbilityName::Banana, 2, bananas, 9, false),
            MakeRef<PlayerAbility>(AbilityName::Tornado, 0, 2, 9, false)};
        return abilities->CalculateReceivedCards(PlayerAbilities(states, {}, abilities->Config));
    };
    // Banana rises from 3 to 5 and Tornado from nothing to 2, so 2 + 2 = 4 cards were received.
    EXPECT_EQ(receivedWith(5), 4);
    // Banana falls from 3 to 1, as when cards are spent. The drop counts as 0 and not as -2,
    // leaving Tornado's 2.
    EXPECT_EQ(receivedWith(1), 2);
}

TEST(Progress, NothingOfNothingIsZero)
{
    // A requirement of zero must not lead to a division. No points out of none is 0, but 5 points
    // out of none count as a full level.
    EXPECT_EQ(PlayerAbility(AbilityName::Banana, 1, 0, 0, false).PercentToLevelUp(), 0);
    EXPECT_EQ(PlayerProgress(3, 0, 0).GetLevelProgress(3), 0);
    EXPECT_EQ(PlayerProgress(3, 5, 0).GetLevelProgress(3), 1);
}

TEST(Progress, PointsAreCountedAcrossALevel)
{
    const PlayerProgress before(5, 30, 120);
    // Within one level the gain is the difference: 90 - 30 = 60.
    EXPECT_EQ(before.CalculateReceivedLumoPoints(PlayerProgress(5, 90, 120)), 60);
    // On a level-up the rest of the old level is added to the points in the new one: (120 - 30) +
    // 10 = 100. The new level's requirement of 200 plays no part.
    EXPECT_EQ(before.CalculateReceivedLumoPoints(PlayerProgress(6, 10, 200)), 100);
}

TEST(GameRecords, AMissingWeeklyRecordIsSeenOnlyInAProfile)
{
    const auto pushed = MapPush(Push)->Stats->GameRecords;
    // CampingRun has only a weekly time in the push, and that alone does not create a record.
    ASSERT_EQ(pushed->TimeRecords.size(), 1);
    EXPECT_EQ(pushed->TimeRecords[0].SessionType, SessionType::Trv);
    EXPECT_EQ(pushed->TimeRecords[0].BestTime.Time, TimeSpan::FromSeconds(65));
    // A weekly time of 0 in a push means that there is none.
    EXPECT_EQ(pushed->TimeRecords[0].BestWeeklyTime.Time, RecordTime::None);
    EXPECT_EQ(pushed->ScoreRecords.at(0).BestWeeklyScore.Score, 80);
    // One time record and one score record have two values each. The absent weekly time still
    // counts as unseen here, giving 4.
    EXPECT_EQ(pushed->AllUnseen(), 4);

    const auto fetched = FromApi<Wire::GameRecord>(R"({"Score": [{"Score": 100, "MiniGameName": "SplitUp"}], "ScoreWeekly": [],
        "Time": [{"Time": "00:01:05", "MiniGameName": "TriviaRun"}], "TimeWeekly": [{"Time": "00:01:10", "MiniGameName": "TriviaRun"}]})")
                             .ToDomain();
    EXPECT_EQ(fetched->ScoreRecords.at(0).BestWeeklyScore.Score, RecordScore::None);
    EXPECT_EQ(fetched->TimeRecords.at(0).BestWeeklyTime.Time, TimeSpan::FromSeconds(70));
    // In a fetched profile the missing weekly score counts as seen, so of the four values 3 remain
    // unseen. Times arrive here as text, not as milliseconds.
    EXPECT_EQ(fetched->AllUnseen(), 3);
}

TEST(GameRecords, SeenMarksFollowTheStoredValuesUpToTheFirstUnknownGame)
{
    using enum SessionType;
    GameRecords stored;
    // The stored values carry no seen flag of their own; a match in value is what marks a fresh
    // one as seen.
    stored.ScoreRecords = {{Sup, {10}, {5}}, {Jkp, {30}, {30}}};
    GameRecords fresh;
    fresh.TimeRecords = {{Trv}};
    fresh.ScoreRecords = {{Sup, {10}, {7}}, {Ctf2, {20}, {20}}, {Jkp, {30}, {30}}};

    fresh.UpdateSeen(stored);
    EXPECT_TRUE(fresh.ScoreRecords[0].BestScore.HasSeen);
    // There are 8 values and only the overall score of Sup gets marked. Its weekly score changed
    // from 5 to 7, and Trv is not stored. Ctf2 is not stored either and ends the comparison, so
    // Jkp stays unseen although its values are equal. The order of the list therefore matters: 2 +
    // 1 + 2 + 2 = 7.
    EXPECT_EQ(fresh.AllUnseen(), 7);
    fresh.SetAllSeen();
    EXPECT_EQ(fresh.AllUnseen(), 0);
}

TEST(GameRecords, ARoundReplacesWhatItsRecordTypeSays)
{
    using enum RecordType;
    // Best, Weekly and Unseen describe Sup, which already has a record; Games tells whether Jkp,
    // which has none, gains an entry. An all-time record replaces the weekly value as well.
    // NoRecord changes no value but still adds the new game, while Unknown adds nothing.
    const struct {
        RecordType Type;
        int Best, Weekly, Unseen;
        std::size_t Games;
    } cases[] = {{Weekly, 10, 50, 1, 2}, {AllTime, 50, 50, 2, 2}, {NoRecord, 10, 5, 0, 2}, {Unknown, 10, 5, 0, 1}};
    for (const auto& expected : cases) {
        const auto round = [&](SessionType session) {
            const auto result = MakeRef<EndRoundResult>();
            result->SessionType = session;
            result->RecordScore = {expected.Type, 50};
            return result;
        };
        GameRecords records;
        // Both values start as seen, so the unseen count equals the number of values the round
        // replaced.
        records.ScoreRecords = {{SessionType::Sup, {10, true}, {5, true}}};
        // The null in the middle must be skipped without stopping the walk, since Jkp after it is
        // still expected to be added.
        records.UpdateRecords({round(SessionType::Sup), nullptr, round(SessionType::Jkp)});
        EXPECT_EQ(records.ScoreRecords[0].BestScore.Score, expected.Best);
        EXPECT_EQ(records.ScoreRecords[0].BestWeeklyScore.Score, expected.Weekly);
        EXPECT_EQ(records.ScoreRecords[0].CountUnseen(), expected.Unseen);
        EXPECT_EQ(records.ScoreRecords.size(), expected.Games);
    }
}

TEST(Account, ALinkIsAConflictOnlyWithATokenToRecover)
{
    constexpr std::string_view Answer = R"({"FirstConnected": false, "AccountAlreadyLinked": true, "Conflict": {
        "Id": "00000000-0000-0000-0000-000000000005", "Token": "00000000-0000-0000-0000-000000000009", "DateCreated": "2026-01-02T03:04:05Z",
        "Profile": {"FirstRename": false, "Username": "Rui", "AvatarUrl": "rui.png"}, "Custom": null,
        "Level": {"LevelNumber": 4, "XpRequiredToNextLevel": 90, "CurrentLevelXp": 10}}})";
    const auto link = FromApi<Wire::PlayerSocialConnect>(Answer).ToDomain();
    // The player behind the conflict is built from the Conflict object, with its token in
    // AuthData. The null Custom is accepted.
    EXPECT_EQ(link->Conflict, PlayerConflictResult::Conflict);
    EXPECT_EQ(link->RecoverPlayer->AuthData->Token, GuidEndingIn(9));
    EXPECT_TRUE(link->RecoverPlayer->IsSelf(GuidEndingIn(5)));
    EXPECT_EQ(link->RecoverPlayer->Level->CurrentXp, 10);

    // With the token zeroed the result is None, even though AccountAlreadyLinked is still true.
    EXPECT_EQ(FromApi<Wire::PlayerSocialConnect>(With(Answer, "0009", "0000")).ToDomain()->Conflict, PlayerConflictResult::None);
    // An answer without a Conflict object maps without error and leaves no player to recover.
    EXPECT_FALSE(Wire::PlayerSocialConnect().ToDomain()->RecoverPlayer);
}

TEST(Friends, EachCallHasItsOwnStatusWords)
{
    // The same word is read separately for each call: "Full" is the receiver's invite list when
    // inviting, but has no meaning when accepting and throws there. Matching is case-sensitive, so
    // "success" in lower case is refused too.
    EXPECT_EQ(Wire::FriendshipResult{"Full"}.ToInvitePlayerStatus(), InvitePlayerStatus::ReceiverInviteListIsFull);
    EXPECT_EQ(Wire::FriendshipResult{"InviterListFull"}.ToAcceptPlayerStatus(), AcceptPlayerStatus::SenderFriendListIsFull);
    EXPECT_THROW(Wire::FriendshipResult{"Full"}.ToAcceptPlayerStatus(), InvalidOperationError);
    EXPECT_THROW(Wire::FriendshipResult{"success"}.ToGetPlayerStatus(), InvalidOperationError);

    const auto list = FromApi<Wire::Friendship>(R"({"Invites": [], "Friendships": [
        {"LevelNumber": 3, "Player": "00000000-0000-0000-0000-000000000002", "Username": "Rui", "AvatarUrl": "rui.png"}]})")
                          .ToDomain();
    // The wire list Friendships becomes Friends in the domain.
    EXPECT_EQ(list->Friends.at(0)->Username, "Rui");
    EXPECT_TRUE(list->Invites.empty());
}

} // namespace
} // namespace Kwex::Valdor
