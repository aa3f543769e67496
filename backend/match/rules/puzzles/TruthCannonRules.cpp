/*
 * Deals a statement for each grade and sends its text with its verdict.
 */
#include "backend/match/rules/puzzles/TruthCannonRules.h"

namespace Kwex::Backend {

/// So that nobody gets far by always taking the same cannon.
constexpr int MostOfOneVerdict = 4;

void TruthCannonRules::SetOut(const Course& course)
{
    std::vector<const Statement*> dealt;
    const auto fits = [&](const Statement& one) {
        // Once four true ones are dealt, only false ones fit, and the other way round.
        return !Contains(dealt, &one) && std::ranges::count(dealt, one.IsTrue, &Statement::IsTrue) < MostOfOneVerdict;
    };
    for (const int grade : course.Grades) {
        // The deal is done before its result is appended, so the test sees just the earlier
        // statements.
        const Statement& statement = *dealt.emplace_back(&DealOfGrade("statements", Quiz.Statements, grade, fits));
        AddStation(ComponentCode::TrcTrivia, [this, &statement](FieldWriter& fields) {
            fields.WriteString(statement.Text.In(Language));
            fields.WriteBool(statement.IsTrue);
        });
    }
}

} // namespace Kwex::Backend
