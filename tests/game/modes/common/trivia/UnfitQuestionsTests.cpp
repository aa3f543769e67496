#include "engine/assets/Scenes.h"
#include "game/modes/flagtrail/CtvScene.h"
#include "game/modes/triviadoors/TrvScene.h"
#include "game/modes/truthcannons/TrcScene.h"
#include "game/pawns/bots/IDynamicAnswer.h"
#include "game/session/modes/TriviaComponents.h"
#include "tests/game/match/ScriptedRound.h"

namespace Kwex::Valdor {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;

/// What our own server never sends.
class UnfitQuestions : public ScriptedRound {
protected:
    template <class Trivia>
    Trivia& AddTrivia()
    {
        return Session->Ecs()->Registry().NewEntity().AddComponent<Trivia>();
    }

    void StandAt(Vector3 place)
    {
        Put(AddPlayer<Ecs::LocalPlayerTag>(0), place);
        TickFor(1);
        ASSERT_TRUE(LocalPawn());
        LocalPawn()->Owner().SetPosition(place);
        TickFor(1);
    }

    static std::ptrdiff_t RightAnswers()
    {
        return std::ranges::count_if(
            Scenes::Current().FindAll<IDynamicAnswer>(), [](const auto& answer) { return answer->IsCorrectAnswer(); });
    }
};

TEST_F(UnfitQuestions, TooFewForTheDoorsAreLoggedOnceAndTheRestIsLaidOut)
{
    Open<TrvSceneData>(SessionType::Trv);
    auto& only = AddTrivia<Ecs::TrvTrivia>();
    std::tie(only.Hint, only.Doors, only.Correct) = std::tuple("1 + 1?", std::vector<std::string>{"1", "2", "3", "4"}, 2);
    StandAt({-9, 0, 107.5f}); // in a door of the second island

    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("5 walls of doors, but only 1")));
    EXPECT_EQ(RightAnswers(), 1);
}

TEST_F(UnfitQuestions, AWrongCountOfStatementsIsAnErrorAtEveryTick)
{
    Open<TrcSceneData>(SessionType::Trc);
    AddTrivia<Ecs::TrcTrivia>();
    StandAt({-5, 0, 41});

    const auto errors = TakeErrors();
    EXPECT_GT(errors.size(), 10);
    EXPECT_THAT(errors, Each(HasSubstr("Trivia list count '1' mismatch with sets count '6'")));
    EXPECT_EQ(RightAnswers(), 0);
}

TEST_F(UnfitQuestions, AnUnknownCountryLeavesItsForkAndTheLaterOnesWithoutAClue)
{
    Open<CtvSceneData>(SessionType::Ctv);
    for (const char* code : {"pe", "PE", "XX", "PE", "PE", "PE"}) {
        auto& trivia = AddTrivia<Ecs::CtvTrivia>();
        trivia.Flags = {"FR", code};
        trivia.CorrectAnswer = 2;
    }
    StandAt({0, -1.6f, 170});
    std::vector<std::string> errors;
    StepUntil([&] { return !(errors = TakeErrors()).empty(); });

    EXPECT_THAT(errors, ElementsAre(HasSubstr("Flag config not found, ISO Code XX")));
    EXPECT_EQ(RightAnswers(), 2);
}

} // namespace
} // namespace Kwex::Valdor
