/*
 * Writes small scene and template files, loads them through Scenes and Instantiate, and compares
 * the outcome with printed trees, error texts and traces of Probe callbacks. The fixture supplies
 * scenes A and B, each with one named probe, and a Card template whose probe refers to a bell
 * inside it. Tests of broken text go through MistakesOf, while the loading tests step the engine
 * by hand, so what they see depends on how many steps they take. Probe::Trace is shared, so a test
 * empties it before the part it wants to compare. The last test reloads one scene many times and
 * compares what remains.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/Templates.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Camera.h"
#include "engine/program/Inspector.h"
#include "engine/tasks/Tasks.h"
#include "tests/engine/objects/Probe.h"

#include <malloc.h>

namespace Orbis::Probing {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class SceneFiles : public ProbeTest {
protected:
    SceneFiles()
    {
        WriteContent("scenes/A.json", R"({"children": [{"name": "a", "components": [{"_t": "Probe"}]}]})");
        WriteContent("scenes/B.json", R"({"children": [{"name": "b", "components": [{"_t": "Probe"}]}]})");
        // The bell is found by its id within the card, so two cards in one scene each point to
        // their own bell. It starts inactive, which lets a test switch it on through a change.
        WriteContent("Card.json", R"({"name": "Card", "components": [{"_t": "Probe", "Count": 5, "Bell": "#bell"}], "children": [
            {"name": "Frame", "children": [{"name": "Bell", "id": "bell", "active": false, "components": [{"_t": "Probe"}]}]}]})");
    }

    // Instantiates the text as Wrong.json and returns the mistakes carried by the DataError, or an
    // empty list if it loads. Other exceptions pass through and fail the test. Expected messages
    // and the case of a template that contains itself rely on this file name.
    std::vector<std::string> MistakesOf(std::string_view text)
    {
        WriteContent("Wrong.json", text);
        try {
            Instantiate("Wrong.json");
        } catch (const DataError& error) {
            return error.Mistakes;
        }
        return {};
    }
};

TEST_F(SceneFiles, NestTemplatesWithOverrides)
{
    // Gold writes Count again but not Bell, so it must keep the template's reference, now pointing
    // to the bell in Gold. The Shop's own reference starts at an id and goes on by path.
    const SceneObject& shop = Build(R"({"name": "Shop", "layer": 5, "components": [{"_t": "Probe", "Bell": "#gold/Frame/Bell"}],
      "children": [
        {"template": "Card.json"},
        {"template": "Card.json", "name": "Gold", "id": "gold", "position": [1, 0, 0], "components": [{"_t": "Probe", "Count": 50}],
         "changes": [{"at": "Frame/Bell", "active": true, "children": [{"name": "Shine"}]}]}]})");
    EXPECT_EQ(Inspect(shop), R"(Shop
  + Probe {Bell: -> Shop/Gold/Frame/Bell}
  Card
    + Probe {Count: 5, Bell: -> Shop/Card/Frame/Bell}
    Frame
      Bell (off)
        + Probe {}
  Gold at [1, 0, 0]
    + Probe {Count: 50, Bell: -> Shop/Gold/Frame/Bell}
    Frame
      Bell
        + Probe {}
        Shine
)");
    // Shine writes no layer, so the 5 of the Shop has to come down through the template and into
    // the child that a change adds.
    EXPECT_EQ(shop.Child(1).At("Frame/Bell/Shine").Layer, InterfaceLayer);
}

TEST_F(SceneFiles, GiveThreeMessagesForThreeMistakes)
{
    // One reading must gather mistakes of different kinds: an unknown type, a wrong value and a
    // reference that leads nowhere. Columns count from 1 and point to the start of the value: in
    // the second line the opening quote of "Prob" is the 26th character.
    EXPECT_THAT(MistakesOf("{\"children\": [\n"
                           "  {\"components\": [{\"_t\": \"Prob\"}]},\n"
                           "  {\"components\": [{\"_t\": \"Probe\", \"Count\": \"ten\",\n"
                           "                   \"Bell\": \"../Nobody\"}]}]}"),
        ElementsAre("Wrong.json:2:26: expected \"_t\" with the name of a listed Component, found \"Prob\"",
            "Wrong.json:3:44: expected a whole number of 32 bits, found \"ten\"",
            "Wrong.json:4:28: expected the path or #id of an object, found \"../Nobody\""));
}

TEST_F(SceneFiles, SayWhatIsWrong)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {R"({"children": [{"template": "Wrong.json"}]})", "Wrong.json: contains itself"},
        {R"({"template": "Cart.json"})", "1:14: expected the key of a template"},
        {R"({"template": "../Card.json"})", "expected the key of a template"},
        {R"({"template": "Card.json", "changes": [{"at": "Bell"}]})", "the path of an object in the template"},
        {R"({"id": "x", "children": [{"id": "x"}]})", "an id that no other object has"},
        {R"({"childs": []})", "found \"childs\""},
        {R"({"components": [{"_t": "Probe", "Bell": "b"}], "children": [{"name": "b"}]})", "an object that has a IRinging"},
    };
    // ElementsAre with a single matcher also demands that one wrong spot yields exactly one
    // mistake, without others following from it.
    for (const auto& [text, expected] : cases)
        EXPECT_THAT(MistakesOf(text), ElementsAre(HasSubstr(std::string(expected)))) << text;
}

TEST_F(SceneFiles, LoadInTheBackgroundAndWaitToBeLetIn)
{
    Scenes& scenes = Scenes::Current();
    // The Ref keeps the scene object usable after its unloading, so that IsLoaded can still be
    // asked at the end.
    const Ref<Scene> old(&scenes.LoadNow("A"));
    Probe& survivor = AddProbe("s");
    scenes.KeepAcrossLoads(survivor.Owner());
    const Ref<SceneLoad> load = scenes.Load("B");
    load->AllowActivation = false;
    // Progress stops at 0.9 while activation is withheld. Dividing by 0.9f must give exactly 1, so
    // a value slightly below it would keep this waiting.
    StepUntil([&] { return load->Progress() / 0.9f == 1; });
    StepFor(1);
    EXPECT_TRUE(old->IsLoaded() && !load->IsDone());

    // The disabled survivor adds no Update to the trace, yet its subscription must still be
    // called. The trace so far is thrown away before activation is allowed.
    survivor.SetEnabled(false);
    scenes.Loaded.Subscribe(survivor, [&](Scene& scene, LoadMode) { Probe::Trace.push_back("loaded:" + scene.Name()); });
    TakeTrace();
    load->AllowActivation = true;
    Step();
    // A single step swaps the scenes: the old one has its last Update and is destroyed before the
    // new one is created. Loaded comes after Enabled but before Started, and the first Update of b
    // waits for the next step.
    EXPECT_EQ(TakeTrace(), "a.Update a.Disabled a.Destroyed b.Created b.Enabled loaded:B b.Started");
    EXPECT_EQ(load->Completion().Result().Get(), &scenes.Active());
    Step();
    EXPECT_EQ(TakeTrace(), "b.Update");
    EXPECT_FALSE(old->IsLoaded());
    EXPECT_EQ(survivor.Owner().HomeScene()->Name(), "DontDestroyOnLoad");
}

TEST_F(SceneFiles, StandSideBySideAndUnloadSingly)
{
    Scenes& scenes = Scenes::Current();
    const Ref<Scene> a(&scenes.LoadNow("A"));
    const Ref<Scene> b = Await(scenes.Load("B", LoadMode::Additive)->Completion());
    EXPECT_THAT(scenes.All(), ElementsAre(a, b));
    // An additive load leaves the active scene as it was, and new objects go into the active one.
    // Unloading b while it is active must hand that role back to a.
    EXPECT_EQ(NewObject("new").HomeScene(), a.Get());
    scenes.SetActive(*b);
    EXPECT_EQ(NewObject("new").HomeScene(), b.Get());
    Await(scenes.Unload(b));
    EXPECT_THAT(scenes.All(), ElementsAre(a));
    EXPECT_EQ(&scenes.Active(), a.Get());
}

TEST_F(SceneFiles, AreSearchedInTheOrderTheyWereLoadedEachDepthFirst)
{
    // The rest is raw JSON put after the name, so it has to begin with a comma.
    const auto player = [](const std::string& name, const std::string& rest = "") {
        return R"({"tag": "Player", "components": [{"_t": "Probe"}], "name": ")" + name + '"' + rest + '}';
    };
    WriteContent("scenes/Z.json",
        R"({"children": [)" + player("0") + ',' + player("1", R"(, "children": [)" + player("2") + ']') + ','
            + player("3", R"(, "active": false)") + "]}");
    WriteContent("scenes/Y.json", R"({"children": [{"name": "untagged"}, )" + player("4") + "]}");
    Scenes& scenes = Scenes::Current();
    const Scene& first = scenes.LoadNow("Z");
    scenes.SetActive(scenes.LoadNow("Y", LoadMode::Additive));
    // Keeping "0" takes it out of the first scene, so it is found last. Making Y active does not
    // move its objects forward: the order stays 1, 2, 4, 0, with the inactive 3 after 2 when
    // included.
    scenes.KeepAcrossLoads(*first.RootObjects().at(0));

    for (const auto& [inactive, order] : {std::pair(Inactive::Skip, "1240"), std::pair(Inactive::Include, "12340")}) {
        std::string tagged;
        for (const ObjectRef<SceneObject>& object : scenes.FindTagged("Player", inactive))
            tagged += object->Name;
        std::string probed;
        for (const ObjectRef<Probe>& probe : scenes.FindAll<Probe>(inactive))
            probed += probe->OwnerName();
        EXPECT_EQ(tagged, order);
        EXPECT_EQ(probed, order);
    }
}

TEST_F(SceneFiles, HoldMasksCurvesColoursAndNumbersWithoutANameThroughAClone)
{
    const SceneObject& copy = Clone(Build(R"({"components": [
        {"_t": "Camera", "Layers": [0, 5]},
        {"_t": "Particles", "Look": 77, "SizeOverLifetime": {"Keys": [{"Time": 1, "Value": 3}], "After": "Swing"},
         "StartColour": {"Mode": "TwoGradients", "OtherGradient": ["#FF0000", "#0000FF"]}}]})"),
        nullptr);
    const Particles& particles = *copy.Find<Particles>();
    // Layers 0 and 5 set bits 0 and 5, which gives 0b100001. The clone must also keep 77, a Look
    // without a name, as it is.
    EXPECT_EQ(copy.Find<Camera>()->Layers, LayerMask{0b100001});
    EXPECT_EQ(static_cast<int>(particles.Look), 77);
    // The only key lies at time 1, so time 0 takes the value of that key.
    EXPECT_EQ(particles.SizeOverLifetime.Evaluate(0), 3);
    EXPECT_EQ(particles.SizeOverLifetime.After, CurveEnds::Swing);
    EXPECT_EQ(particles.StartColour.Evaluate(1, 1), Colour::FromHex(0x0000FF));
}

TEST_F(SceneFiles, ThatAreBrokenLeaveTheOldSceneStanding)
{
    WriteContent("scenes/Broken.json", "{\"children\": [");
    const Ref<Scene> old(&Scenes::Current().LoadNow("A"));
    EXPECT_THROW(Await(Scenes::Current().Load("Broken")->Completion()), DataError);
    EXPECT_THROW(Await(Scenes::Current().Load("Absent")->Completion()), UnknownAssetError);
    EXPECT_TRUE(old->IsLoaded());
    // The broken text has 14 characters, and the mistake is placed just after them, at column 15.
    // Both failures are logged as well as thrown to whoever awaits the load.
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("scenes/Broken.json:1:15"), HasSubstr("scenes/Absent.json")));
}

struct Busy : Component {
    static void Describe(TypeBuilder<Busy>& type)
    {
        type.Name("Test.Busy");
        type.Base<Component>();
    }

    // Leaves a child, a subscription, a repeating call and a running task behind, none of which it
    // ends itself.
    void OnCreated() override
    {
        Instantiate("Card.json", &Owner());
        Scenes::Current().Loaded.Subscribe(*this, [](Scene&, LoadMode) {});
        CallRepeatedly(0, 1, [] {});
        Work().Forget();
    }

    Task<> Work()
    {
        co_await RunOnWorker([] {});
        // Nothing completes the new source and the delay lasts a day, so in this test the wait has
        // to end through Lifetime().
        co_await WhenAny(NewSource().Task(), Delay(TimeSpan::FromDays(1), Lifetime()));
    }
};

TEST_F(SceneFiles, CanBeReloadedAThousandTimesLeavingNothing)
{
    AddTypes<Busy>();
    WriteContent("scenes/Busy.json", R"({"children": [{"components": [{"_t": "Busy"}]}]})");
    const auto reload = [](int times) {
        for (int i = 0; i < times; i++) {
            Scenes::Current().LoadNow("Busy");
            // Taking 0, 1 or 2 steps replaces the scene at different stages of its start and of
            // the work on the worker.
            Step(i % 3);
            // Without this the trace would grow with each round and count as used memory.
            Probe::Trace.clear();
        }
        Scenes::Current().UnloadAll();
        // Work on a worker can outlast the unloading, so the census is taken after it has ended
        // and two more steps have passed.
        StepUntil([] { return !OutsideWork::IsUnderWay(); });
        Step(2);
        return Engine::Current().TakeCensus();
    };
    // The first hundred rounds set the baseline, so memory that is taken once and kept does not
    // count as growth.
    const Census before = reload(100);
    const std::size_t bytesBefore = mallinfo2().uordblks; // nothing under sanitizers, which look for leaks themselves
    EXPECT_EQ(reload(1000), before);
    EXPECT_FALSE(before.contains("waiting tasks"));
    // The margin allows less than 100 bytes for each of the 1000 reloads, so even a small object
    // left behind each time would exceed it.
    EXPECT_LT(mallinfo2().uordblks, bytesBefore + 100'000);
}

} // namespace
} // namespace Orbis::Probing
