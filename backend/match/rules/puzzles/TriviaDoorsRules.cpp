/*
 * Deals a question for each grade, with topics not yet used, and shuffles its answers over the
 * doors.
 */
#include "backend/match/rules/puzzles/TriviaDoorsRules.h"

#include <set>

namespace Kwex::Backend {

void TriviaDoorsRules::SetOut(const Course& course)
{
    std::set<std::string> topics;
    for (const int grade : course.Grades) {
        const Question& question
            = DealOfGrade("questions", Quiz.Questions, grade, [&](const Question& one) { return !topics.contains(one.Topic); });
        topics.insert(question.Topic);

        const std::vector<std::string>& texts = question.Texts.at(Language);
        // The first text is the question and the second the right answer. Doors are a copy, so
        // that the shuffle leaves the content as it is.
        std::vector doors(texts.begin() + 1, texts.end());
        Round.Dice.Shuffle(doors);
        AddStation(ComponentCode::TrvTrivia, [&texts, doors](FieldWriter& fields) {
            fields.WriteString(texts[0]);
            for (const std::string& door : doors)
                fields.WriteString(door);
            // Doors count from 1: a right answer at index 2 is sent as 3.
            fields.WriteByte(static_cast<std::uint8_t>(std::ranges::find(doors, texts[1]) - doors.begin() + 1));
        });
    }
}

} // namespace Kwex::Backend
