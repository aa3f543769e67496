#include "tools/content/QuizRules.h"

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "game/modes/ctv/CtvTriviaSet.h"
#include "game/modes/trc/TrcTriviaSet.h"
#include "game/modes/trv/doors/TrvTriviaManager.h"
#include "game/widgets/modes/FlagConfig.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

using namespace Kwex::Valdor;

struct QuizCourse {
    std::string_view Game;
    std::string Scene;
    std::size_t (*CountPlaces)(const SceneObject& scene);
};

std::size_t CountWallsOfDoors(const SceneObject& scene)
{
    return scene.FindBelow<TrvTriviaManager>(Inactive::Include)->Trivias.size();
}

template <class Set>
std::size_t CountSets(const SceneObject& scene)
{
    return scene.FindAllBelow<Set>(Inactive::Include).size();
}

Authored ReadQuizFile(std::string_view name)
{
    return Authored::Read(FindProgramHome() / "content/backend/quiz" / name);
}

void CheckQuestionCount(const QuizCourse& course)
{
    const std::size_t dealt = ReadQuizFile("courses.json")[course.Game]["Grades"].Size();
    const std::size_t places = course.CountPlaces(*Assets::Current().Load<SceneObject>(course.Scene));
    if (dealt != places)
        throw InvalidOperationError(fmt::format("it has room for {} questions, but the backend deals {}", places, dealt));
}

void CheckCountriesOf(const Authored& clue)
{
    const Ref<FlagConfigManager> countries = Assets::Current().Load<FlagConfigManager>("modes/Countries.json");
    std::vector<Authored> codes = clue["Wrong"].Items();
    codes.push_back(clue["Country"]);
    for (const Authored& code : codes)
        if (!countries->GetFlagConfig(code.Text()))
            throw InvalidOperationError(fmt::format("modes/Countries.json has no country {}", code.Text()));
}

} // namespace

void AddQuizRules(ContentChecker& checker)
{
    checker.ClosingRules.push_back([](ContentChecker& closing) {
        const QuizCourse courses[] = {
            {"TriviaRun", "scenes/Trv.json", CountWallsOfDoors},
            {"TriviaRun2", "scenes/Trvs.json", CountWallsOfDoors},
            {"TruthCannon", "scenes/Trc.json", CountSets<TrcTriviaSet>},
            {"CampingRunTrivia", "scenes/Ctv.json", CountSets<CtvTriviaSet>},
        };
        for (const QuizCourse& course : courses)
            closing.Attempt(course.Scene, [&] { CheckQuestionCount(course); });
        for (const Authored& clue : ReadQuizFile("clues.json").Items())
            closing.Attempt(clue.Place(), [&] { CheckCountriesOf(clue); });
    });
}

} // namespace Orbis
