/*
 * Checks the small value types and helpers at their edges: text in UTF-8 and UTF-16, dates, spans,
 * Guids, colours, angles, random ranges and checked lookups. Most tests pair an input with its
 * exact written form, so parsing and printing are tested together. Parse returns an empty result
 * for wrong text, while the checked lookups throw.
 */
#include "engine/base/Checked.h"
#include "engine/base/Colour.h"
#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"

#include <gtest/gtest.h>

#include <set>

namespace Orbis {
namespace {

TEST(Text, CountsAndCutsAsUtf16Does)
{
    const std::string text = "aç語🦆";
    EXPECT_EQ(Utf16Length(text), 5U);
    EXPECT_EQ(ToUtf16(text), u"aç語🦆");
    EXPECT_EQ(FromUtf16(u"aç語🦆"), text);
    // The duck takes two UTF-16 units, so the text has 1 + 1 + 1 + 2 = 5. A prefix of 4 would
    // split that pair and therefore stops after 3.
    EXPECT_EQ(Utf16Prefix(text, 4), "aç語");
    EXPECT_EQ(text.substr(PreviousCodePoint(text, text.size())), "🦆");
    EXPECT_EQ(FromUtf16(std::u16string(1, char16_t(0xD83E))), "\uFFFD");
}

TEST(Text, KnowsBrokenUtf8)
{
    // In order: a stray continuation byte, an overlong form, a cut sequence, an encoded surrogate,
    // a code point above U+10FFFF, and a byte that UTF-8 never uses.
    for (const std::string_view broken : {"\x80", "\xC0\xAF", "\xE8\xAA", "\xED\xA0\x80", "\xF4\x90\x80\x80", "\xFF"}) {
        EXPECT_FALSE(IsValidUtf8(broken));
        // Each broken byte gives its own replacement character, so the cut sequence of two bytes
        // gives two.
        EXPECT_EQ(ToUtf16(broken), std::u16string(broken.size(), 0xFFFD));
    }
    EXPECT_TRUE(IsValidUtf8("\uFFFD"));
}

TEST(Text, TrimsAllOfUnicodesWhiteSpace)
{
    EXPECT_EQ(Trim("\u00A0\t à b\u3000\n"), "à b");
    EXPECT_TRUE(IsBlank("\u2003 "));
}

TEST(DateTime, ReadsWhatBackendsWrite)
{
    // Offsets are subtracted to reach UTC: 01:30 at +02:00 is 23:30 of the day before, here a leap
    // day. A time without a zone counts as UTC. Digits beyond the seventh are cut, not rounded,
    // and zeros at the end of a fraction are dropped.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"2024-02-29T23:59:58.1234567Z", "2024-02-29T23:59:58.1234567Z"},
        {"2024-03-01T01:30:00+02:00", "2024-02-29T23:30:00Z"},
        {"2024-03-01T01:30:00.250-0330", "2024-03-01T05:00:00.25Z"},
        {"1969-12-31T23:59:59.123456789", "1969-12-31T23:59:59.1234567Z"},
        {"0001-01-01T00:00:00", "0001-01-01T00:00:00Z"},
        {"2026-12-26", "2026-12-26T00:00:00Z"},
    };
    for (const auto& [text, written] : cases)
        EXPECT_EQ(DateTime::Parse(text).value().ToString(), written);
    EXPECT_EQ(DateTime::Parse("0001-01-01T00:00:00Z"), DateTime::Minimum());
    EXPECT_EQ(DateTime::Parse("9999-12-31T23:59:59.9999999Z"), DateTime::Maximum());
    // Ticks are tenths of a microsecond since the start of year 1. That Saturday is day 6,
    // counting from Sunday as 0.
    EXPECT_EQ(DateTime::Parse("2000-01-01")->Ticks, 630'822'816'000'000'000);
    EXPECT_EQ(DateTime::Parse("2000-01-01")->DayOfWeek(), 6);
    for (const std::string_view wrong :
        {"", "2023-02-29", "0000-01-01", "2024-1-1", "2024-01-01T24:00:00", "2024-01-01T10:00:00Zx"})
        EXPECT_FALSE(DateTime::Parse(wrong)) << wrong;
}

TEST(TimeSpan, ReadsAndWritesItsText)
{
    // The minus covers the whole span, so a day and a second become -86401. A fraction is written
    // with seven digits.
    const std::pair<std::string_view, double> cases[]
        = {{"00:00:00", 0}, {"00:01:30", 90}, {"2.03:00:00.5000000", 183'600.5}, {"-1.00:00:01", -86'401}};
    for (const auto& [text, seconds] : cases) {
        EXPECT_EQ(TimeSpan::Parse(text), TimeSpan::FromSeconds(seconds));
        EXPECT_EQ(TimeSpan::FromSeconds(seconds).ToString(), text);
    }
    for (const std::string_view wrong : {"", "24:00:00", "00:60:00", "99999999.00:00:00", "1:00:00."})
        EXPECT_FALSE(TimeSpan::Parse(wrong)) << wrong;
}

TEST(Guid, ReadsBothFormsAndRefusesOthers)
{
    const auto guid = Guid::Parse("0A1B2C3D-0000-4000-8000-0000000000FF");
    EXPECT_EQ(guid.value().ToString(), "0a1b2c3d-0000-4000-8000-0000000000ff");
    EXPECT_EQ(Guid::Parse(guid->ToDigits()), guid);
    // Has the right length, but a digit where the first dash belongs.
    EXPECT_FALSE(Guid::Parse("0a1b2c3d00000-4000-8000-0000000000ff"));
    EXPECT_FALSE(Guid::Parse("0a1b2c3d-0000-4000-8000-0000000000fg"));
    EXPECT_NE(Guid::New(), Guid::New());
}

TEST(Colour, ReadsDigitsAndOpacity)
{
    EXPECT_EQ(Colour::Parse("#FF8000").value().ToString(), "#FF8000FF");
    EXPECT_EQ(Colour::Parse("#10203040").value().ToString(), "#10203040");
    // Half of 255 is 127.5, which rounds up to 128, or 80 in hexadecimal.
    EXPECT_EQ(Colour::Parse("black 0.5").value().ToString(), "#00000080");
    EXPECT_FALSE(Colour::Parse("#12345"));
}

TEST(Maths, AnglesTurnAsTheAxesSay)
{
    const auto near = [](Vector3 a, Vector3 b) { return glm::distance(a, b) < 1e-3f; };
    EXPECT_TRUE(near(FromAngles({0, 90, 0}) * Forward, Right));
    EXPECT_TRUE(near(FromAngles({90, 0, 0}) * Forward, -Up));
    // Angles come back between 0 and 360, so -45 returns as 315.
    EXPECT_TRUE(near(ToAngles(FromAngles({30, 200, -45})), {30, 200, 315}));
    // Looking straight down, yaw and roll turn about the same axis, so the whole turn is expected
    // in the yaw.
    EXPECT_TRUE(near(ToAngles(FromAngles({90, 40, 0})), {90, 40, 0}));
    // Up is the hard case, since the direction is then parallel to the usual up axis.
    for (const Vector3 direction : {Right, -Forward, Up, glm::normalize(Vector3(1, -2, 3))})
        EXPECT_TRUE(near(LookRotation(direction) * Forward, direction));
}

TEST(Random, KeepsToItsRanges)
{
    std::set<int> seen;
    for (int i = 0; i < 1000; i++) {
        seen.insert(Random::Range(-2, 2));
        EXPECT_LE(glm::length(Random::InUnitSphere()), 1);
    }
    // The upper end is excluded, so 2 must not appear, and an empty range gives its lower end.
    EXPECT_EQ(seen, (std::set{-2, -1, 0, 1}));
    EXPECT_EQ(Random::Range(3, 3), 3);
}

TEST(Checked, AMissIsAnErrorThatCanBeCaught)
{
    const std::vector numbers{1, 2, 2};
    const std::map<int, int> squares{{2, 4}};
    // A signed index below zero and an unsigned one just past the end must both be caught.
    EXPECT_THROW(At(numbers, -1), ArgumentError);
    EXPECT_THROW(At(numbers, 3U), ArgumentError);
    EXPECT_THROW(First(numbers, [](int number) { return number > 2; }), NotFoundError);
    EXPECT_THROW(Single(numbers, [](int number) { return number == 2; }), InvalidOperationError);
    EXPECT_THROW(LookUp(squares, 3), NotFoundError);
}

} // namespace
} // namespace Orbis
