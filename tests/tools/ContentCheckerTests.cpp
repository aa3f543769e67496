/*
 * Runs the ContentChecker over small content and code files written for the purpose, and compares
 * the mistakes and unused names it reports. A test registers its component types, writes the
 * files, sets Kinds and any further rules, and only then calls Run, which fills Mistakes and
 * Unused. Misspelt names sit beside correct ones, so a test shows both what is reported and what
 * is let through. Several expected messages hold line and column numbers, so the line breaks and
 * indentation inside the raw strings are part of the tests.
 */
#include "engine/assets/Templates.h"
#include "framework/canvas/BaseTextController.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "tests/engine/objects/Probe.h"
#include "tools/content/ContentChecker.h"
#include "tools/content/DesignRules.h"
#include "tools/content/PlacementRules.h"
#include "tools/content/TextRules.h"

namespace Orbis::Probing {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Spawner : Component {
    static void Describe(TypeBuilder<Spawner>& type)
    {
        type.Name("Test.Spawner");
        type.Base<Component>();
        // Describing the member as a Template is what lets a path in a content file count as a use
        // of that file.
        type.Member("Spawned", &Spawner::Spawned);
    }
    Template Spawned;
};

struct Card : Component {
    static void Describe(TypeBuilder<Card>& type)
    {
        type.Name("Test.Card");
        type.Base<Component>();
        type.Member("Tag", &Card::Tag);
    }
    // Points at an object in the same file. The design tests use it to tie `Tag->ChangeTo(...)` in
    // code to the layouts of that one object.
    ObjectRef<Kwex::Tamber::DsLayoutChanger> Tag;
};

/// One that others build on, one of those, and one that only code adds.
struct Stand : Component {
    static void Describe(TypeBuilder<Stand>& type)
    {
        type.Name("Test.Stand");
        type.Base<Component>();
    }
};
struct FruitStand final : Stand {
    static void Describe(TypeBuilder<FruitStand>& type)
    {
        type.Name("Test.FruitStand");
        type.Base<Stand>();
    }
};
struct Awning final : Component {
    static void Describe(TypeBuilder<Awning>& type)
    {
        type.Name("Test.Awning");
        type.Base<Component>();
    }
};

enum class SignKey { Shop, Round };

// The names given here are also the keys in strings_en.json, which is how a Sign in a scene leads
// to its English text.
void Describe(TypeBuilder<SignKey>& type)
{
    type.Name("Test.SignKey");
    type.Value("shop", SignKey::Shop);
    type.Value("round", SignKey::Round);
}

struct Sign final : Kwex::Tamber::BaseTextController {
    static void Describe(TypeBuilder<Sign>& type)
    {
        type.Name("Test.Sign");
        type.Base<BaseTextController>();
        // Content files write TextKey, though the field is called Key.
        type.Member("TextKey", &Sign::Key);
        type.Member("IgnoreTextKey", &Sign::IgnoreTextKey);
    }
    void SetText(std::string) override {}

    // A Sign whose file gives no TextKey has the key "shop"; most signs in the test below rely on
    // that.
    SignKey Key = SignKey::Shop;
    bool IgnoreTextKey = false;
};

using ContentChecking = ProbeTest;

TEST_F(ContentChecking, FindsWhatIsBrokenAndWhatIsUnused)
{
    AddTypes<Spawner>();
    // Card is used as a template and Coin through Spawned, while Gone has no file and Rink is no
    // method of Probe.
    WriteContent("scenes/Shop.json", R"({"children": [{"template": "templates/Card.json"},
        {"components": [{"_t": "Spawner", "Spawned": "templates/Coin.json"}, {"_t": "Spawner", "Spawned": "templates/Gone.json"}]},
        {"name": "Bell", "components": [{"_t": "Probe", "Listeners": [{"Target": ".", "Method": "Rink"}]}]}]})");
    for (const std::string name : {"Card", "Coin", "Badge", "Medal", "Old"})
        WriteContent("templates/" + name + ".json", "{}");
    // Fails at 1:2, the comma. No entry in Kinds covers tables/, so the syntax is checked even for
    // files without a known type.
    WriteContent("tables/prices.json", "{,}");
    const TemporaryFolder code;
    // Shows three ways in which code can name a file: by its bare name (Shop), by a folder that a
    // name is added to (tables/), and by a file name without its folder (Medal.json). Badge has
    // its full path. Bagde is a misspelling on the second line, hence Shop.cpp:2 below.
    WriteFileWhole(code.Path() / "Shop.cpp",
        "Load(\"Shop\"); Open(\"tables/\" + name); Read(folder / \"Medal.json\");\nInstantiate(\"templates/Badge.json\"); "
        "Instantiate(\"templates/Bagde.json\");");

    ContentChecker checker(Engine::Current().Folders.ReadOnly.front(), {code.Path()});
    checker.Kinds = {{"scenes/Shop.", ".json", &TypeOf<SceneObject>}, {"templates/", ".json", &TypeOf<SceneObject>}};
    checker.Run();

    // Column 107 is the opening quote of "templates/Gone.json": 8 spaces of indentation, 16
    // characters up to the first component, 51 for that component, 2 for the comma and space, and
    // 29 up to the value make 106.
    EXPECT_THAT(checker.Mistakes,
        testing::UnorderedElementsAre(HasSubstr("a method Rink"),
            HasSubstr("scenes/Shop.json:2:107: expected the key of a SceneObject"), HasSubstr("tables/prices.json:1:2"),
            HasSubstr("Shop.cpp:2: no content folder has the file templates/Bagde.json")));
    // Old is the one template that neither the scene nor the code names.
    EXPECT_THAT(checker.Unused, ElementsAre("templates/Old.json"));
}

TEST_F(ContentChecking, NamesWhatOnlyTheTestsShow)
{
    AddTypes<Spawner, Card, Stand, FruitStand, Awning>();
    WriteContent("scenes/Bazaar.json", R"({"components": [{"_t": "FruitStand"}]})");
    WriteContent("scenes/BazaarSteps.json", R"({"components": [{"_t": "Spawner", "Spawned": "templates/Coin.json"}]})");
    WriteContent("templates/Coin.json", "{}");
    const TemporaryFolder own; // lists all but the scene with steps
    for (const std::string folder : {"scenes", "templates"})
        std::filesystem::create_directory(own.Path() / folder);
    // Empty, as the names are what counts in this folder. FruitStand is still found in
    // Bazaar.json, so the content itself comes from what WriteContent wrote.
    WriteFileWhole(own.Path() / "scenes/Bazaar.json", "");
    WriteFileWhole(own.Path() / "templates/Coin.json", "");
    const TemporaryFolder code;
    // Add<Probing::Awning> counts as a use, also with the namespace in front. LIST_TYPE does not,
    // or Spawner would not be reported below.
    WriteFileWhole(code.Path() / "Bazaar.cpp",
        "Open(\"Bazaar\"); stand.Add<Probing::Awning>();\n"
        "LIST_TYPE(Spawner);\nLIST_TYPE(Card);\nLIST_TYPE(Stand, FruitStand, Awning);");

    ContentChecker checker(own.Path(), {code.Path()});
    // Without a dot after Bazaar the prefix covers both scenes, the one with steps too.
    checker.Kinds = {{"scenes/Bazaar", ".json", &TypeOf<SceneObject>}, {"templates/", ".json", &TypeOf<SceneObject>}};
    // Card is rightly listed and stays silent. FruitStand is in a scene, so listing it is itself a
    // mistake.
    checker.KnownUnused = {"Card", "FruitStand"};
    AddPlacementRules(checker);
    checker.Run();

    // This test writes nothing under effects/, so such names are not its concern.
    std::erase_if(checker.Unused, [](const std::string& name) { return name.starts_with("effects/"); });
    // Both are used by BazaarSteps alone, which the own folder does not list. Stand is absent
    // because FruitStand builds on it and is used.
    EXPECT_THAT(checker.Unused, ElementsAre("Spawner", "templates/Coin.json"));
    EXPECT_THAT(checker.Mistakes, ElementsAre(HasSubstr("FruitStand is known as unused, but")));
}

TEST_F(ContentChecking, HoldsLayoutsAndPresetsAgainstFilesAndCode)
{
    AddTypes<Card>();
    // Rear is not among the layouts beside it, which have Rare. The names mnit and crad stand
    // where a style is expected.
    WriteContent("templates/Card.json", R"({"components": [{"_t": "Card", "Tag": "Tag"}], "children": [
        {"name": "Tag", "components": [{"_t": "DsLayoutChanger", "Layouts": {"Ready": {}, "Waiting": {}}}]},
        {"components": [{"_t": "DsLayoutChanger", "LayoutName": "Rear", "Layouts": {"Rare": {}}}]},
        {"components": [{"_t": "DsLayoutChanger", "Layouts": {"Epic": {"Stra": true}}}]},
        {"components": [{"_t": "DsImageSolid"}, {"_t": "DsButton", "Presets": {"Yes": "mnit"}}]},
        {"components": [{"_t": "DsImageSolid", "SolidComponent": {"SelectedId": "crad"}}]}]})");
    const TemporaryFolder code;
    // Rare does exist in the file, but on another changer than Tag, so the first line is a
    // mistake. The object `other` is not known, so its names are held against those of all files:
    // Yes is a preset of the button, No is nowhere. Of the two styles, "card mint" passes and
    // "card mauve" does not.
    WriteFileWhole(code.Path() / "Card.cpp", R"(Tag->ChangeTo(isReady ? "Ready" : "Rare");
        other.ChangeTo("Yes"); other.ChangeTo("No"); box.SetStyle("card mint"); box.SetStyle("card mauve");)");

    ContentChecker checker(Engine::Current().Folders.ReadOnly.front(), {code.Path()});
    checker.Kinds = {{"templates/", ".json", &TypeOf<SceneObject>}};
    Kwex::Tamber::AddDesignRules(checker);
    checker.Run();

    EXPECT_THAT(checker.Mistakes,
        testing::UnorderedElementsAre(HasSubstr("\"Rear\""), HasSubstr("\"Stra\""), HasSubstr("\"Epic\" is none"),
            HasSubstr("\"mnit\""), HasSubstr("\"crad\""), HasSubstr("Card.cpp:1: no layout or preset \"Rare\""),
            HasSubstr("Card.cpp:2: no file has a layout or preset \"No\""), HasSubstr("\"card mauve\"")));
}

TEST_F(ContentChecking, SeesLayoutNamesInConstantsOnLaterLinesAndInListeners)
{
    AddTypes<Card>();
    // A listener's Argument is checked like a call in code: Ready is a layout of ../Tag, Heard is
    // not.
    WriteContent("templates/Card.json", R"({"components": [{"_t": "Card", "Tag": "Tag"}], "children": [
        {"name": "Tag", "components": [{"_t": "DsLayoutChanger", "Layouts": {"Ready": {}, "Waiting": {}}}]},
        {"components": [{"_t": "Probe", "Listeners": [{"Target": "../Tag", "Method": "ChangeTo", "Argument": "Ready"},
                                                      {"Target": "../Tag", "Method": "ChangeTo", "Argument": "Heard"}]}]}]})");
    const TemporaryFolder code;
    // Good is also defined in Card.cpp, and there that value must win; otherwise this text would
    // be reported as a missing layout. Rare has no such rival and is found through Looks::Rare.
    WriteFileWhole(code.Path() / "Looks.h", R"(struct Looks { static constexpr const char* Rare = "Far"; };
        constexpr auto Good = "Hidden by the card's own";)");
    // On the third line nothing is wrong: Good is "Ready", the value of `chosen` is unknown and so
    // not judged, and Key stands in the condition, not among the results. The fourth line has two
    // wrong results, Near and Far, and gives two mistakes.
    WriteFileWhole(code.Path() / "Card.cpp", R"(constexpr std::string_view Good = "Ready";
        const std::string Bad{"Near"}; constexpr char Key[] = "No layout";
        Tag->ChangeTo(Good); Tag->ChangeTo(chosen); Tag->ChangeTo(Has(Key) ? Good : "Waiting");
        Tag->ChangeTo(isReady ? Bad : Looks::Rare);
        Tag->ChangeTo(isReady
                ? "Waiting" // not yet
                : "Late");
        Tag->ChangeTo(
            Key);)");

    ContentChecker checker(Engine::Current().Folders.ReadOnly.front(), {code.Path()});
    checker.Kinds = {{"templates/", ".json", &TypeOf<SceneObject>}};
    Kwex::Tamber::AddDesignRules(checker);
    checker.Run();

    EXPECT_THAT(checker.Mistakes,
        testing::UnorderedElementsAre(HasSubstr("no layout or preset \"Heard\""),
            HasSubstr("Card.cpp:4: no layout or preset \"Near\""), HasSubstr("Card.cpp:4: no layout or preset \"Far\""),
            HasSubstr("Card.cpp:5: no layout or preset \"Late\""), HasSubstr("Card.cpp:8: no layout or preset \"No layout\"")));
}

TEST_F(ContentChecking, HoldsLabelsAgainstTheEnglishTextsOfTheirKeys)
{
    AddTypes<Sign>();
    // The brackets and question mark are there on purpose: read as a regular expression, "Shop
    // (new)?" would match the wrong label "Shop new", so the test holds only if the text is taken
    // literally.
    WriteContent("strings/strings_en.json", R"({"shop": "Shop (new)?", "round": "Round {0} of {1}"})");
    // Two signs pass without a matching text: one sets IgnoreTextKey, the other has a Label with
    // no Text. "Round 2 of 3" fits with 2 and 3 in the places of {0} and {1}, while "Round 2"
    // lacks the rest.
    WriteContent("scenes/Street.json", R"({"children": [
        {"components": [{"_t": "Label", "Text": "Shop (new)?"}, {"_t": "Sign"}]},
        {"components": [{"_t": "Label", "Text": "Shop new"}, {"_t": "Sign"}]},
        {"components": [{"_t": "Label", "Text": "Filled by code"}, {"_t": "Sign", "IgnoreTextKey": true}]},
        {"components": [{"_t": "Label"}, {"_t": "Sign"}]},
        {"components": [{"_t": "Label", "Text": "Round 2 of 3"}, {"_t": "Sign", "TextKey": "round"}]},
        {"components": [{"_t": "Label", "Text": "Round 2"}, {"_t": "Sign", "TextKey": "round"}]}]})");

    // No code folders are given, as labels and strings are both content.
    ContentChecker checker(Engine::Current().Folders.ReadOnly.front(), {});
    checker.Kinds = {{"scenes/Street.", ".json", &TypeOf<SceneObject>}};
    Kwex::Tamber::AddTextRules(checker);
    checker.Run();

    EXPECT_THAT(checker.Mistakes, testing::UnorderedElementsAre(HasSubstr("\"Shop new\""), HasSubstr("\"Round 2\"")));
}

} // namespace
} // namespace Orbis::Probing
