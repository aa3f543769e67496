/*
 * Builds small object trees from JSON, steps the engine by hand and compares what components did
 * to their objects: which children are active, where they stand, what is enabled or drawn. The
 * fixture adds the listed component types first, so a test body only has to write the content
 * files it names, build a tree, find a component by type and call it. Results are mostly read
 * after a step, since much of the work happens in the frame and not in the call. The tests share
 * no tree.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/input/PointerEvent.h"
#include "engine/navigation/NavigationLink.h"
#include "engine/sound/AudioSource.h"
#include "engine/widgets/Toggle.h"
#include "game/match/bots/NavigationAids.h"
#include "game/match/display/GameplayNotificationController.h"
#include "game/widgets/carousel/LoopingList3d.h"
#include "game/widgets/scenery/ToggleGO.h"
#include "game/widgets/small/GenericLoadingController.h"
#include "game/widgets/tabs/TabGroup.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

using testing::ElementsAre;

/// Parts that hardly anything of the game's own content uses yet.
class SpareParts : public EngineTest {
protected:
    // Runs before each test body, because the "_t" names in the JSON can only be built once their
    // types are known.
    SpareParts() { Engine::Current().Types.AddListed(); }

    // Looks at direct children only and keeps their order, so ElementsAre checks the order along
    // with the names.
    static std::vector<std::string> ActiveBelow(const SceneObject& object)
    {
        std::vector<std::string> names;
        for (const ObjectRef<SceneObject>& child : object.Children())
            if (child->IsActive())
                names.push_back(child->Name);
        return names;
    }
};

TEST_F(SpareParts, ATabGroupMakesATabForEachPanelAndShowsOne)
{
    // The group refers to its tab template by path, so the file is written before the group is
    // built.
    WriteContent(
        "templates/Tab.json", R"({"components": [{"_t": "Box"}, {"_t": "TabButton", "Label": "Text", "BackgroundImage": "."}],
        "children": [{"name": "Text", "components": [{"_t": "Label"}]}]})");
    // Of the four pages two get a tab: Hidden has its panel set to inactive and Plain has no
    // TabPanel. The tabs area starts with a Sample child that has to go; if it stayed, the count
    // below would be 3 instead of 2.
    SceneObject& group = Build(R"({"components": [{"_t": "Canvas"},
        {"_t": "TabGroup", "TabButtonsArea": "Tabs", "TabContentArea": "Pages", "TabButtonTemplate": "templates/Tab.json"}], "children": [
        {"name": "Tabs", "children": [{"name": "Sample"}]}, {"name": "Pages", "children": [
            {"name": "One", "components": [{"_t": "TabPanel"}]}, {"name": "Two", "components": [{"_t": "TabPanel"}]},
            {"name": "Hidden", "components": [{"_t": "TabPanel", "Active": false}]}, {"name": "Plain"}]}]})");
    Step();
    ASSERT_EQ(group.At("Tabs").ChildCount(), 2);
    EXPECT_THAT(ActiveBelow(group.At("Pages")), ElementsAre("One"));
    PointerEvent click;
    // Tabs follow the order of their pages, so child 1 is the tab of Two.
    group.At("Tabs").Child(1).Find<TabButton>()->OnPointerClick(click);
    EXPECT_THAT(ActiveBelow(group.At("Pages")), ElementsAre("Two"));
}

TEST_F(SpareParts, ACarouselInTheWorldBringsTheTouchedOneToTheMiddle)
{
    SceneObject& carousel = Build(R"({"components": [{"_t": "LoopingList3d", "Container": "Strip", "Spacing": 2}], "children": [
        {"name": "Strip", "children": [{"components": [{"_t": "LoopingList3dElement"}]}, {"components": [{"_t": "LoopingList3dElement"}]},
            {"components": [{"_t": "LoopingList3dElement"}]}]}]})");
    // The carousel is set up by an explicit call here, and the second that follows lets its
    // elements reach their places.
    carousel.Find<LoopingList3d>()->Init();
    StepFor(1);
    LoopingList3dElement& second = *carousel.At("Strip").Child(1).Find<LoopingList3dElement>();
    // Shows that the element starts off the middle; otherwise the check for 0 after the click
    // would prove nothing.
    EXPECT_GT(std::abs(second.Owner().Position().x), 1);
    int selections = 0;
    second.Selected.Subscribe(second, [&] { selections++; });
    PointerEvent click;
    second.OnPointerClick(click);
    StepFor(1);
    EXPECT_NEAR(second.Owner().Position().x, 0, 1e-3);
    // One click counts as one selection, however many frames the movement takes.
    EXPECT_EQ(selections, 1);
}

TEST_F(SpareParts, SwitchesTurnOverWhatIsSeen)
{
    // A starts active and B inactive, so a single Toggle has to turn one off and the other on.
    SceneObject& things = Build(R"({"components": [{"_t": "ToggleGO", "Objects": ["A", "B"]}, {"_t": "MapCollidersController"}],
        "children": [{"name": "A", "components": [{"_t": "MeshRenderer"}, {"_t": "GenericLoadingController"}]}, {"name": "B", "active": false}]})");
    things.Find<ToggleGO>()->Toggle();
    EXPECT_THAT(ActiveBelow(things), ElementsAre("B"));
    // A is inactive at this point: the controller has to work while its own object is switched
    // off, and it leaves B alone.
    things.At("A").Find<GenericLoadingController>()->Show();
    EXPECT_THAT(ActiveBelow(things), ElementsAre("A", "B"));
    things.At("A").Find<GenericLoadingController>()->Hide();
    EXPECT_THAT(ActiveBelow(things), ElementsAre("B"));

    // Hide left A inactive; the renderer checks start from an active object again.
    things.At("A").SetActive(true);
    // The controller sits on the parent and the renderer on a child, so the switch has to reach
    // down the tree.
    things.Find<MapCollidersController>()->DisableRenderers();
    EXPECT_FALSE(things.At("A").Find<Drawable>()->IsEnabled());
    things.Find<MapCollidersController>()->EnableRenderers();
    EXPECT_TRUE(things.At("A").Find<Drawable>()->IsEnabled());
}

TEST_F(SpareParts, ANoticeHidesByItselfWhereThatIsAsked)
{
    SceneObject& notice = Build(R"({"components": [{"_t": "Canvas"}], "children": [{"name": "Notice", "components": [
        {"_t": "CanvasGroup"}, {"_t": "Label"}, {"_t": "TextController"}, {"_t": "Kinomator", "Set": "motion/Card.json"},
        {"_t": "GameplayNotificationController", "Text": ".", "ShowDuration": 2, "Kinomator": "."}]}]})")
                              .At("Notice");
    // The first round leaves the notice on show. The second therefore starts with a visible
    // notice, and Show has to begin the countdown all the same.
    for (const bool hides : {false, true}) {
        notice.Find<GameplayNotificationController>()->Show(TextKey::ctf_start, hides);
        StepFor(1);
        EXPECT_EQ(notice.Find<CanvasGroup>()->Alpha(), 1);
        // With a ShowDuration of 2, the check after 1 s falls inside the time and this one, at 3
        // s, well past it.
        StepFor(2);
        EXPECT_EQ(notice.Find<CanvasGroup>()->Alpha(), hides ? 0 : 1);
    }
}

TEST_F(SpareParts, AToggleThatIsOnLiesAboveItsNeighbours)
{
    // The tab has a canvas of its own inside the outer one, and that inner canvas is the one whose
    // sorting the toggle overrides.
    SceneObject& tab = Build(R"({"components": [{"_t": "Canvas"}], "children": [{"name": "Tab", "components": [
        {"_t": "Canvas"}, {"_t": "Toggle"}, {"_t": "ToggleViewSorting", "ConnectedToggle": ".", "SortingCanvas": "."}]}]})")
                           .At("Tab");
    Step();
    // On comes first and then off, so the override has to be taken back as well as set.
    for (const bool isOn : {true, false}) {
        tab.Find<Toggle>()->SetIsOn(isOn);
        EXPECT_EQ(tab.Find<Canvas>()->OverridesSorting(), isOn);
    }
}

TEST_F(SpareParts, PropsFollowTheStateAndTheParametersOfTheirCharacter)
{
    // Guide and follower run the same machine, which makes their state names and parameters
    // comparable. Joke lasts 4 s, so after 1 s both should be near 0.25, clearly away from the
    // start.
    WriteContent("animators/Joke.json", R"({"Parameters": {"DoJoke": "Trigger", "speed": "Float"}, "States": {
        "Rest": {"Loop": true, "Length": 1, "Transitions": [{"To": "Joke", "When": ["DoJoke"], "Fade": 0}]}, "Joke": {"Length": 4}}})");
    SceneObject& character = Build(R"({"components": [{"_t": "Animator", "Machine": "animators/Joke.json"},
        {"_t": "AnimationFsmSync", "AnimatorGuide": ".", "AnimatorFollower": "Props"}],
        "children": [{"name": "Props", "components": [{"_t": "Animator", "Machine": "animators/Joke.json"}]}]})");
    Animator& guide = *character.Find<Animator>();
    Animator& props = *character.At("Props").Find<Animator>();
    guide.SetFloat("speed", 3);
    // The guide is put into Joke directly and nobody sets DoJoke, so the props can't get there by
    // a trigger of their own.
    guide.Play("Joke");
    StepFor(1);
    EXPECT_EQ(props.StateName(), guide.StateName());
    // The tolerance of 0.05 is 0.2 s of a 4 s state, room for the follower to lag by a few frames.
    EXPECT_NEAR(props.NormalisedTime(), guide.NormalisedTime(), 0.05);
    EXPECT_EQ(props.GetFloat("speed"), 3);
}

TEST_F(SpareParts, APinnedShapeStaysWhateverAnAnimationWrites)
{
    SceneObject& belly = Build(R"({"components": [{"_t": "MeshRenderer", "Mesh": "meshes/Cloud", "BlendShapes": [[3, 1, 1]]},
        {"_t": "BlendLateOverrider", "SkinnedMesh": ".", "BlendOverrides": [{"Index": 0, "Value": 50}]}]})");
    MeshRenderer& mesh = *belly.Find<MeshRenderer>();
    // Stands for what an animation writes. The pinned 50 has to win over this 100 by the time the
    // mesh is drawn.
    mesh.SetBlendShapeWeight(0, 100);
    Step();
    DrawList drawn;
    // Reads the vertices as they are drawn, because that is where the pinned weight has to show.
    mesh.Collect(drawn, {});
    EXPECT_FLOAT_EQ(drawn.Objects.at(0).World[0].x, 2);
}

TEST_F(SpareParts, ASoundOfTheWorldWaitsBetweenItsPlays)
{
    SceneObject& bird = Build(R"({"components": [{"_t": "AudioSource"},
        {"_t": "AudioPlayerInterval", "Source": ".", "Clip": ["sound/effects/bird1.ogg"], "PlayingIntervals": [4, 5]}]})");
    int plays = 0;
    bool wasPlaying = false;
    // At 60 frames a second this is 21 s. Waits of 4 s give plays at 4, 8, 12, 16 and 20 s, so
    // five at most; waits of 5 s give 5, 10, 15 and 20 s, so four at least.
    for (int frame = 0; frame < 60 * 21; frame++) {
        Step();
        const bool isPlaying = bird.Find<AudioSource>()->IsPlaying();
        // Counts the frames in which a sound begins. The exchange only runs while something plays,
        // so it can set the flag but not clear it.
        plays += isPlaying && !std::exchange(wasPlaying, isPlaying);
        // Clears the flag once the sound has ended; without this only the first play would be
        // counted.
        wasPlaying = isPlaying;
    }
    EXPECT_GE(plays, 4);
    EXPECT_LE(plays, 5);
}

TEST_F(SpareParts, AJumpsCostChangesFromTimeToTimeWithinItsBounds)
{
    SceneObject& jump = Build(
        R"({"components": [{"_t": "NavigationLink", "End": "End"}, {"_t": "NodeLinkRandomCost", "MinCost": 2, "MaxCost": 3}],
        "children": [{"name": "End"}]})");
    // A set keeps each distinct cost once and in order, so its size tells how often the cost
    // changed and its two ends are the extremes.
    std::set<float> costs;
    for (int second = 0; second < 8; second++) {
        StepFor(1);
        costs.insert(jump.Find<NavigationLink>()->CostFactor);
    }
    // The starting factor of 1 lies below MinCost and would otherwise fail the lower bound.
    costs.erase(1); // until the first change
    EXPECT_GT(costs.size(), 3);
    EXPECT_GE(*costs.begin(), 2);
    EXPECT_LE(*costs.rbegin(), 3);
}

} // namespace
} // namespace Kwex::Valdor
