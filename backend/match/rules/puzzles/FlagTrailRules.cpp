/*
 * Deals a clue for each grade of the course and pairs its country with one wrong one, in random
 * order.
 */
#include "backend/match/rules/puzzles/FlagTrailRules.h"

#include <set>

namespace Kwex::Backend {

void FlagTrailRules::SetOut(const Course& course)
{
    std::set<std::string> shown;
    const auto isNew = [&](const std::string& country) { return !shown.contains(country); };
    // A clue needs a wrong country that is still new too, or there would be none to pick below.
    const auto fits = [&](const Clue& one) { return isNew(one.Country) && std::ranges::any_of(one.Wrong, isNew); };
    for (const int grade : course.Grades) {
        const Clue& clue = DealOfGrade("clues", Quiz.Clues, grade, fits);
        std::vector<std::string> wrong;
        std::ranges::copy_if(clue.Wrong, std::back_inserter(wrong), isNew);

        std::array flags{clue.Country, Round.Dice.Pick(wrong)};
        Round.Dice.Shuffle(flags);
        shown.insert(flags.begin(), flags.end());
        // The flags are copied because the array ends with this pass; the clue stays in the quiz
        // content.
        AddStation(ComponentCode::CtvTrivia, [this, &clue, flags](FieldWriter& fields) {
            fields.WriteString(clue.Text.In(Language));
            fields.WriteString(flags[0]);
            fields.WriteString(flags[1]);
            fields.WriteByte(flags[0] == clue.Country ? 1 : 2);
        });
    }
}

} // namespace Kwex::Backend
