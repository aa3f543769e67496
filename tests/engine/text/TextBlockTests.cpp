/*
 * Checks how text becomes placed glyphs: reading markup, choosing faces, breaking and ordering
 * lines, shrinking, spacing and finding carets. The fixture keeps one TextBlock that each test
 * shapes and arranges anew, then questions about its glyphs, widths and heights. Further tests
 * feed the same path with damaged fonts, fill a glyph atlas to its limit and draw the icon paths.
 */
#include "engine/assets/AssetRef.h"
#include "engine/base/Text.h"
#include "engine/text/Font.h"
#include "engine/text/IconPath.h"
#include "engine/text/IconSet.h"
#include "engine/text/TextBlock.h"
#include "engine/text/Typeface.h"
#include "engine/text/Typesetter.h"
#include "tests/support/EngineTest.h"

#include <set>

namespace Orbis {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Holds one font and one block for the whole test. Set and WidthOf both overwrite that block, so a
// reference taken from it describes only the latest text, and a width needed for a later Set has
// to be measured first.
class TextBlocks : public EngineTest {
protected:
    // Shapes first, since Arrange places what Shape has produced. The default room is wide enough
    // for the short texts here to stay on one line.
    const TextBlock& Set(std::string_view text, const TextStyle& style = {}, Vector2 room = {2000, 500})
    {
        Block.Shape(text, style, *Faces, Typesetter::Current().Shaper);
        Block.Arrange(Rect::At({0, 0}, room));
        return Block;
    }

    float WidthOf(std::string_view text) { return Set(text).PreferredWidth(); }

    /// The characters as they stand from left to right, lines parted by '|'.
    std::string Shown() const
    {
        // A glyph that shares its cluster with the one before it is written as '+', since it has
        // no character of its own. An ellipsis after "one two" thus gives "one two+". A change of
        // the pen's height marks a new line, and glyphs that hang out of the room are skipped.
        std::string shown;
        const TextBlock::PlacedGlyph* before = nullptr;
        for (const TextBlock::PlacedGlyph& glyph : Block.Placed()) {
            if (glyph.HangsOut)
                continue;
            if (before && before->Pen.y != glyph.Pen.y)
                shown += '|';
            if (!before || before->Cluster != glyph.Cluster)
                AppendUtf8(shown, Block.Text().Plain[glyph.Cluster]);
            else
                shown += '+';
            before = &glyph;
        }
        return shown;
    }

    Ref<Font> Faces = AssetRef<Font>("fonts/label.json").Get();
    TextBlock Block;
};

TEST_F(TextBlocks, ReadsKnownTagsAndLeavesAllElse)
{
    // Tags may close in another order than they opened. A closing tag without a partner, a
    // malformed colour and an unknown or unfinished tag stay in the text as written. Changing case
    // may lengthen the text, as ß becomes SS; a byte that is no UTF-8 becomes U+FFFD, and a
    // carriage return before a line feed is dropped.
    const struct {
        const char* Marked;
        const char16_t* Plain;
        TextStyle Style{};
    } cases[] = {
        {"<b>a<color=#FF0000>b</b>c</color>", u"abc"},
        {"1 < 2 <b>and</b> 3 > 2", u"1 < 2 and 3 > 2"},
        {"<<b>x</b></b><color=#12>y<size=3><", u"<x</b><color=#12>y<size=3><"},
        {"<b>name</b>", u"<b>name</b>", {.ReadsMarkup = false}},
        {"<b>Straße</b> é", u"STRASSE É", {.Case = LetterCase::Upper}},
        {"ÉS <b>Tu</b>", u"és tu", {.Case = LetterCase::Lower}},
        {"a\xFF\r\nb", u"a\uFFFD\nb"},
    };
    for (const auto& [marked, plain, style] : cases)
        EXPECT_EQ(FromUtf16(Set(marked, style).Text().Plain), FromUtf16(plain));

    const auto& spans = Set("<b>a<color=#FF0000>b</b>c</color>d").Text().Spans;
    // One span for each change of style: a is bold, b bold and red, c only red, and d has neither.
    ASSERT_EQ(spans.size(), 4u);
    EXPECT_TRUE(spans[1].Bold && spans[1].Tint == Colour::FromHex(0xFF0000));
    EXPECT_TRUE(!spans[2].Bold && spans[2].Tint);
    EXPECT_FALSE(spans[3].Tint);
}

TEST_F(TextBlocks, BreaksAndOrdersLinesAsEachScriptWants)
{
    // Each text gets a room as wide as AsWideAs. The no-break space ties 100 to m, so both move
    // down although "go 100" would fit. A word wider than the room is torn, and within
    // right-to-left text the number 12 keeps its own direction.
    const struct {
        const char* Text;
        const char* AsWideAs;
        const char* Expected;
    } cases[] = {
        {"one two three", "one two", "one two|three"}, {"well-known", "well-kno", "well-|known"},
        {"go 100\u00A0m", "go 100 ", "go|100\u00A0m"}, {"mmmmm", "mm", "mm|mm|m"}, {"a\nb", "wide", "a|b"},
        {"你好吗。好", "你好吗", "你好|吗。好"}, // no line begins with a full stop
        {"ab אבג 12 דה cd", "all of it on a single long line", "ab הד 12 גבא cd"},
        {"אבג דהו זח", "אבג דהו ", "והד גבא|חז"}, // the first words stay on the first line
    };
    for (const auto& [text, asWideAs, expected] : cases) {
        // WidthOf runs before Set, as its argument, and so does not spoil the block that Shown
        // reads. The extra unit keeps rounding from pushing the last letter out.
        Set(text, {}, {WidthOf(asWideAs) + 1, 500});
        EXPECT_EQ(Shown(), expected);
    }
}

TEST_F(TextBlocks, FitsTheRoomThatItAskedFor)
{
    // The odd step gives sizes with fractions. Since shrinking down to 5 is allowed, a room too
    // small by a rounding error would show as a second line or a smaller drawn size.
    for (float size = 11; size < 90; size += 7.3f) {
        const TextStyle style{.Size = size, .SmallestSize = 5, .CharacterSpacing = 0.03f};
        const float width = Set("Größe und prêmios", style).PreferredWidth();
        // PreferredHeight is asked of the block as the line above left it, before this Set shapes
        // it again.
        Set("Größe und prêmios", style, {width, Block.PreferredHeight(width)});
        EXPECT_EQ(Block.LineCount(), 1u);
        EXPECT_EQ(Block.DrawnSize(), size);
    }
}

TEST_F(TextBlocks, ShrinksBeforeItTearsAWordOrCuts)
{
    const float width = WidthOf("Personalizar");
    Set("Personalizar", {.SmallestSize = 12}, {width * 0.75f, 500});
    EXPECT_EQ(Shown(), "Personalizar");
    // Three quarters of the width that the word needs at the default size of 24 leaves 18.
    EXPECT_NEAR(Block.DrawnSize(), 18, 0.2);

    // Four words do not fit even at 23, so shrinking stops there and the ellipsis takes the place
    // of the rest.
    Set("one two three four", {.SmallestSize = 23, .Overflow = TextOverflow::Ellipsis}, {WidthOf("one two…"), 30});
    EXPECT_EQ(Block.DrawnSize(), 23);
    EXPECT_EQ(Shown(), "one two+");
    // Without wrapping or an ellipsis the letters beyond the width hang out and Shown skips them.
    // The height of 1 must not remove the only line.
    Set("one two three", {.Wraps = false, .Overflow = TextOverflow::Clip}, {WidthOf("one tw") + 1, 1});
    EXPECT_EQ(Shown(), "one tw");
}

TEST_F(TextBlocks, AddsEachKindOfSpacingWhereItBelongs)
{
    const float plain = WidthOf("ab cd");
    // Spacing is measured in units of the size 24: five characters, the space included, get 12
    // each, and the one space gets 24 more.
    EXPECT_NEAR(Set("ab cd", {.CharacterSpacing = 0.5f, .WordSpacing = 1}).PreferredWidth(), plain + 5 * 12 + 24, 0.01);
    Set("ab cd\nef", {.LineHeight = 1, .LineSpacing = 0.5f, .ParagraphSpacing = 2});
    // One unit less than its width breaks "ab cd" in two, which makes three lines with "ef". Three
    // heights, two gaps of 0.5 and one paragraph gap of 2 give 6 * 24 = 144.
    EXPECT_NEAR(Block.PreferredHeight(plain - 1), (3 + 2 * 0.5 + 2) * 24, 0.01);
}

TEST_F(TextBlocks, SetsSmallLettersAsSmallerCapitals)
{
    const auto placed = Set("Éé", {.Case = LetterCase::SmallCaps}).Placed();
    ASSERT_EQ(placed.size(), 2u);
    // The small letter uses the very glyph of the capital, and only its advance shows the smaller
    // size.
    EXPECT_EQ(placed[1].Index, placed[0].Index);
    EXPECT_LT(placed[1].Advance, placed[0].Advance);
}

TEST_F(TextBlocks, KeepsAWordInOneFace)
{
    const auto facesOf = [&](std::string_view text) {
        std::set<const Typeface*> faces;
        for (const auto& glyph : Set(text).Placed()) {
            EXPECT_NE(glyph.Index, 0u) << text;
            faces.insert(glyph.Face);
        }
        return faces.size();
    };
    for (const char* word : {"Größe", "Łódź", "和朋友们玩游戏", "친구", "لاعب", "दोस्तों"})
        EXPECT_EQ(facesOf(word), 1u) << word;
    // Only the word that needs it changes face; "in" stays with the first one.
    EXPECT_EQ(facesOf("in Łódź"), 2u);
}

TEST_F(TextBlocks, FindsTheIndexOfEveryCaretInBothDirections)
{
    // "office" has letters that a font may join into one glyph, so carets have to be found inside
    // a glyph too. The index equal to the length, behind the last letter, is tested as well.
    for (const char* text : {"office", "אבגד"}) {
        const std::size_t length = Set(text).Text().Plain.size();
        for (std::size_t index = 0; index <= length; index++)
            EXPECT_EQ(Block.IndexAt(Block.CaretAt(index)), index) << text;
    }
    // The block still holds the Hebrew text from the last round, whose beginning lies on the
    // right.
    EXPECT_GT(Block.CaretAt(0).x, Block.CaretAt(4).x);
}

TEST_F(TextBlocks, NamesABrokenFontOnceAndGoesOnWithTheNext)
{
    const std::string sound = ReadFile(*Engine::Current().Folders.Find("fonts/Fredoka_600SemiBold.ttf"));
    const float width = WidthOf("Play");
    WriteContent("fonts/Cut.ttf", sound.substr(0, 200));
    Faces = MakeRef<Font>(std::vector<std::string>{"fonts/Cut.ttf", "fonts/Gone.ttf", "fonts/Fredoka_600SemiBold.ttf"});
    // An equal width shows that the third font did the work, as it is measured against the font
    // set before.
    EXPECT_EQ(WidthOf("Play"), width);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("fonts/Cut.ttf"), HasSubstr("fonts/Gone.ttf")));

    Faces = MakeRef<Font>(std::vector<std::string>{"fonts/Cut.ttf"});
    EXPECT_NE(Set("P").Placed()[0].Index, 0u) << "the device's face stands in";
}

TEST_F(TextBlocks, SurvivesAFontWithBytesFlipped)
{
    const std::string sound = ReadFile(*Engine::Current().Folders.Find("fonts/Fredoka_700Bold.ttf"));
    for (std::size_t stride = 53; stride < 400; stride += 31) {
        std::string damaged = sound;
        // Bytes at regular distances are changed by the low byte of their own position, so
        // different strides damage different tables of the font.
        for (std::size_t at = stride; at < damaged.size(); at += stride)
            damaged[at] = char(damaged[at] ^ at);
        const std::string key = "fonts/Damaged" + std::to_string(stride) + ".ttf";
        WriteContent(key, damaged);
        Faces = MakeRef<Font>(std::vector{key});
        for (const auto& glyph : Set("The quick brown fox, 0123", {.SmallestSize = 8}, {120, 60}).Placed())
            Typesetter::Current().Atlas.Find(*glyph.Face, glyph.Index);
        EXPECT_FALSE(Block.Placed().empty());
    }
    // A damaged font may pass without an error, but each error that is logged has to name one of
    // these files.
    EXPECT_THAT(TakeErrors(), testing::Each(HasSubstr("fonts/Damaged")));
}

TEST_F(TextBlocks, AFullAtlasKeepsWhatItHasUntilRoomIsMade)
{
    GlyphAtlas atlas(128, 256);
    const auto& glyphs = Set("ABCDEFGHIJ").Placed();
    const Rect first = atlas.Find(*glyphs[0].Face, glyphs[0].Index).Uv;
    // Find draws a glyph that the atlas lacks, so counting also fills it. No Set may come in
    // between, because glyphs refers to the block.
    const auto countDrawn = [&] {
        return std::ranges::count_if(glyphs, [&](const auto& glyph) { return !atlas.Find(*glyph.Face, glyph.Index).IsEmpty; });
    };
    EXPECT_LT(countDrawn(), 10);
    EXPECT_TRUE(atlas.IsFull());
    // Being full must not move or drop a glyph that already has its place.
    EXPECT_EQ(atlas.Find(*glyphs[0].Face, glyphs[0].Index).Uv, first);
    atlas.MakeRoom();
    EXPECT_EQ(countDrawn(), 10);
}

TEST_F(TextBlocks, ReadsEveryIconAndRefusesWhatIsNoPath)
{
    const IconSet& icons = Typesetter::Current().Icons();
    ASSERT_GT(icons.Count(), 1000u);
    DistanceField field;
    for (std::uint32_t index = 0; index < icons.Count(); index++) {
        field.Begin();
        EXPECT_NO_THROW(icons.Draw(index, field)) << index;
    }
    // In turn: a coordinate is missing, no command comes first, a letter is no command, and
    // numbers follow a command that takes none.
    for (const char* path : {"M1", "5 5", "M0 0X1 1", "M0 0z1 1"})
        EXPECT_THROW(DrawIconPath(path, 256, 96, field), FormatError) << path;
}

} // namespace
} // namespace Orbis
