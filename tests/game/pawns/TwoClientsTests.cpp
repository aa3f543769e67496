#include "engine/animation/Animator.h"
#include "game/match/abilities/BananaKnockdown.h"
#include "game/pawns/characters/GameCharacter.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/MovementComponents.h"
#include "tests/support/RoundTest.h"
#include "tests/support/ScriptedPlayer.h"

namespace Kwex::Valdor {
namespace {

/// The whole game in a race with a second client, over a bad line.
class TwoClients : public RoundTest {
protected:
    ~TwoClients() override { Peer.reset(); }

    void SetUp() override
    {
        Backend.Control("round-intro 1000");
        Order({.Round = "Cpr", .Seed = 1, .Players = 6, .Places = 3, .People = 2});
        Peer.emplace(Backend, "peer");
        Backend.Control(fmt::format("round {} Cpr people 2 seed 1 players 6 places 3 stepped", Peer->Id()));
        Backend.Control("equip " + Peer->Id() + " Banana");
        PlayUntil([&] { return IsInPlay() && Peer->OwnId; });
        Peer->Output()->SetEcsLocalPlayerInputs(Theirs);
        Mirror = PawnOf(*Peer->OwnId);
        Backend.Control("udp all loss 10 delay 100 jitter 30 seed 3");
    }

    static ObjectRef<PawnController> PawnOf(std::uint32_t serverId)
    {
        const auto* const pawn = World().PawnManager->GetPawns().Find(serverId);
        return pawn ? *pawn : nullptr;
    }

    /// Fails where it takes longer.
    void Within(double seconds, const std::function<bool()>& condition, std::string_view what)
    {
        const TimeSpan end = Clock::Current().RealTime() + TimeSpan::FromSeconds(seconds);
        PlayUntil([&] { return condition() || Clock::Current().RealTime() > end; });
        ASSERT_TRUE(condition()) << what;
    }

    static std::string_view MoveOf(const PawnController& pawn) { return pawn.GameCharacter->Animator->StateName(); }

    std::optional<ScriptedPlayer> Peer;
    const Ref<ScriptedPawn> Theirs = MakeRef<ScriptedPawn>();
    ObjectRef<PawnController> Mirror;
};

TEST_F(TwoClients, TheOthersPawnRunsSmoothlyShowsWhatItDoesAndStaysWhenItFallsSilent)
{
    Theirs->Position = {0, 20, 0}; // clear of the course and its bots
    Theirs->Animation = AnimationType::Grounded;
    PlayFor(1);
    Theirs->Velocity = Forward * 7.f;
    std::vector<float> places;
    PlayUntil([&] {
        Theirs->Position += Theirs->Velocity * Clock::Current().FrameSeconds();
        places.push_back(Mirror->Owner().Position().z);
        return places.size() == 150;
    });
    for (std::size_t frame = 30; frame < places.size(); frame++)
        EXPECT_NEAR(places[frame] - places[frame - 1], 7 / 30.0, 0.25) << frame;
    EXPECT_EQ(MoveOf(*Mirror), "Run");

    Theirs->Animation |= AnimationType::Knockdown;
    Theirs->Effects = EcsVfxType::Knockdown;
    Within(
        1, [&] { return MoveOf(*Mirror) == "Knockdown" && Mirror->VfxController->IsPlaying(VfxType::Knockdown); },
        "move and effect");

    Peer->IsSilent = true;
    PlayFor(2);
    EXPECT_LT(glm::distance(Mirror->Owner().Position(), Theirs->Position), 1);
}

TEST_F(TwoClients, TheOthersPeelTripsUsAndGoesForBoth)
{
    const auto peelsHere = [] { return Scenes::Current().FindAll<BananaKnockdown>().size(); };
    Switch("bots-to");
    PlayFor(1.5); // until the bots have left the start
    const Vector3 place = LocalPawn()->Owner().Position() + Forward * 2.f;
    Peer->Output()->SendCreateAbilityCommand(AbilityName::Banana, place, *Peer->OwnId);
    Within(2, [&] { return peelsHere() == 1 && Peer->With<Ecs::Banana>().size() == 1; }, "both see the peel");

    LocalPawn()->MovementController->SetPosition(place, NoRotation);
    const auto seenLying = [&] {
        for (const Ref<Ecs::AnimationFlags>& flags : Peer->Entities()->ListComponents<Ecs::AnimationFlags>())
            if (flags->GetComponent<Ecs::ServerId>().Value == LocalPawn()->PawnPlayer.ServerID)
                return HasFlag(flags->Flags, AnimationType::Knockdown);
        return false;
    };
    Within(1.2, seenLying, "the other sees us fall");
    Within(3, [&] { return peelsHere() == 0 && Peer->With<Ecs::Banana>().empty(); }, "it is gone for both");
}

TEST_F(TwoClients, BotsChangeHandsInMidRunAndRunOn)
{
    const std::set<std::uint32_t> bots = Peer->With<Ecs::Bot>();
    const auto allAre = [&](PossessorMode driver) {
        return std::ranges::all_of(bots, [&](std::uint32_t id) { return PawnOf(id)->PossessorMode == driver; });
    };
    Switch("bots-to");
    Within(2, [&] { return allAre(PossessorMode::BotPlayer); }, "they are ours");
    PlayFor(1.5);

    // The other keeps them where they were last seen.
    Backend.Control("bots-to " + Peer->Id());
    std::map<std::uint32_t, Vector3> handedOverAt;
    Within(
        2,
        [&] {
            for (const auto& [id, unused] : Peer->Bots) {
                if (handedOverAt.emplace(id, PawnOf(id)->Owner().Position()).second) {
                    const auto standing = MakeRef<ScriptedPawn>();
                    standing->Position = handedOverAt[id];
                    Peer->Output()->RemoveBot(id);
                    Peer->Output()->AddBot(id, standing);
                }
            }
            return handedOverAt.size() == bots.size() && allAre(PossessorMode::NetworkPlayer);
        },
        "they are the other's");
    PlayFor(1);
    for (const auto& [id, place] : handedOverAt)
        EXPECT_LT(glm::distance(PawnOf(id)->Owner().Position(), place), 0.5) << id;

    Switch("bots-to");
    Within(
        6,
        [&] {
            return std::ranges::all_of(
                bots, [&](std::uint32_t id) { return PawnOf(id)->Owner().Position().z > handedOverAt[id].z + 5; });
        },
        "they run on");
}

} // namespace
} // namespace Kwex::Valdor
