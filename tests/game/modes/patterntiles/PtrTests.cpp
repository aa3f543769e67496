/*
 * Checks the pattern tiles mode from the tiles and hints that a seed yields, through whole
 * unattended races, to scripted scenes whose server time the test sets frame by frame. In the
 * scripted tests JoinAt opens the scene and enters it at a given second, and PlayTo then moves the
 * clock on and ticks up to a later one. JoinAt has to come first, since PlayTo writes to the
 * session that it opens. Expected hints are built directly from seed 0, the seed of the scripted
 * session, so both sides must keep to the same one.
 */
#include "engine/assets/Scenes.h"
#include "engine/base/Lists.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/Body.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/modes/patterntiles/PtrBotManager.h"
#include "game/modes/patterntiles/PtrScene.h"
#include "game/modes/patterntiles/PtrTileRandomizer.h"
#include "game/modes/patterntiles/PtrTurnManager.h"
#include "game/modes/patterntiles/tiles/PtrTileController.h"
#include "game/modes/patterntiles/tiles/PtrTileGridController.h"
#include "game/modes/patterntiles/tiles/PtrTileGroupController.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "tests/game/match/ScriptedRound.h"
#include "tests/game/modes/UnattendedRace.h"

namespace Kwex::Valdor {

namespace {

using testing::ElementsAre;

std::vector<std::string> HintsOfFirstTurn(std::uint8_t seed, std::optional<PtrSection> onboardingFirst = {})
{
    // The hint step takes the seed from the intro step, so the hints of turn 1 can be worked out
    // without a scene.
    const PtrPlayingIntroStep intro({}, {}, seed);
    return Select(PtrShowingNewHintStep(intro, 1, onboardingFirst).SectionsHint, &PtrSection::ToString);
}

// All clients must agree on these, whatever their version.
TEST(PatternSeed, ZeroLaysTheseTilesAndGivesTheseHints)
{
    PtrTileRandomizer deck(0);
    std::vector<std::string> tiles(48);
    std::ranges::generate(tiles, [&] { return deck.Next().ToString(); });
    EXPECT_THAT(std::span(tiles).first(4),
        ElementsAre("Square | Orange | Four", "Square | Yellow | Two", "Square | Orange | Three", "Triangle | Yellow | Four"));
    // A set drops duplicates, so a size of 16 means that no tile repeats within the run. The 48
    // draws make three whole runs, and the iterator lands exactly on the end.
    for (auto run = tiles.begin(); run != tiles.end(); run += 16)
        EXPECT_EQ(std::set(run, run + 16).size(), 16);

    EXPECT_THAT(HintsOfFirstTurn(0), ElementsAre("Unknown | Yellow | One", "Square | Unknown | Four", "Unknown | Orange | Four"));
}

TEST(PatternSeed, TheTutorialHasItsOwnFirstHintAndOneMore)
{
    // The first hint keeps the colour and number of the given tile and leaves its shape open.
    // ElementsAre also fixes the count: two hints here, against three for the same seed without a
    // tutorial tile.
    EXPECT_THAT(HintsOfFirstTurn(0, PtrSection{PtrShape::Triangle, PtrColor::Orange, PtrNumber::Two}),
        ElementsAre("Unknown | Orange | Two", testing::EndsWith("| Unknown | One")));
}

using PatternTilesRace = UnattendedRaceTest;

TEST_F(PatternTilesRace, BotsCrossTheMeadow)
{
    ExpectWinnersToRunPast("Ptr", 261);
}

TEST_F(PatternTilesRace, BotsCrossTheLake)
{
    ExpectWinnersToRunPast("Ptrc", 261);
}

class PatternTilesLine : public RoundTest, public testing::WithParamInterface<const char*> {};

TEST_P(PatternTilesLine, WhoStandsOnItIsThrough)
{
    constexpr float ToNearEdge = 1.5f;
    Begin({.Round = GetParam(), .Seed = 1, .Players = 2, .Places = 1});
    SceneObject& playfield = *Scenes::Current().Find<PtrTileGridController>()->Owner().Parent();
    // The edge lies 1.5 before the middle of the line. The pawn is thus tried 2.5 before the
    // middle, where it must not count, and then 1.3 before it, which is 0.2 past the edge.
    const Vector3 edge = playfield.At("Finish/Line").Position() - Forward * ToNearEdge;
    const auto arrivals = [&] {
        return Sum(Round->Log().Players, [](const auto& one) { return one.second.Outcome == RoundLog::Verdict::Qualified; });
    };
    LocalPawn()->Owner().Find<Body>()->SetPosition(edge - Forward);
    PlayFor(0.5);
    EXPECT_EQ(arrivals(), 0);
    LocalPawn()->Owner().Find<Body>()->SetPosition(edge + Forward * 0.2f);
    PlayFor(0.5);
    EXPECT_EQ(arrivals(), 1);
}

INSTANTIATE_TEST_SUITE_P(Of, PatternTilesLine, testing::Values("Ptr", "Ptrc"));

class PatternTiles : public ScriptedRound {
protected:
    /// With seed 0.
    void JoinAt(double seconds)
    {
        Open<PtrSceneData>(SessionType::Ptr);
        Rules->AddComponent<Ecs::Seed>();
        AddPlayer<Ecs::LocalPlayerTag>(0);
        // The clock is set before the first tick, so the scene never sees an earlier time than
        // that of joining. PlayTo needs the extra 0.1 s because it ticks only while the clock is
        // behind its goal.
        Now = seconds;
        PlayTo(seconds + 0.1);
    }

    void PlayTo(double seconds)
    {
        // The clock moves on after each tick and ends at or just past the goal, where the next
        // call goes on. A goal that has already been reached ticks nothing.
        for (; Now < seconds; Now += HeadlessFrameSeconds) {
            Rules->GetComponent<Ecs::ServerTime>().TimeSinceStart = TimeSpan::FromSeconds(Now);
            Tick();
        }
    }

    static PtrTurnManager& Turns() { return *Scenes::Current().Find<PtrTurnManager>(); }

    static std::vector<ObjectRef<PtrTileController>> TilesOf(std::size_t field)
    {
        return Scenes::Current().Find<PtrTileGridController>()->Groups.at(field)->Owner().FindAllBelow<PtrTileController>();
    }

    static float DrawnScaleOf(const PtrTileController& tile)
    {
        const Ref<Material> look = tile.Owner().FindBelow<MeshRenderer>()->SharedMaterial();
        // The material's scale counts only while its animation keyword is on. Without it the tile
        // is taken as drawn at full size.
        return look->HasKeyword("_ANIMATE") ? look->GetFloat(PtrTileGridController::AnimationScale) : 1;
    }

    static std::string Slot(const std::string& name)
    {
        return Display().Owner().At("SafeArea/Hud/Hint/Place/Panel/" + name).Find<DsLayoutChanger>()->GetCurrentLayoutName();
    }

    static void Place(PawnController& pawn, Vector3 place) { pawn.Owner().Find<Body>()->SetPosition(place); }

    double Now = 0;
};

// One moment of joining, with the step that must still be running 1.5 s later and whether the
// tiles have dropped by then.
struct Joining {
    double At;
    const char* Step;
    bool HasDropped;
};

class PatternTilesJoin : public PatternTiles, public testing::WithParamInterface<Joining> {};

// The third turn has its hint from 29 s, its wait from 32 and its drop from 37.
TEST_P(PatternTilesJoin, WhoJoinsInMidTurnStandsOnAndSeesTheSameFloor)
{
    JoinAt(GetParam().At);
    // The three cases are looked at at 30.7, 34.5 and 39 s, so the first two are still short of
    // the next step at 32 and 37 s.
    PlayTo(GetParam().At + 1.5);

    EXPECT_EQ(Turns().ToString(), std::string("Turn: 3 - ") + GetParam().Step);
    const PtrHints hints = PtrShowingNewHintStep(PtrPlayingIntroStep({}, {}, 0), 3, {}).SectionsHint;
    for (std::size_t field = 0; field < hints.size(); field++)
        for (const auto& tile : TilesOf(field)) {
            // Before the drop every tile must be up. After it only those that the hint of their
            // own field admits may be.
            const bool isThere = !GetParam().HasDropped || hints[field].Admits(tile->Pattern());
            ASSERT_EQ(tile->IsUp(), isThere);
            ASSERT_EQ(DrawnScaleOf(*tile), isThere ? 1 : 0);
        }
}

INSTANTIATE_TEST_SUITE_P(, PatternTilesJoin,
    testing::Values(
        Joining{29.2, "ShowingNewHint", false}, Joining{33, "WaitingToHideTiles", false}, Joining{37.5, "HidingTiles", true}),
    [](const auto& one) { return one.param.Step; });

TEST_F(PatternTiles, ThePanelShowsTheHintAndAPawnAtRestFallsWithItsTile)
{
    JoinAt(6);
    PlayTo(6.8);
    EXPECT_THAT((std::array{Slot("Colour"), Slot("Number"), Slot("Shape")}), testing::Each("Disabled"));
    PlayTo(7.2);
    // The first hint of seed 0 is "Unknown | Yellow | One", so the slot for the shape stays off
    // while the other two light up.
    EXPECT_THAT((std::array{Slot("Colour"), Slot("Number"), Slot("Shape")}), ElementsAre("Color2", "Enabled", "Disabled"));

    // Nothing moves the pawn after this, so it has to fall from rest when its tile goes between
    // 14.9 and 15.3 s.
    Place(*LocalPawn(), TilesOf(0)[1]->Owner().Position());
    PlayTo(14.9);
    EXPECT_NEAR(LocalPawn()->Owner().Position().y, 0, 0.1);
    PlayTo(15.3);
    EXPECT_LT(LocalPawn()->Owner().Position().y, -0.5);
    EXPECT_EQ(Sum(TilesOf(0), &PtrTileController::IsUp), 4);

    PlayTo(20.1);
    EXPECT_EQ(Sum(TilesOf(0), &PtrTileController::IsUp), 32);
    EXPECT_NEAR(LocalPawn()->Owner().Position().z, -3, 1);
}

TEST_F(PatternTiles, ABotWhoseEveryTargetIsRefusedTriesOnceAFrame)
{
    JoinAt(9);
    PtrBotManager& bots = *Scenes::Current().Find<PtrBotManager>();
    bots.TakeControl(*LocalPawn(), 0);
    RunnerBotController& bot = *bots.LiveBots().at(0);
    bot.SetEnabled(false); // so that it doesn't search by itself
    // No target is this far away, so each search fails.
    bot.SetTargetMinDistance(1000);
    int refusals = 0;
    bot.OnSearchFailed.Subscribe(bot, [&](RunnerBotController&, ObjectRef<SceneObject>) { refusals++; });

    bots.SetTarget(bot);
    EXPECT_EQ(refusals, 1);
    for (int frame = 0; frame < 10; frame++)
        Step();
    // One refusal comes from the direct call above and one from each of the ten frames. More would
    // mean that a failed search repeats itself within a frame.
    EXPECT_NEAR(refusals, 11, 1);
    // The handler writes to a local variable, so it must be gone before the test returns.
    bot.OnSearchFailed.Unsubscribe(bot);
}

} // namespace

} // namespace Kwex::Valdor
