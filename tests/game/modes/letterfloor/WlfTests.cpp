#include "engine/assets/Scenes.h"
#include "engine/base/Finally.h"
#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "engine/physics/Collider.h"
#include "engine/text/WorldLabel.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/modes/letterfloor/WlfBoard.h"
#include "game/modes/letterfloor/WlfLetterBlock.h"
#include "game/modes/letterfloor/WlfScene.h"
#include "game/modes/letterfloor/tutorial/WlfMiniConfig.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "game/widgets/TextController.h"
#include "tests/game/match/ScriptedRound.h"
#include "tests/game/modes/UnattendedRace.h"

namespace Kwex::Valdor {

namespace {

using BlockList = std::vector<ObjectRef<WlfLetterBlock>>;

WlfBoard& LetterBoard(std::size_t order)
{
    return *Scenes::Current().Find<WlfBoardsManager>()->Boards.at(order);
}

std::string LetterOn(const WlfLetterBlock& block)
{
    return block.Owner().FindBelow<WorldLabel>()->Text();
}

using LetterFloorRace = UnattendedRaceTest;

TEST_F(LetterFloorRace, BotsLearnTheWayByDay)
{
    ExpectWinnersToRunPast("Wlf", 260);
}

TEST_F(LetterFloorRace, BotsLearnTheWayByNight)
{
    ExpectWinnersToRunPast("Wlfn", 251.5f);
}

class LetterFloor : public RoundTest {
protected:
    /// From the near row on, always to the right block next door that it hasn't been on.
    static BlockList WayAcross(const WlfBoard& board)
    {
        BlockList left = Where(board.LetterBlocks(), &WlfLetterBlock::IsCorrect), way;
        const auto isNext = [&](const ObjectRef<WlfLetterBlock>& block) {
            return way.empty() ? block->Owner().LocalPosition().z < 3
                               : glm::distance(block->Owner().Position(), way.back()->Owner().Position()) < 6;
        };
        for (auto next = left.begin(); (next = std::ranges::find_if(left, isNext)) != left.end(); left.erase(next))
            way.push_back(*next);
        return way;
    }

    void WalkTo(Vector3 place)
    {
        PlayUntil([&] {
            const Vector3 offset = ZeroY(place - LocalPawn()->Owner().Position());
            LocalPawn()->InputListener()->OnMovePerformed(Normalised(offset));
            return glm::length(offset) < 0.6f || Falls > 0;
        });
    }

    int Falls = 0;
};

// Three across and five along, from the real server: with its axes swapped, this board would end in the air.
TEST_F(LetterFloor, TheAnswerLeadsAcrossAndAnyOtherLetterDown)
{
    Begin({.Round = "Wlfn", .Seed = 3, .Players = 2, .Places = 1});
    RunnerBotController::Disabled = true;
    const Finally botsBack([] { RunnerBotController::Disabled = false; });
    const Subscription falls = World().PawnManager->OnLocalPawnDied.Subscribe([this](DeathType, Vector3) { Falls++; });
    SceneObject& banner = Display().Owner().At("SafeArea/Hud/Riddle/Place/Banner");
    const WlfBoard& board = LetterBoard(0);
    const BlockList way = WayAcross(board);
    EXPECT_EQ(Join(Select(way, [](const auto& block) { return LetterOn(*block); }), ""), board.Word());

    const auto* const wrong = FindFirst(
        board.LetterBlocks(), [](const auto& block) { return !block->IsCorrect() && block->Owner().LocalPosition().z < 3; });
    WalkTo((*wrong)->Owner().Position() - Forward * 6.f);
    WalkTo((*wrong)->Owner().Position());
    EXPECT_TRUE((*wrong)->Owner().At("Obstacle").IsActive()); // for bots
    EXPECT_FALSE((*wrong)->Owner().At("Obstacle/Buoy").IsActive());
    LocalPawn()->InputListener()->OnMoveCanceled();
    PlayFor(4);
    EXPECT_EQ(std::exchange(Falls, 0), 1);
    EXPECT_NEAR(LocalPawn()->Owner().Position().z, -4, 1);
    EXPECT_EQ(banner.Find<DsLayoutChanger>()->GetCurrentLayoutName(), "Unanswered");

    WalkTo(way.front()->Owner().Position() - Forward * 6.f);
    for (const auto& block : way)
        WalkTo(block->Owner().Position());
    WalkTo(way.back()->Owner().Position() + Forward * 5.5f);
    EXPECT_EQ(Falls, 0);
    EXPECT_EQ(banner.Find<DsLayoutChanger>()->GetCurrentLayoutName(), "Answered");
    EXPECT_EQ(banner.At("Solved/Answer").Find<TextController>()->CurrentText(), board.Word());
    EXPECT_THAT(LoggerSink::Take(), testing::Contains(testing::HasSubstr("section_completed")));
}

class ScriptedLetterFloor : public ScriptedRound {
protected:
    /// One lane of the right letters Ñ, Ä and Ç, and one of wrong ones.
    void SendBoard(std::uint8_t order)
    {
        auto& board = Session->Ecs()->Registry().NewEntity().AddComponent<Ecs::WlfBoard>();
        board.Order = order;
        board.Word = "ÑÄÇ";
        board.Tiles = {2, 3, {{u'Ñ', true}, {u'Ä', true}, {u'Ç', true}, {u'X', false}, {u'Y', false}, {u'Z', false}}};
    }

    static void ExpectTimeToThink()
    {
        constexpr float lastSpawn = -20, fiveSeconds = 34;
        std::vector<Bounds> areas;
        for (const ObjectRef<WlfBoard>& board : Scenes::Current().Find<WlfBoardsManager>()->Boards) {
            areas.push_back(board->Owner().At("Way/Area").Find<Collider>()->WorldBounds());
            if (areas.size() == 1)
                continue;
            EXPECT_GT(areas.back().Min.z, areas[areas.size() - 2].Max.z + 1) << "it would be hidden at once";
            EXPECT_GT(board->Owner().Position().z - areas.back().Min.z, fiveSeconds);
        }
        EXPECT_LT(areas.at(0).Min.z, lastSpawn);
    }

    void Stay(Entity& player, Vector3 place, double seconds)
    {
        for (double passed = 0; passed < seconds; passed += 0.1) {
            Put(player, place);
            TickFor(0.1);
        }
    }
};

TEST_F(ScriptedLetterFloor, EachRiddleIsToldFiveSecondsAheadByDay)
{
    Open<WlfSceneData>(SessionType::Wlf);
    ExpectTimeToThink();
}

TEST_F(ScriptedLetterFloor, EachRiddleIsToldFiveSecondsAheadByNight)
{
    Open<WlfSceneData>(SessionType::Wlfn);
    ExpectTimeToThink();
}

TEST_F(ScriptedLetterFloor, ABoardWithoutAPlaceIsLoggedOnceAndTheRestPlays)
{
    Open<WlfSceneData>(SessionType::Wlf);
    AddPlayer<Ecs::LocalPlayerTag>(0);
    SendBoard(4);
    SendBoard(1);
    TickFor(0.5);

    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("no place for board 4")));
    EXPECT_EQ(Join(Select(LetterBoard(1).LetterBlocks(), [](const auto& block) { return LetterOn(*block); }), ""), "ÑÄÇXYZ");
    EXPECT_TRUE(LocalPawn());
}

TEST_F(ScriptedLetterFloor, ThreeRevealsByAnotherClientsPawnMarkTheBoardEvenOfOneBlock)
{
    Open<WlfSceneData>(SessionType::Wlf);
    AddPlayer<Ecs::LocalPlayerTag>(0);
    Entity& remote = AddPlayer(1);
    SendBoard(0);
    const Vector3 start{0, 0, -14};
    Stay(remote, start, 1);
    const BlockList& blocks = LetterBoard(0).LetterBlocks();
    const auto marked = [&] { return Select(blocks, [](const auto& one) { return one->Owner().At("Obstacle").IsActive(); }); };

    for (int reveal = 1; reveal <= 3; reveal++) {
        EXPECT_THAT(marked(), testing::Each(false));
        Stay(remote, blocks[0]->Owner().Position(), 1);
        Stay(remote, start, 4);
        EXPECT_TRUE(blocks[0]->IsRevealed());
        Stay(remote, start, 2);
        EXPECT_FALSE(blocks[0]->IsRevealed());
    }
    EXPECT_THAT(marked(), testing::ElementsAre(false, false, false, true, true, true));
}

TEST(LetterFloorTutorial, TheAnswerLiesOnItsCellsAndNoOtherCellHasOneOfItsLetters)
{
    const WlfMiniSectionConfig config{.GridLength = 2, .GridHeight = 3, .AnswerLetterBoardPosition = {{1, 0}, {1, 1}, {0, 1}}};
    const WlfBoardSection section = config.Build(1, "", "año", "AÑOX");

    EXPECT_EQ(section.Word, "AÑO");
    std::u16string letters;
    for (const WlfBoardTile& tile : section.Tiles.Cells) {
        letters += tile.Letra;
        EXPECT_EQ(tile.Answer, tile.Letra != u'X');
    }
    EXPECT_EQ(FromUtf16(letters), "XOXAÑX");
    EXPECT_THROW(config.Build(1, "", "años", "X"), ArgumentError);
    EXPECT_THROW(config.Build(1, "", "año", "A"), ArgumentError);
}

} // namespace

} // namespace Kwex::Valdor
