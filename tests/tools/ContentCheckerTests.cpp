#include "engine/assets/Templates.h"
#include "tests/engine/objects/Probe.h"
#include "tools/content/ContentChecker.h"

namespace Orbis::Probing {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Spawner : Component {
    static void Describe(TypeBuilder<Spawner>& type)
    {
        type.Name("Test.Spawner");
        type.Base<Component>();
        type.Member("Spawned", &Spawner::Spawned);
    }
    Template Spawned;
};

using ContentChecking = ProbeTest;

TEST_F(ContentChecking, FindsWhatIsBrokenAndWhatIsUnused)
{
    AddTypes<Spawner>();
    WriteContent("scenes/Shop.json", R"({"children": [{"template": "templates/Card.json"},
        {"components": [{"_t": "Spawner", "Spawned": "templates/Coin.json"}, {"_t": "Spawner", "Spawned": "templates/Gone.json"}]},
        {"name": "Bell", "components": [{"_t": "Probe", "Listeners": [{"Target": ".", "Method": "Rink"}]}]}]})");
    for (const std::string name : {"Card", "Coin", "Badge", "Old"})
        WriteContent("templates/" + name + ".json", "{}");
    WriteContent("tables/prices.json", "{,}");
    const TemporaryFolder code;
    WriteFileWhole(code.Path() / "Shop.cpp",
        "Load(\"Shop\"); Open(\"tables/\" + name);\nInstantiate(\"templates/Badge.json\"); "
        "Instantiate(\"templates/Bagde.json\");");

    ContentChecker checker(Engine::Current().Folders.ReadOnly.front(), {code.Path()});
    checker.Kinds = {{"scenes/Shop", ".json", &TypeOf<SceneObject>}, {"templates/", ".json", &TypeOf<SceneObject>}};
    checker.Run();

    EXPECT_THAT(checker.Mistakes,
        ElementsAre(HasSubstr("a method Rink"), HasSubstr("scenes/Shop.json:2:107: expected the key of a SceneObject"),
            HasSubstr("tables/prices.json:1:2"), HasSubstr("Shop.cpp:2: no content folder has the file templates/Bagde.json")));
    EXPECT_THAT(checker.Unused, ElementsAre("templates/Old.json"));
}

} // namespace
} // namespace Orbis::Probing
