#include "tests/game/modes/UnattendedRace.h"

namespace Kwex::Valdor {
namespace {

struct QuizCourse {
    std::string Round;
    float FinishLine;
    int Places = 10;
};

class QuizRace : public UnattendedRaceTest, public testing::WithParamInterface<QuizCourse> {};

TEST_P(QuizRace, EveryPlaceIsTakenByRunningAndNobodyIsStuck)
{
    ExpectWinnersToRunPast(GetParam().Round, GetParam().FinishLine, GetParam().Places);
}

INSTANTIATE_TEST_SUITE_P(On, QuizRace,
    testing::Values(QuizCourse{"Trv", 322}, QuizCourse{"Trvs", 340}, QuizCourse{"Trc", 497, 5}, QuizCourse{"Ctv", 437}),
    [](const auto& test) { return test.param.Round; });

} // namespace
} // namespace Kwex::Valdor
