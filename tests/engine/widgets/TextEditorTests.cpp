/*
 * Checks TextEditor on its own, without a scene: which characters get in, where the caret may
 * stand and what a selection gives way to.
 */
#include "engine/widgets/TextEditor.h"

#include <gmock/gmock.h>

namespace Orbis {

TEST(TextEditor, LetsInWhatItsRulesAllow)
{
    // Gets the text let in so far; nullopt drops the character, and another value is written in
    // its place. Of the three spaces in the last case, the first and the third are dropped.
    const CharacterFilter capitalsWithoutDoubleSpaces = [](std::string_view text, int index, char32_t character) {
        const bool isRefused = character == U' ' && (index == 0 || text.ends_with(' '));
        return isRefused ? std::nullopt : std::optional<char32_t>(character == U'a' ? U'A' : character);
    };
    const struct {
        TextEditor::Rules Rules;
        const char* Typed;
        const char* Expected;
    } cases[] = {
        {{}, "one\nline\t", "oneline"},
        {{.Limit = 3}, "äöüß", "äöü"},
        {{.Limit = 3}, "ab😀c", "abc"}, // two units would be one too many
        {{.Content = ContentType::IntegerNumber}, "-1-2.5x", "-125"},
        {{.Content = ContentType::DecimalNumber}, "1.5.2", "1.52"},
        {{.Content = ContentType::Alphanumeric}, "aZ 9-é", "aZ9"},
        {{.Filter = capitalsWithoutDoubleSpaces}, " a  b", "A b"},
    };
    for (const auto& [rules, typed, expected] : cases) {
        TextEditor editor;
        editor.Insert(typed, rules);
        EXPECT_EQ(editor.Text(), expected) << typed;
    }
}

TEST(TextEditor, NeverSplitsWhatReadsAsOneCharacter)
{
    TextEditor editor;
    editor.SetText("a😀e\u0301b");
    // Positions count UTF-16 units. The emoji takes 1 and 2, so 2 lies in its middle; the e at 3
    // and its accent at 4 are erased together.
    editor.MoveTo(2);
    EXPECT_THAT(editor.Caret(), testing::AnyOf(1u, 3u));
    editor.MoveTo(3);
    editor.Erase(true);
    EXPECT_EQ(editor.Text(), "a😀b");
    editor.Erase(false);
    editor.Erase(false);
    // Nothing is left before the caret, so this one changes nothing.
    editor.Erase(false);
    EXPECT_EQ(editor.Text(), "b");
}

TEST(TextEditor, ReplacesTheSelectionOnlyByWhatGetsIn)
{
    const TextEditor::Rules rules{.Limit = 4, .Content = ContentType::IntegerNumber};
    TextEditor editor;
    editor.Insert("1234", rules);
    editor.Step(false, true);
    editor.Step(false, true);
    editor.Insert("x", rules);
    EXPECT_EQ(editor.SelectedText(), "34");
    // Replacing 34 leaves room for two digits under the limit of 4, so the 7 is dropped.
    editor.Insert("567", rules);
    EXPECT_EQ(editor.Text(), "1256");
}

} // namespace Orbis
