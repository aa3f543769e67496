#pragma once
#include "backend/data/Described.h"

namespace Kwex::Backend {

/// The languages that the rounds' content must have. Players of any other get the first.
inline constexpr auto ContentLanguages = std::to_array<std::string_view>({"en", "pt", "de", "es"});
std::string ContentLanguageFor(const std::string& language);

struct Question {
    std::string Topic;
    int Grade = 0;
    std::map<std::string, std::vector<std::string>> Texts; ///< By language: the question, the right answer, three wrong ones.
};
BOOST_DESCRIBE_STRUCT(Question, (), (Topic, Grade, Texts))

struct Statement {
    int Grade = 0;
    bool IsTrue = false;
    Words Text;
};
BOOST_DESCRIBE_STRUCT(Statement, (), (Grade, IsTrue, Text))

struct Clue {
    std::string Country;
    int Grade = 0;
    std::vector<std::string> Wrong;
    Words Text;
};
BOOST_DESCRIBE_STRUCT(Clue, (), (Country, Grade, Wrong, Text))

struct RiddleBook {
    std::string Letters;
    std::map<std::string, std::string> Riddles; ///< By their answers.
};
BOOST_DESCRIBE_STRUCT(RiddleBook, (), (Letters, Riddles))

struct BoardSize {
    int Across = 0;
    int Along = 0;
    int Letters = 0;
};
BOOST_DESCRIBE_STRUCT(BoardSize, (), (Across, Along, Letters))

struct Course {
    std::vector<int> Grades;
    std::vector<BoardSize> Boards;
};
BOOST_DESCRIBE_STRUCT(Course, (), (Grades, Boards))

/// What the puzzle rounds ask.
struct Quiz {
    /// Reads the folder's files, and checks them.
    static Quiz Read(const std::filesystem::path& folder);

    /// Throws DataError, naming file and entry.
    void Check() const;

    std::map<std::string, Course> Courses; ///< By game.
    std::vector<Question> Questions;
    std::vector<Statement> Statements;
    std::vector<Clue> Clues;
    std::map<std::string, RiddleBook> Riddles; ///< By language.
};

} // namespace Kwex::Backend
