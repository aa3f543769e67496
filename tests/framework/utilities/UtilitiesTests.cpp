/*
 * Pins down small helpers for numbers, cultures, plural forms, text formats, identifiers, lists
 * and folders by worked examples and by the errors they raise on bad input. The tests don't build
 * on each other: those that depend on the thread's locale or on the random generator set it first.
 * Only the check of forbidden methods needs the engine fixture.
 */
#include "engine/base/Files.h"
#include "framework/canvas/KwexCanvasChecker.h"
#include "framework/locale/CultureHandler.h"
#include "framework/locale/PluralVariationResolver.h"
#include "framework/utilities/CompositeFormat.h"
#include "framework/utilities/DictionaryExtensions.h"
#include "framework/utilities/DirectoryInfoUtil.h"
#include "framework/utilities/GuidExtensions.h"
#include "framework/utilities/ListExtensions.h"
#include "framework/utilities/NumberUtil.h"
#include "framework/utilities/ReflectionExtensions.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Tamber {
namespace {

TEST(Utilities, AmountsAreCutNotRounded)
{
    // Below a million the number is written whole with separators; from there on two decimals are
    // kept and the rest dropped, so 1,999,999 gives 1.99M and not 2.00M. INT_MIN is here because
    // its positive counterpart doesn't fit an int.
    for (const auto& [value, text] :
        {std::pair(0, "0"), {999, "999"}, {1005, "1,005"}, {999'999, "999,999"}, {1'999'999, "1.99M"}, {-1'050'000, "-1.05M"},
            {999'999'999, "999.99M"}, {1'000'000'000, "1.00B"}, {INT_MIN, "-2.14B"}})
        EXPECT_EQ(NumberUtil::ToDisplayableValue(value), text);
    EXPECT_EQ(NumberUtil::ToDisplayableValue(1234, "pt-BR"), "1.234");
    EXPECT_EQ(NumberUtil::ToDisplayableValue(-1'234'567, "pt-BR", false), "1,23M");
    // The last two digits decide before the last one: 103 is "rd", yet 113 is "th". Zero and
    // negative numbers take "th".
    for (const auto& [value, suffix] :
        {std::pair(1, "st"), {12, "th"}, {22, "nd"}, {103, "rd"}, {113, "th"}, {0, "th"}, {-1, "th"}})
        EXPECT_EQ(NumberUtil::OrdinalSuffix(value), suffix);
}

TEST(Utilities, CulturesWriteDatesAndNumbersTheirOwnWay)
{
    const DateTime date = *DateTime::Parse("2026-03-25T23:30:00Z");
    EXPECT_EQ(CultureInfo::For("pt", "br").FormatShortDate(date), "25/03/2026");
    EXPECT_EQ(CultureInfo::For("en", "us").FormatShortDate(date), "3/25/2026");
    EXPECT_EQ(CultureInfo("de").FormatNumber(2.5f), "2,5");
    // Needs real collation: by plain bytes "á" would come after "B".
    EXPECT_LT(CultureInfo().Compare("álvaro", "Bia"), 0);
}

TEST(Utilities, AThreadGetsItsOwnCultureBack)
{
    // Starts from a thread without a locale of its own, so that any locale the handler sets shows
    // up as a difference. Passing false must leave the thread as it is.
    uselocale(LC_GLOBAL_LOCALE);
    CultureHandler handler;
    handler.UseInvariantCulture(false);
    EXPECT_EQ(uselocale(nullptr), LC_GLOBAL_LOCALE);
    handler.UseInvariantCulture(true);
    EXPECT_NE(uselocale(nullptr), LC_GLOBAL_LOCALE);
    handler.RestoreOriginalCulture();
    EXPECT_EQ(uselocale(nullptr), LC_GLOBAL_LOCALE);
}

TEST(Utilities, PluralRules)
{
    const auto forms = [](std::string_view language, std::initializer_list<int> counts) {
        std::vector<std::string_view> names;
        for (const int count : counts)
            names.push_back(TableNameOf(PluralVariationResolverFactory::CreateResolver(language)(count)));
        return ListExtensions::Print(names);
    };
    EXPECT_EQ(forms("en", {-1, 0, 1, 2}), "other, other, one, other");
    EXPECT_EQ(forms("pt", {-1, 0, 1, 2}), "other, one, one, other");
    EXPECT_EQ(forms("ja", {1}), "other");
    // Russian looks at the last digit unless the last two are 11 to 14: 21 is "one" and 22 "few",
    // but 11, 14 and 112 are "many".
    EXPECT_EQ(forms("ru", {-1, 0, 1, 4, 5, 11, 14, 21, 22, 112}), "many, many, one, few, many, many, many, one, few, many");
    EXPECT_THROW(forms("pt-BR", {1}), ArgumentError);
}

TEST(Utilities, PlacesInTextsAreFilledAndArgumentsAreNeverReadAsPlaces)
{
    const std::vector<std::string> arguments{"{1}", "é"};
    // Doubled braces stand for single ones, so {{{0}}} is the argument "{1}" between literal
    // braces, and that "{1}" isn't filled in again. Widths count characters, not bytes: 3 puts two
    // blanks before "é", -2 puts one after it.
    EXPECT_EQ(CompositeFormat("{1}{{{0}}} [{1,3}][{1,-2:00}]", arguments), "é{{1}} [  é][é ]");
    for (const char* const text : {"{2}", "{", "a}", "{}", "{x}", "{-1}", "{0,x}", "{0,99999999}"})
        EXPECT_THROW(CompositeFormat(text, arguments), FormatError) << text;
}

TEST(Utilities, NameBasedIdentifiersAgreeWithPython)
{
    const Guid names = *Guid::Parse("6ba7b810-9dad-11d1-80b4-00c04fd430c8");
    // A name-based identifier depends on nothing but the namespace and the name, so a constant can
    // be expected. An empty namespace or a blank name is refused.
    EXPECT_EQ(GuidExtensions::CreateNameBasedGuidV5(names, "valdor.example").ToString(), "99bb9228-b3c2-54e5-9ac7-8b96811c3a52");
    EXPECT_THROW(GuidExtensions::CreateNameBasedGuidV5({}, "a"), ArgumentError);
    EXPECT_THROW(GuidExtensions::CreateNameBasedGuidV5(names, " "), ArgumentError);
}

TEST(Utilities, AShuffleCanGiveEveryOrder)
{
    // The fixed seed makes every run alike. Three elements have 3! = 6 orders, and 200 fair
    // shuffles practically can't miss one.
    Random::Restart(1);
    std::set<std::vector<int>> orders;
    for (int i = 0; i < 200; i++)
        orders.insert(ListExtensions::Shuffle(std::vector{1, 2, 3}));
    EXPECT_EQ(orders.size(), 6u);
    const std::vector<int> none;
    EXPECT_THROW(ListExtensions::RandomElement(none), ArgumentError);
}

TEST(Utilities, AnIndexedWalkReachesTheElementsThemselves)
{
    std::vector<int> list{5, 5, 5};
    // The pair is a copy, but its element refers into the list, so the additions 5+0, 5+1 and 5+2
    // land there.
    for (const auto [element, index] : DictionaryExtensions::WithIndex(list))
        element += index;
    EXPECT_EQ(ListExtensions::Print(list), "5, 6, 7");
}

using Reflection = EngineTest;

TEST_F(Reflection, AMethodIsForbiddenOnlyBelowTheBase)
{
    const KwexCanvasChecker& checker = NewObject({}).Add<KwexCanvasChecker>();
    EXPECT_THAT([&] { ReflectionExtensions::AssertForbiddenMethods<Component>(checker, {"Fix", "AutoFix"}); },
        testing::ThrowsMessage<InvalidOperationError>(
            "A classe 'Kwex.Tamber.Orbis.Util.KwexCanvasChecker' não pode ter um método com o nome 'AutoFix'"));
    // Without Component named as the base, the same AutoFix is let through.
    ReflectionExtensions::AssertForbiddenMethods(checker, {"AutoFix"});
}

TEST(Utilities, CopyingAFolderNeverOverwrites)
{
    const TemporaryFolder folder;
    const std::filesystem::path source = folder.Path() / "from";
    MakePrivateFolder(source / "below");
    WriteFileWhole(source / "below/a", "a");
    // The target lies inside the source, so the copy must not go on into its own output.
    DirectoryInfoUtil::CopyDirectory(source, source / "copy", true);
    EXPECT_EQ(ReadFile(source / "copy/below/a"), "a");
    // The first copy already put "a" there, and an existing file is an error instead of being
    // replaced.
    EXPECT_THROW(DirectoryInfoUtil::CopyDirectory(source / "below", source / "copy/below", false), FileError);
    EXPECT_THROW(DirectoryInfoUtil::CopyDirectory(source / "none", source / "x", false), FileError);
}

} // namespace
} // namespace Kwex::Tamber
