#include "tools/sound/Clashes.h"
#include "tools/sound/Music.h"
#include "tools/sound/Score.h"
#include "tools/sound/Stamp.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <fstream>

namespace SoundMaking {
namespace {

class SoundMakingTest : public testing::Test {
protected:
    SoundMakingTest()
    {
        std::string pattern = std::filesystem::temp_directory_path() / "sound-making-XXXXXX";
        Folder = mkdtemp(pattern.data());
    }
    ~SoundMakingTest() override { std::filesystem::remove_all(Folder); }

    std::filesystem::path Write(const std::string& name, const std::string& text) const
    {
        std::ofstream(Folder / name) << text;
        return Folder / name;
    }

    Piece ReadHarpPiece(const std::string& chords, const std::string& row) const
    {
        return ReadPiece(
            Write("score.txt", "key C\ntempo 120\nform A\npart lead harp 0 0 0\n[A]\nchords " + chords + "\n" + row + "\n"));
    }

    static Orchestra MakeOrchestra() { return {SOUND_FONT, SOUND_TEXTS "/orchestra.txt"}; }

    std::filesystem::path Folder;
};

TEST_F(SoundMakingTest, RowsBecomeNotes)
{
    const struct {
        std::string Chords, Row, Notes;
    } cases[] = {
        {"I", "1 - 5, .", "60@0:2 55@2:1 "},
        {"I | I", "1' - - - | - - 3+b3 -", "72@0:6 64@6:2 63@6:2 "},
        {"I | IV", "r - - n | r - - -", "36@0:3 40@3:1 41@4:4 "},
        {"I IV", "r - - -", "36@0:2 41@2:2 "}, // a held bass follows the chord
        {"vi/3", "r - - -", "36@0:4 "},
    };
    for (const auto& one : cases) {
        const Piece piece = ReadHarpPiece(one.Chords, "lead " + one.Row);
        std::string notes;
        for (const Note& note : piece.Parts.at(0).Notes)
            notes += fmt::format("{}@{:g}:{:g} ", note.Pitch, note.Start, note.Length);
        EXPECT_EQ(notes, one.Notes) << one.Row;
    }
}

TEST_F(SoundMakingTest, SlipsAreRefused)
{
    for (const char* row : {"lead 1 2 3 4 5", "laed 1", "lead 8", "lead q"})
        EXPECT_THROW(ReadHarpPiece("I", row), std::runtime_error) << row;
}

TEST_F(SoundMakingTest, ClashesAreFoundOnStrongBeatsOnly)
{
    const std::string head = "key C\nform A\npart lead harp 0 0 0\npart other flute 0 0 0\n[A]\nchords I\nother 1' - - -\n";
    EXPECT_FALSE(FindClashes(ReadPiece(Write("score.txt", head + "lead 7 . 3 .\n"))).empty());
    EXPECT_TRUE(FindClashes(ReadPiece(Write("score.txt", head + "lead 3 7 5 .\n"))).empty());
}

TEST_F(SoundMakingTest, LimiterWorksAroundTheEnd)
{
    Signal signal{1, std::vector<float>(SampleRate, 0.5f)};
    signal.Samples[0] = 2;
    LimitPeaks(signal, 0.7);
    EXPECT_LE(signal.Peak(), 0.7001);
    EXPECT_LT(signal.Samples.back(), 0.2);
    EXPECT_NEAR(signal.Samples[1], 0.175, 0.025);
}

TEST_F(SoundMakingTest, LastNoteRingsOnAtTheStartOfTheLoop)
{
    Orchestra orchestra = MakeOrchestra();
    const Signal loop = RenderMusic(ReadHarpPiece("I", "lead . . . 1"), orchestra);
    float start = 0;
    for (std::size_t i = SampleRate / 5; i < SampleRate / 2; ++i)
        start = std::max(start, std::abs(loop.Samples[2 * i]));
    float steepest = 0;
    for (std::size_t i = loop.Frames() - 2000; i + 1 < loop.Frames(); ++i)
        steepest = std::max(steepest, std::abs(loop.Samples[2 * i + 2] - loop.Samples[2 * i]));
    EXPECT_GT(start, 0.1 * loop.Peak());
    EXPECT_LE(std::abs(loop.Samples[0] - loop.Samples[loop.Samples.size() - 2]), 1.5 * steepest);
}

TEST_F(SoundMakingTest, NoteIsNotCutShortByTheEndOfAnEarlierOne)
{
    Orchestra orchestra = MakeOrchestra();
    const auto energyOfLast = [&](const std::vector<TimedNote>& notes) {
        const Signal signal = orchestra.Play("vibes", notes, 1.4, 0);
        double sum = 0;
        for (std::size_t i = SampleRate * 3 / 2; i < signal.Samples.size(); ++i)
            sum += signal.Samples[i] * signal.Samples[i];
        return sum;
    };
    EXPECT_GT(energyOfLast({{0.0, 0.7, 72, 90}, {0.5, 0.8, 72, 90}}), 0.8 * energyOfLast({{0.5, 0.8, 72, 90}}));
}

TEST_F(SoundMakingTest, StampHoldsUntilATextChangesOrAMadeFileIsGone)
{
    const auto stampFor = [&](const std::string& text) { return Stamp(Folder / "tune.stamp", {Write("tune.txt", text)}); };
    EXPECT_FALSE(stampFor("1 2 3").IsUpToDate());
    stampFor("1 2 3").Write({Write("tune.ogg", "sound")});
    EXPECT_TRUE(stampFor("1 2 3").IsUpToDate());
    EXPECT_FALSE(stampFor("1 2 4").IsUpToDate());
    std::filesystem::remove(Folder / "tune.ogg");
    EXPECT_FALSE(stampFor("1 2 3").IsUpToDate());
}

} // namespace
} // namespace SoundMaking
