#include "framework/phone/ports/Attribution.h"
#include "game/services/friends/IFriendshipService.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

struct FriendDiary final : Shared, IFriendshipListener {
    void OnInviteSent(InvitePlayerStatus status) override { Outcomes.push_back("sent " + NameOf(status)); }
    void OnInviteAccept(AcceptPlayerStatus status) override { Outcomes.push_back("accept " + NameOf(status)); }
    void OnFriendConnected(Guid playerId) override { Came.push_back(playerId); }
    void OnFriendDisconnected(Guid playerId) override { Went.push_back(playerId); }

    std::vector<std::string> Outcomes;
    std::vector<Guid> Came;
    std::vector<Guid> Went;
};

class FriendList : public GameServicesTest {
protected:
    void SetUp() override
    {
        Backend.Control("friend-pace 1");
        LaunchAndBoot();
        AwaitPush([] { return Friendships()->OnlineFriends().size() == 2; });
        Friendships()->RegisterListener(Heard);
        TakeReports();
    }

    static Ref<IFriendshipService> Friendships() { return Service<IFriendshipService>(); }
    Guid IdOf(const std::string& name) const { return Guid::Parse(Backend.Control("player " + name + " Id")).value(); }

    const Ref<FriendDiary> Heard = MakeRef<FriendDiary>();
};

TEST_F(FriendList, FindsInvitesAcceptsAndLists)
{
    const Guid zoe = Await(Friendships()->GetPlayerByCode("sweet666")).Data->PlayerSummary->Id;
    EXPECT_EQ(Await(Friendships()->GetPlayer(zoe)).Data->PlayerSummary->Username, "Zoe");
    EXPECT_EQ(Await(Friendships()->GetPlayerByCode("NOBODY22")).Data->Status, GetPlayerStatus::NotFound);
    EXPECT_EQ(Await(Friendships()->ListFriendship()).Data->Invites.at(0)->Username, "Mia");

    EXPECT_EQ(Await(Friendships()->InvitePlayer(zoe)).Data, InvitePlayerStatus::InvitedNewPlayer);
    Await(Friendships()->InvitePlayer(IdOf("Lia")));
    EXPECT_EQ(Await(Friendships()->AcceptFriend(IdOf("Mia"))).Data, AcceptPlayerStatus::InviteAccepted);
    Await(Friendships()->AcceptFriend(Guid::New()));
    EXPECT_THAT(Heard->Outcomes,
        ElementsAre("sent InvitedNewPlayer", "sent AlreadyFriends", "accept InviteAccepted", "accept PlayerNotFound"));
    EXPECT_THAT(TakeReports(),
        ElementsAre(StartsWith("friend_invite_sent player_id=" + zoe.ToString()), HasSubstr("fail_reason=AlreadyFriends"),
            StartsWith("friend_invite_accept "), StartsWith("friend_invite_accept_fail ")));

    AwaitPush([&] { return Friendships()->OnlineFriends().contains(zoe); });
    EXPECT_EQ(Await(Friendships()->ListFriendship()).Data->Friends.size(), 5u);
}

TEST_F(FriendList, AFailedCallIsStillToldAndReportedButAnUnknownWordIsAnError)
{
    Backend.Control("fault friendship/* http 500");
    EXPECT_TRUE(Await(Friendships()->InvitePlayer(IdOf("Zoe"))).Fail());
    EXPECT_TRUE(Await(Friendships()->AcceptFriend(IdOf("Mia"))).Fail());
    EXPECT_TRUE(Await(Friendships()->DeclineFriend(IdOf("Mia"))).Fail());
    EXPECT_EQ(Await(Friendships()->GetPlayer(IdOf("Zoe"))).Data, nullptr);
    EXPECT_THAT(TakeReports(),
        ElementsAre(
            StartsWith("friend_invite_fail"), StartsWith("friend_invite_accept_fail"), StartsWith("friend_invite_refuse")));

    Backend.Control("clear");
    Backend.Control(R"(fault friendship/invite member Record.Status "Pending")");
    EXPECT_THROW(Await(Friendships()->InvitePlayer(IdOf("Zoe"))), InvalidOperationError);
    EXPECT_THAT(Heard->Outcomes, ElementsAre("sent Unknown", "accept Unknown"));

    EXPECT_TRUE(Await(Friendships()->DeclineFriend(IdOf("Mia"))).Ok);
    EXPECT_THAT(Await(Friendships()->ListFriendship()).Data->Invites, IsEmpty());
}

TEST_F(FriendList, KnowsWhoIsOnlineAndAnswersWhoAsks)
{
    Backend.Control("hub-double on");
    Backend.Control("friend-online Kai on");
    Backend.Control("hub-double off");
    Backend.Control("friend-online Tom off");
    AwaitPush([&] { return !Heard->Went.empty(); });
    EXPECT_THAT(Heard->Came, ElementsAre(IdOf("Kai"), IdOf("Kai")));

    // The server tells nothing but the new list, before or after its answer.
    for (const auto& [order, name] : {std::pair("before", "Lia"), std::pair("after", "Kai")}) {
        Backend.Control(std::string("hub-order ") + order);
        const Guid removed = IdOf(name);
        EXPECT_TRUE(Await(Friendships()->RemoveFriend(removed)).Ok);
        AwaitPush([&] { return !Friendships()->OnlineFriends().contains(removed); });
    }
    EXPECT_THAT(Heard->Went, ElementsAre(IdOf("Tom"), IdOf("Lia"), IdOf("Kai")));

    const std::string asker = IdOf("Tom").ToString();
    Backend.Control(R"(push last PlayerOnlineQuery {"fromPlayerId":")" + asker + "\"}");
    AwaitPush([&] { return Backend.Calls("PlayerOnlineResponse") > 0; });
    EXPECT_THAT(Backend.Control("requests PlayerOnlineResponse"), HasSubstr(R"({"toPlayerId":")" + asker + R"(","requestCode":)"));
}

TEST_F(FriendList, MakesAndTakesLinks)
{
    EXPECT_THAT(Await(Friendships()->GenerateLinkToInviteFriend()).Data,
        HasSubstr("Type=FriendshipInvite&lang=en&PlayerId=" + Player()->Id.ToString()));
    Simulator::Of<IAttribution>().Error = "offline";
    const auto failed = Await(Friendships()->GenerateLinkToInviteFriend());
    EXPECT_TRUE(failed.Fail());
    EXPECT_EQ(failed.Data, "");
    EXPECT_THAT(failed.SupportCode->Code(), StartsWith("2001-400"));
    TakeErrors();

    Friendships()->AcceptInviteFromLink({});
    Friendships()->AcceptInviteFromLink({{"PlayerId", "someone"}});
    Friendships()->AcceptInviteFromLink({{"PlayerId", IdOf("Ben").ToString()}});
    StepUntil([&] { return !Heard->Outcomes.empty(); });
    EXPECT_THAT(Heard->Outcomes, ElementsAre("accept InviteAccepted"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Não existe código de amizade no link."), HasSubstr("PlayerId")));
    EXPECT_EQ(Backend.Calls("friendship/acceptbylink"), 1);
    EXPECT_THAT(TakeReports(), testing::Not(Contains(StartsWith("friend_"))));
}

} // namespace
} // namespace Kwex::Valdor
