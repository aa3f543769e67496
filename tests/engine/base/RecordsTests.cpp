/*
 * Writes records to JSON and reads them back, mostly by comparing with golden texts in which order
 * and number format count. The sample types list their members in Describe, and that order is the
 * order in the text. RecordRules chooses the dialect: Stored uses a type registry and "_t" tags,
 * Hub writes names with a small first letter, and Api appears where reading is strict about
 * members. The remaining tests cover loose matching of names, nulls, and errors that tell the
 * place but not the content.
 */
#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Json.h"
#include "engine/base/JsonText.h"
#include "engine/base/Maths.h"
#include "engine/base/Records.h"
#include "engine/base/TypeRegistry.h"

#include <gmock/gmock.h>

namespace Orbis {
namespace {

using testing::HasSubstr;
using testing::Not;
using testing::StrEq;
using testing::ThrowsMessage;

enum class Tier { Low = 1, High = 3 };

void Describe(TypeBuilder<Tier>& type)
{
    type.Name("Sample.Tier");
    type.Value<Tier::Low>();
    type.Value<Tier::High>();
}

struct IPet {
    static void Describe(TypeBuilder<IPet>& type) { type.Name("Sample.IPet"); }
    virtual ~IPet() = default;
};

struct Animal : Shared, IPet {
    static void Describe(TypeBuilder<Animal>& type)
    {
        type.Name("Sample.Animal");
        type.Base<IPet>();
        type.Member("Name", &Animal::Name);
        type.Member("Friend", &Animal::Friend);
    }
    std::string Name;
    Ref<IPet> Friend;
};

struct Cat : Animal {
    static void Describe(TypeBuilder<Cat>& type)
    {
        type.Name("Sample.Cat");
        type.Base<Animal>();
        type.Member("Lives", &Cat::Lives);
        type.Member("Weight", &Cat::Weight);
    }
    int Lives = 9;
    float Weight = 2.1f;
};

struct Values {
    static void Describe(TypeBuilder<Values>& type)
    {
        type.Name("Sample.Values");
        type.Member("Token", &Values::Token);
        type.Member("When", &Values::When);
        type.Member("Span", &Values::Span);
        type.Member("Place", &Values::Place);
        type.Member("Prices", &Values::Prices);
        type.Member("Level", &Values::Level);
        type.Member("Note", &Values::Note);
        type.Member("Counts", &Values::Counts);
        type.Member("IsOn", &Values::IsOn);
    }
    Guid Token;
    DateTime When;
    TimeSpan Span;
    Vector3 Place{};
    std::map<Tier, double> Prices;
    Tier Level = Tier::Low;
    std::optional<std::string> Note;
    std::vector<std::int16_t> Counts;
    bool IsOn = false;
};

// The two names differ only in case, so a reader that ignored case from the start would mix them
// up.
struct Twins {
    static void Describe(TypeBuilder<Twins>& type)
    {
        type.Name("Sample.Twins");
        type.Member("ID", &Twins::Loud);
        type.Member("Id", &Twins::Quiet);
    }
    int Loud = 0;
    int Quiet = 0;
};

// Enum values are written as numbers, also as keys of a map, and whole floats keep their ".0".
constexpr std::string_view GoldenValues
    = R"({"Token":"00000000-0000-0000-0000-000000000001","When":"2026-03-01T12:30:00.25Z","Span":"1.02:03:04",)"
      R"("Place":{"x":1.0,"y":2.5,"z":0.0},"Prices":{"3":0.1},"Level":3,"Note":"a\"\n\u0001é","Counts":[1,-2],"IsOn":true})";

TEST(Records, EveryKindOfValueHasItsGoldenForm)
{
    // The span is 86400 + 7200 + 180 + 4 = 93784 seconds, written as 1.02:03:04. The Guid is
    // parsed from bare digits but written with dashes.
    const Values values{*Guid::Parse("00000000000000000000000000000001"), *DateTime::Parse("2026-03-01T12:30:00.25Z"),
        TimeSpan::FromSeconds(93784), {1, 2.5f, 0}, {{Tier::High, 0.1}}, Tier::High, "a\"\n\1é", {1, -2}, true};
    EXPECT_EQ(WriteRecord(values), GoldenValues);
    EXPECT_EQ(WriteRecord(ReadRecord<Values>(GoldenValues, RecordRules::Api())), GoldenValues);

    // The same text must also survive a parse into a plain tree, which knows nothing of the types
    // and so has to keep order and number format itself.
    std::string fromTree;
    AppendJson(fromTree, Json::Parse(GoldenValues, "golden"));
    EXPECT_EQ(fromTree, GoldenValues);
}

TEST(Records, StoredDocumentsPutTheDerivedClassFirstAndTheTagLast)
{
    TypeRegistry types;
    types.Add<Cat, Animal>();
    const auto cat = MakeRef<Cat>();
    cat->Name = "Mia";
    cat->Friend = MakeRef<Animal>();
    // The Cat's own members come before those of Animal, and the tag closes each object.
    const std::string golden
        = R"({"Lives":9,"Weight":2.1,"Name":"Mia","Friend":{"Name":"","Friend":null,"_t":"Animal"},"_t":"Cat"})";
    const RecordRules rules = RecordRules::Stored(&types);
    EXPECT_EQ(WriteRecord(Ref<IPet>(cat), rules), golden);
    EXPECT_EQ(WriteRecord(*ReadRecord<Ref<IPet>>(golden, rules), rules), golden);
    EXPECT_TRUE(ReadRecord<Ref<Animal>>(golden, rules).As<Cat>());
    // Without a tag the declared class is created, and a member missing from the text keeps its
    // default of 9.
    EXPECT_EQ(ReadRecord<Ref<Cat>>(R"({"Name":"Old"})", rules)->Lives, 9);

    // A cat that is its own friend has no end when written, so the writer must throw instead of
    // recursing. Clearing Friend afterwards cuts the cycle, in which the cat would keep itself
    // alive.
    cat->Friend = cat;
    EXPECT_THROW(WriteRecord(cat, rules), InvalidOperationError);
    cat->Friend = nullptr;
}

TEST(Records, AnInterfaceNeedsATagThatIsRegistered)
{
    const TypeRegistry none;
    // Returns a callable because ThrowsMessage runs the action itself. The registry is captured by
    // reference and has to outlive it.
    const auto read
        = [&](std::string_view json) { return [&none, json] { ReadRecord<Ref<IPet>>(json, RecordRules::Stored(&none)); }; };
    EXPECT_THAT(read(R"({"_t":"Cat"})"),
        ThrowsMessage<InvalidOperationError>(StrEq("Unknown type 'Cat' implementing interface Sample.IPet")));
    EXPECT_THAT(read("[]"), ThrowsMessage<InvalidOperationError>(HasSubstr("JTokenType = Array")));
    // An object without a tag gives no class to create, and an interface cannot stand in for one.
    EXPECT_THROW(read("{}")(), InvalidOperationError);
    EXPECT_THROW(WriteRecord(Ref<IPet>(MakeRef<Cat>())), InvalidOperationError);
}

TEST(Records, NamesMatchExactlyFirstThenInAnyCase)
{
    // "Id" matches Quiet exactly, while "id" matches neither name and falls to Loud by the looser
    // rule. The unknown "Extra" is skipped.
    const auto twins = ReadRecord<Twins>(R"({"Id":2,"Extra":[{}],"id":1})");
    EXPECT_EQ(twins.Quiet, 2);
    EXPECT_EQ(twins.Loud, 1);
    EXPECT_EQ(WriteRecord(MakeRef<Cat>(), RecordRules::Hub()), R"({"lives":9,"weight":2.1,"name":"","friend":null})");
}

TEST(Records, NullIsAbsentOrEmptyAndQuotedValuesAreTaken)
{
    // Enum names are taken in any case, and numbers and truth values may stand in quotes. A null
    // list becomes empty.
    const auto values = ReadRecord<Values>(R"({"Note":null,"Counts":null,"Prices":{"High":"NaN"},"Level":"high","IsOn":"True"})");
    EXPECT_FALSE(values.Note);
    EXPECT_TRUE(values.Counts.empty());
    EXPECT_EQ(values.Level, Tier::High);
    EXPECT_TRUE(values.IsOn);
    // The key was read as "High" but goes out as its number, and NaN needs quotes because JSON has
    // no such number.
    EXPECT_EQ(WriteRecord(values.Prices), R"({"3":"NaN"})");
    // An empty text is a value, unlike null, which leaves the optional empty.
    EXPECT_EQ(ReadRecord<Values>(R"({"Note":""})").Note, "");
    EXPECT_EQ(ReadRecord<std::string>(WriteRecord(std::string("broken \xFF"))), "broken \uFFFD");
}

TEST(Records, MistakesNameThePlaceAndNeverTheValue)
{
    // Inputs holding SECRET show that messages do not repeat what was read. A bad key counts too,
    // so its place ends at $.Prices. The 40000 is valid JSON but exceeds the 32767 of a 16-bit
    // number.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {R"({"Token":"SECRET"})", "$.Token: expected the text of a Guid"},
        {R"({"Counts":[1,40000]})", "$.Counts[1]: expected a whole number that fits"},
        {R"({"Counts":[1.5]})", "$.Counts[0]"},
        {R"({"IsOn":null})", "$.IsOn: expected true or false, found Null"},
        {R"({"Place":{"x":1,"y":2}})", "$.Place: expected the member \"z\""},
        {R"({"Prices":{"SECRET":1}})", "$.Prices"},
        {R"({"Note":"SECRET)", "not JSON"},
        {"", "not JSON"},
        {"[]", "$: expected an object, found Array"},
    };
    for (const auto& [json, message] : cases)
        EXPECT_THAT(
            [&] { ReadRecord<Values>(json); }, ThrowsMessage<FormatError>(AllOf(HasSubstr(message), Not(HasSubstr("SECRET")))));
    // The second "ID" must not slip into Id through the looser match, and the error under these
    // rules is about Id.
    EXPECT_THAT([] { ReadRecord<Twins>(R"({"ID":1,"ID":2})", RecordRules::Api()); },
        ThrowsMessage<FormatError>(HasSubstr("the member \"Id\"")));
}

} // namespace
} // namespace Orbis
