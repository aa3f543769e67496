#include "backend/data/Quiz.h"

#include "backend/data/LetterBoard.h"
#include "backend/data/Spelling.h"
#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <set>

namespace Kwex::Backend {

namespace {

// In bytes: all must be read at a run.
constexpr std::size_t LongestQuestion = 90;
constexpr std::size_t LongestAnswer = 22;
constexpr std::size_t LongestRiddle = 70;

/// Holds the entries of one file against the rules, and against each other.
class Proofreader {
public:
    explicit Proofreader(std::string_view file) : File(file) {}

    void Expect(bool holds, std::string_view entry, std::string_view mistake) const
    {
        if (!holds)
            throw Orbis::DataError(fmt::format("quiz/{}: \"{}\" {}.", File, entry, mistake));
    }

    void ExpectAtMost(std::size_t bytes, const std::string& text) const
    {
        if (text.empty() || text.size() > bytes)
            Expect(false, text, fmt::format("must have 1 to {} bytes", bytes));
    }

    void ExpectNew(std::string_view language, const std::string& text)
    {
        Expect(Seen.emplace(language, text).second, text, "stands twice");
    }

    template <class Text>
    void ExpectAllLanguages(const std::map<std::string, Text>& texts, std::string_view entry) const
    {
        for (const std::string_view language : ContentLanguages) {
            if (!texts.contains(std::string(language)))
                Expect(false, entry, fmt::format("lacks the language {}", language));
        }
    }

    void CheckSentence(const Words& text)
    {
        ExpectAllLanguages(text.ByLanguage, text.ByLanguage.empty() ? "" : text.ByLanguage.begin()->second);
        for (const auto& [language, sentence] : text.ByLanguage) {
            ExpectAtMost(LongestQuestion, sentence);
            ExpectNew(language, sentence);
        }
    }

private:
    std::string_view File;
    std::set<std::pair<std::string, std::string>> Seen;
};

void CheckQuestions(const std::vector<Question>& questions)
{
    Proofreader reader("questions.json");
    for (const Question& question : questions) {
        std::string named = question.Topic;
        for (const auto& [language, texts] : question.Texts) {
            named = texts.empty() ? named : texts[0];
            reader.Expect(texts.size() == 5, named, "needs four answers");
            reader.ExpectAtMost(LongestQuestion, texts[0]);
            reader.ExpectNew(language, texts[0]);
            for (const std::string& answer : std::span(texts).subspan(1)) {
                reader.ExpectAtMost(LongestAnswer, answer);
                reader.Expect(std::ranges::count(texts, answer) == 1, named, "has two equal answers");
            }
        }
        reader.ExpectAllLanguages(question.Texts, named);
    }
}

void CheckClues(const std::vector<Clue>& clues)
{
    Proofreader reader("clues.json");
    for (const Clue& clue : clues) {
        reader.CheckSentence(clue.Text);
        std::set countries(clue.Wrong.begin(), clue.Wrong.end());
        countries.insert(clue.Country);
        reader.Expect(clue.Wrong.size() >= 3 && countries.size() == clue.Wrong.size() + 1, clue.Text.In("en"),
            "needs three or more wrong countries, each another");
    }
}

void CheckRiddles(const std::map<std::string, RiddleBook>& books, const std::map<std::string, Course>& courses)
{
    std::set<std::size_t> lengths;
    for (const auto& [game, course] : courses) {
        for (const BoardSize& size : course.Boards) {
            Proofreader("courses.json").Expect(!WaysAcross(size).empty(), game, "has a board that its word can't cross");
            lengths.insert(size.Letters);
        }
    }
    Proofreader reader("riddles.json");
    reader.ExpectAllLanguages(books, "the file");
    for (const auto& [language, book] : books) {
        for (const auto& [answer, riddle] : book.Riddles) {
            reader.Expect(lengths.contains(Orbis::Utf16Length(answer)), answer, "fits no board");
            reader.Expect(!FillersFor(answer, book.Letters).empty(), answer, "leaves no letter to fill a board with");
            reader.Expect(PlainSpelling(riddle).find(PlainSpelling(answer)) == std::string::npos, answer, "stands in its riddle");
            reader.ExpectAtMost(LongestRiddle, riddle);
            reader.ExpectNew(language, riddle);
        }
    }
}

} // namespace

std::string ContentLanguageFor(const std::string& language)
{
    return Contains(ContentLanguages, language) ? language : std::string(ContentLanguages[0]);
}

Quiz Quiz::Read(const std::filesystem::path& folder)
{
    Quiz quiz{
        Reader::FromFile<decltype(Courses)>(folder / "courses.json"),
        Reader::FromFile<decltype(Questions)>(folder / "questions.json"),
        Reader::FromFile<decltype(Statements)>(folder / "statements.json"),
        Reader::FromFile<decltype(Clues)>(folder / "clues.json"),
        Reader::FromFile<decltype(Riddles)>(folder / "riddles.json"),
    };
    quiz.Check();
    return quiz;
}

void Quiz::Check() const
{
    CheckQuestions(Questions);
    Proofreader reader("statements.json");
    for (const Statement& statement : Statements)
        reader.CheckSentence(statement.Text);
    CheckClues(Clues);
    CheckRiddles(Riddles, Courses);
}

} // namespace Kwex::Backend
