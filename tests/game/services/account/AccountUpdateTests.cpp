#include "game/domain/player/GameRecords.h"
#include "game/domain/player/PlayerStats.h"
#include "game/services/account/AccountService.h"
#include "game/services/profile/IProfileService.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {

namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::StartsWith;

struct Listener final : Shared, IPlayerUpdateListener {
    void OnPlayerUpdated(const Ref<IPlayerLocal>&) override
    {
        Calls++;
        if (Reaction)
            Reaction();
    }

    int Calls = 0;
    std::function<void()> Reaction;
};

class AccountUpdates : public BootedGame {
protected:
    /// Past the hub, so that no other push comes in between.
    static void Push(const std::string& parts)
    {
        const auto message = ReadRecord<Wire::PlayerInfoNotification>("{" + parts + "}", RecordRules::Hub());
        Service<IAccountService>().As<IAccountHub>()->OnPlayerInfoNotification(message);
    }

    static std::string Bank(int coins, int gems, const char* source)
    {
        return fmt::format(R"("bank":{{"coins":{},"gems":{},"lastSourceReward":{}}})", coins, gems, source);
    }

    static std::string Level(int number, int xp)
    {
        return fmt::format(
            R"("level":{{"levelNumber":{},"currentLevelXp":{},"xpRequiredToNextLevel":20,"lastSourceReward":"match"}})", number,
            xp);
    }

    static std::string Cards(int count)
    {
        return fmt::format(R"("abilities":{{"abilityList":[{{"abilityCard":"Banana","level":1,"currentLevelCards":{},)"
                           R"("cardsRequiredToNextLevel":5}}],"slots":[],"lastSourceReward":"chest"}})",
            count);
    }

    static std::string Scores(const char* games) { return Scores(games, games); }
    static std::string Scores(const char* games, const char* thisWeek)
    {
        return fmt::format(
            R"("stats":{{"gameRecord":{{"time":{{}},"timeWeekly":{{}},"score":{{{}}},"scoreWeekly":{{{}}}}}}})", games, thisWeek);
    }
};

TEST_F(AccountUpdates, ReportsWhatThePlayerGained)
{
    const auto received = [](const char* type, int amount, const char* origin) {
        return fmt::format("currency_received currency_type={} amount={} item_origin={}", type, amount, origin);
    };
    // Each follows the one before. The player starts with 300 coins, 40 gems and 2 cards, at the beginning of level 1.
    const std::pair<std::string, std::vector<std::string>> pushes[] = {
        {Bank(310, 35, R"("shop")"), {received("Coins", 10, "shop")}},
        {Bank(400, 50, "null"), {}},
        {Cards(3), {}},
        {Cards(7) + "," + Bank(400, 52, R"("shop")"), {received("Gems", 2, "shop"), received("Cards", 4, "chest")}},
        {Level(1, 15), {received("LumoPoints", 15, "match")}},
        {Level(2, 3), {received("LumoPoints", 8, "match"), "player_level_up new_value=2"}},
    };
    for (const auto& [parts, reports] : pushes) {
        Push(parts);
        EXPECT_THAT(TakeReports(), ElementsAreArray(reports)) << parts;
    }
    EXPECT_EQ(Player()->Bank->Gems, 52);
}

TEST_F(AccountUpdates, StatisticsWithoutRecordsAreAppliedAndTheStoredRecordsStay)
{
    Push(Scores(R"("SplitUp":12)"));
    Service<IProfileService>()->SetAllRecordsSeen();
    Push(R"("stats":{"totalMatches":3},)" + Bank(5, 5, "null"));
    EXPECT_EQ(Player()->Stats->TotalMatches, 3);
    EXPECT_EQ(Player()->Bank->Coins, 5);
    Service<IProfileService>()->SetAllRecordsSeen();
    Service<IProfileService>()->SendNewRecordAnalytics({});

    Push(Scores(R"("SplitUp":12)"));
    EXPECT_EQ(Player()->Stats->GameRecords->AllUnseen(), 0);
    Push(Scores(R"("SplitUp":13)"));
    EXPECT_EQ(Player()->Stats->GameRecords->AllUnseen(), 2);
}

TEST_F(AccountUpdates, AFirstRecordInOneGameLeavesThoseOfTheOthersSeen)
{
    Push(Scores(R"("SplitUp":12)"));
    Service<IProfileService>()->SetAllRecordsSeen();
    Push(Scores(R"("JokenPega":5,"SplitUp":12)"));
    EXPECT_EQ(Player()->Stats->GameRecords->AllUnseen(), 2);
}

TEST_F(AccountUpdates, ARecordIsNewUntilThePlayerHasLookedAtItAndAMondayBringsNone)
{
    Push(Scores(R"("SplitUp":12)"));
    Push(Scores(R"("SplitUp":12)"));
    EXPECT_EQ(Player()->Stats->GameRecords->AllUnseen(), 2);
    Push(Scores(R"("SplitUp":12)", ""));
    EXPECT_EQ(Player()->Stats->GameRecords->AllUnseen(), 1) << "the week's record has run out, the other is still new";
    Service<IProfileService>()->SetAllRecordsSeen();
    Push(Scores(R"("SplitUp":12)", R"("SplitUp":9)"));
    EXPECT_EQ(Player()->Stats->GameRecords->AllUnseen(), 1);
}

TEST_F(AccountUpdates, ListenersMayLeaveMeanwhileAndOneThatThrowsEndsTheWalk)
{
    const auto account = Service<IAccountService>();
    const auto first = MakeRef<Listener>();
    const auto second = MakeRef<Listener>();
    account->RegisterListener(first);
    account->RegisterListener(first);
    account->RegisterListener(second);
    EXPECT_THAT((std::vector{first->Calls, second->Calls}), ElementsAre(2, 1));

    first->Reaction = [] { throw InvalidOperationError("broken"); };
    const Task<ServiceResponse> wait = account->WaitFirstAccountUpdate();
    EXPECT_THROW(Push(""), InvalidOperationError);
    EXPECT_THAT((std::vector{first->Calls, second->Calls}), ElementsAre(3, 1));
    EXPECT_FALSE(wait.IsDone());

    account->RegisterListener(first);
    EXPECT_EQ(TakeErrors().size(), 1u);

    first->Reaction = [&] { account->RemoveListener(first); };
    Push("");
    Push("");
    EXPECT_THAT((std::vector{first->Calls, second->Calls}), ElementsAre(5, 3));
    EXPECT_TRUE(Await(wait).Ok);
}

TEST_F(AccountUpdates, TheWaitFailsAfterEightSecondsAndOnlyALaterPushEndsTheNext)
{
    const auto account = Service<IAccountService>();
    Await(Service<ISignalRService>()->Stop());
    const Task<ServiceResponse> unanswered = account->WaitFirstAccountUpdate();
    StepFor(7.9);
    EXPECT_FALSE(unanswered.IsDone());
    StepFor(0.2);
    EXPECT_THAT(unanswered.Result().SupportCode->Code(), StartsWith("1202"));
    EXPECT_FALSE(unanswered.Result().Ok);

    Push("");
    const Task<ServiceResponse> next = account->WaitFirstAccountUpdate();
    Step();
    EXPECT_FALSE(next.IsDone());
    Push("");
    EXPECT_TRUE(Await(next).Ok);
}

} // namespace

} // namespace Kwex::Valdor
