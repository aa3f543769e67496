/*
 * Reads an Offer from JSON text and checks both the values that arrive and the mistakes that are
 * reported. The sample types describe themselves to a TypeBuilder, and the names given there, not
 * those in C++, are what the text must use. ReadOffer builds a registry that lists Chest and
 * parses the text under the name offer.json, and MistakesOf turns its DataError into a list. The
 * last test damages a valid text at random to show that bad input ends in mistakes.
 */
#include "engine/base/Colour.h"
#include "engine/base/DataReader.h"
#include "engine/base/DateTime.h"

#include <gmock/gmock.h>

#include <random>

namespace Orbis {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

enum class Currency : std::int8_t { Coins = 1, Gems = -2 };

void Describe(TypeBuilder<Currency>& type)
{
    type.Name("Test.Currency");
    type.Value<Currency::Coins>();
    type.Value<Currency::Gems>();
}

struct IPrize {
    static void Describe(TypeBuilder<IPrize>& type) { type.Name("Test.Prizes.IPrize"); }
    virtual ~IPrize() = default;
    virtual int Worth() const = 0;
};

struct IRarePrize : virtual IPrize {
    static void Describe(TypeBuilder<IRarePrize>& type)
    {
        type.Name("Test.Prizes.IRarePrize");
        type.Base<IPrize>();
    }
};

struct Chest : Shared, virtual IRarePrize {
    static void Describe(TypeBuilder<Chest>& type)
    {
        // The written name differs from the C++ name on purpose of the tests: "Treasure" is
        // accepted as a prize and "Chest" is refused.
        type.Name("Test.Prizes.Treasure");
        type.Base<IRarePrize>();
        type.Required("Cards", &Chest::Cards);
    }
    int Worth() const override { return Cards; }
    int Cards = 0;
};

struct Offer {
    static void Describe(TypeBuilder<Offer>& type)
    {
        type.Name("Test.Offer");
        type.Member("Price", &Offer::Price);
        type.Member("Prizes", &Offer::Prizes);
        type.Member("Ends", &Offer::Ends);
        type.Member("Tint", &Offer::Tint);
        type.Member("Size", &Offer::Size);
        type.Member("Stock", &Offer::Stock);
        type.Shorthand({"Dozens"}, &Offer::ReadDozens);
    }
    // Receives the whole object rather than the one member, and fills Stock from it: 2 dozens
    // become 24.
    void ReadDozens(const Authored& whole) { Stock = static_cast<std::uint8_t>(12 * whole["Dozens"].Integer()); }

    std::map<Currency, int> Price;
    std::vector<Ref<IPrize>> Prizes;
    std::optional<DateTime> Ends;
    Colour Tint;
    Vector2 Size{1, 2};
    std::uint8_t Stock = 1;
};

constexpr std::string_view FullOffer = R"({ // a comment
    "Price": {"Gems": 5, "7": 9}, "Prizes": [{"_t": "Treasure", "Cards": 3}, null],
    "Ends": "2026-01-02T03:04:05Z", "Tint": "#FF000080", "Dozens": 2 })";

Offer ReadOffer(std::string_view text)
{
    TypeRegistry types;
    types.Add<Chest>();
    return DataReader(&types).Read<Offer>(Authored::Parse(text, "offer.json"));
}

// Catches DataError alone, so another kind of exception fails the calling test. The random damage
// below relies on that.
std::vector<std::string> MistakesOf(std::string_view text)
{
    try {
        ReadOffer(text);
    } catch (const DataError& error) {
        return error.Mistakes;
    }
    return {};
}

TEST(DataReader, FillsWhatIsWrittenAndKeepsTheOtherDefaults)
{
    const Offer offer = ReadOffer(FullOffer);
    // A key may be the name of a value or its number, so "7" becomes Currency{7} although no name
    // belongs to it.
    EXPECT_EQ(offer.Price, (std::map<Currency, int>{{Currency::Gems, 5}, {Currency{7}, 9}}));
    ASSERT_EQ(offer.Prizes.size(), 2U);
    EXPECT_EQ(offer.Prizes[0]->Worth(), 3);
    // The null keeps its place in the list and throws when it is used, not when it is read.
    EXPECT_THROW(offer.Prizes[1]->Worth(), NullReferenceError);
    EXPECT_EQ(offer.Ends, DateTime::From({2026, 1, 2, 3, 4, 5}));
    EXPECT_EQ(offer.Tint.ToString(), "#FF000080");
    EXPECT_EQ(offer.Stock, 24);
    EXPECT_EQ(offer.Size, Vector2(1, 2));
    EXPECT_EQ(NameOf(Currency{7}), "7");
}

TEST(DataReader, TellsEveryMistakeWithItsPlace)
{
    // A wrong key is reported at the place of its value: "Gold" starts at column 12, but the
    // message says 20, where the 1 stands. A missing member is reported at the brace that opens
    // its object.
    EXPECT_THAT(MistakesOf("{\"Stock\": 256,\n \"Price\": {\"Gold\": 1},\n \"Prizes\": [{\"_t\": \"Treasure\"}]}"),
        ElementsAre("offer.json:1:11: expected a whole number of 8 bits without sign, found 256",
            "offer.json:2:20: expected one of Coins, Gems, found \"Gold\"",
            "offer.json:3:13: expected the member \"Cards\" of Treasure, found an object"));
}

TEST(DataReader, SaysWhatItExpected)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {R"({"Stok": 1})", "a member of Offer (Dozens, Price, Prizes, Ends, Tint, Size, Stock), found \"Stok\""},
        {R"({"Prizes": [{"_t": "Chest"}]})", "the name of a listed IPrize"}, // the C++ name means nothing
        {R"({"Prizes": [{}]})", "the name of a listed IPrize"},
        {R"({"Size": [1, 2, 3]})", "a list of 2 numbers"},
        {R"({"Ends": "soon"})", "a DateTime such as"},
        {R"({"Tint": 3})", "a colour"},
        {R"({"Stock": 1,})", "1:13: expected a name in quotes"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_THAT(MistakesOf(text), ElementsAre(HasSubstr(std::string(expected)))) << text;
}

TEST(DataReader, AnswersDamagedTextWithMistakesAndNothingWorse)
{
    // The fixed seed repeats the same sequence of numbers in each run.
    std::mt19937 dice(1);
    int refused = 0;
    for (int i = 0; i < 3000; i++) {
        std::string text(FullOffer);
        text[dice() % text.size()] = static_cast<char>(dice());
        // Removes 0 to 3 bytes, and fewer if the end of the text comes first.
        text.erase(dice() % text.size(), dice() % 4);
        refused += !MistakesOf(text).empty();
    }
    // Some damage is harmless, for instance inside the comment, so the test asks for a minimum of
    // refusals instead of 3000.
    EXPECT_GT(refused, 1000);
    // The limit on depth has to stop the parser before such nesting can exhaust the stack.
    EXPECT_THAT(MistakesOf(std::string(100'000, '[')), ElementsAre(HasSubstr("at most 200 levels")));
}

} // namespace
} // namespace Orbis
