/*
 * Launches icons from a generator on a small test page and checks where they land and which events
 * are heard, in which order. Show builds the page and makes each noted event append one word to
 * Heard. A test then launches icons, lets game time run and compares the whole text, so a
 * repeated, missing or misplaced event fails it. Finish empties that text, which lets one page
 * serve several launches.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "engine/input/Hand.h"
#include "framework/design/bag/Bag.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Tamber {
namespace {

/// The game's own icon, a generator in the middle of a canvas, and two purses "Coins" above it.
class FlyingIconTest : public EngineTest {
protected:
    // Both purses share the Id "Coins", so with FirstOnly off the one path to Left brings in Right
    // as well.
    static constexpr const char* Purses = R"({"ItemType": "Bag", "BagItemSetup": {"BagItem": "../Left", "FirstOnly": false}})";
    static constexpr const char* FirstPurse = R"({"ItemType": "Bag", "BagItemSetup": {"BagItem": "../Right"}})";
    static constexpr const char* Nothing = R"({"ItemType": "Bag", "BagItemSetup": {"BagItem": "../Unknown"}})";

    // The members are pasted in behind ToTargetItem and a comma, so they must hold at least one
    // JSON member without a trailing comma; the default only keeps the text valid.
    void Show(const std::string& target, const std::string& members = R"("UfosAmount": 0)")
    {
        Bag::Create();
        Page = Build(
            R"({"components": [{"_t": "Canvas"}, {"_t": "CanvasScaler", "ReferenceResolution": [2560, 1440]}], "children": [
            {"name": "Left", "components": [{"_t": "Rectangle", "X": -600, "Y": 500}, {"_t": "BagItem", "Id": "Coins", "TargetTransform": "."}]},
            {"name": "Right", "components": [{"_t": "Rectangle", "X": 600, "Y": 500}, {"_t": "BagItem", "Id": "Coins", "TargetTransform": "."}]},
            {"name": "Unknown", "active": false, "components": [{"_t": "BagItem", "Id": "Gems"}]},
            {"name": "Source", "components": [{"_t": "Rectangle", "Size": [400, 200]},
                {"_t": "VoraFxUfoGenerator", "ToTargetItem": )"
            + target + ", " + members + "}]}]}");
        Generator = Page->FindBelow<VoraFxUfoGenerator>();
        Note(Generator->OnFirstTargetReached, "first");
        Note(Generator->OnAllTargetsReached, "all");
        Note(Generator->OnComplete, "complete");
        Note(Generator->Fallback, "fallback");
        // Only one of the two purses is listened to. Words such as "focus" and "+" therefore come
        // from that purse, while "first", "all", "complete" and "fallback" come from the
        // generator.
        BagItem& purse = *Page->FindBelow<BagItem>();
        Note(purse.OnFocus, "focus");
        Note(purse.OnCollect, "+");
        Note(purse.OnCollectFirstHit, "hit");
        Note(purse.OnUnfocus, "unfocus");
        Step();
    }

    void Note(Event<>& event, const std::string& word)
    {
        // The word is copied into the handler, because the handler runs long after Note has
        // returned. The space after each word is why the expected texts end in one.
        event.Subscribe(*Page, [this, word] { Heard += word + " "; });
    }
    std::size_t LiveIcons() const { return Page->FindAllBelow<VoraFxUfo>().size(); }
    // This reads the generator's own list, whereas LiveIcons searches the page. An index past the
    // end throws instead of reading a stray icon.
    VoraFxUfo& Icon(std::size_t index) const { return *Generator->VoraFxUfoList().at(index); }

    /// All that is heard until well after the last icon has gone.
    std::string Finish()
    {
        StepUntil([&] { return LiveIcons() == 0; });
        // The two extra seconds catch an event that comes late or a second time after the icons
        // are gone.
        StepFor(2);
        return std::exchange(Heard, {});
    }

    ObjectRef<SceneObject> Page;
    ObjectRef<VoraFxUfoGenerator> Generator;
    std::string Heard;
};

TEST_F(FlyingIconTest, IconsTakeTheTargetsInTurnAndArriveOneAfterAnother)
{
    // MaxInstances caps the launch, so of the 50 icons asked for below only five fly.
    Show(Purses, R"("MaxInstances": 5)");
    Generator->StartUfos(50);
    ASSERT_EQ(LiveIcons(), 5u);
    std::vector<double> times;
    for (std::size_t index = 0; index < 5; index++)
        Icon(index).OnTargetReached.Subscribe(*Page, [&, index] {
            // Even indexes go to Left and odd ones to Right: 0, 2 and 4 against 1 and 3. The index
            // is captured by value, since the loop is over when the handlers run.
            EXPECT_LT(glm::distance(Icon(index).Owner().Position(), Page->At(index % 2 ? "Right" : "Left").Position()), 0.5f)
                << index;
            times.push_back(Clock::Current().GameTime().TotalSeconds());
        });
    // The one purse listened to hears a plus for all five icons, though they are shared out
    // between two. "hit" and "first" belong to the first arrival alone, "all" to the last.
    EXPECT_EQ(Finish(), "focus + hit first + + + + all unfocus complete ");
    ASSERT_EQ(times.size(), 5u);
    // Five arrivals have four gaps of about 0.1 seconds between them, which makes 0.4.
    EXPECT_NEAR(times[4] - times[0], 0.4, 0.04);
}

TEST_F(FlyingIconTest, WithoutATargetTheyPopOrNothingIsLaunched)
{
    // The purse is the source here, not the target. It still gains and loses focus, but hears no
    // plus because nothing arrives at it.
    Show(Nothing, std::string(R"("FromTargetItem": )") + FirstPurse);
    Generator->StartUfos(3);
    EXPECT_EQ(Finish(), "focus unfocus complete ");

    // Without the pop animation there is nothing to show, so no icon is made and Fallback is
    // raised in place of the focus and completion events.
    Generator->UseDefaultFallbackPopAnimation = false;
    Generator->StartUfos(3);
    EXPECT_EQ(LiveIcons(), 0u);
    EXPECT_EQ(Finish(), "fallback ");
}

TEST_F(FlyingIconTest, ALaunchOfNoneOrForAStatusThatNobodyHasTouchesNothing)
{
    Show(FirstPurse);
    Generator->StartUfos(0);
    Generator->CancelUfos();
    // From here on the target is looked up by status. No purse has this one, so the launch throws
    // instead of falling back.
    Generator->ToTargetItem.BagItemSetup.ByStatus = true;
    Generator->ToTargetItem.BagItemSetup.ItemStatus = BagItem::Status::Inactive;
    EXPECT_THROW(Generator->StartUfos(2), InvalidOperationError);
    EXPECT_EQ(Finish(), "");
}

TEST_F(FlyingIconTest, WithTwoSourcesTheEndEventsRepeat)
{
    Show(R"({"ItemType": "Self"})", std::string(R"("FromTargetItem": )") + Purses);
    Generator->StartUfos(1);
    // StartUfos(1) sends one icon per source, and each source ends on its own, so everything but
    // "focus" comes twice. When an icon is both first and last, "all" is heard before "hit" and
    // "first".
    EXPECT_EQ(Finish(), "focus + all hit first + all hit first unfocus complete unfocus complete ");
}

TEST_F(FlyingIconTest, TheyCanWaitToBeCollectedAndOutlastTheirTrails)
{
    Show(FirstPurse, R"("AutoCollect": false, "WaitingSeconds": 30)");
    Generator->StartUfos(1);
    // The icon stays alive for three seconds after its arrival, which separates arriving from
    // completing in the checks below.
    Icon(0).DelayBeforeKill = 3;
    StepFor(3);
    // Three seconds are well short of WaitingSeconds, so without Collect the icon has not set off
    // and only the launch has been heard.
    EXPECT_EQ(Heard, "focus ");
    Generator->Collect();
    StepFor(0.2);
    // A second Collect during the flight must not send the icon off again or double its arrival.
    Generator->Collect();
    StepFor(2.5);
    // 2.7 seconds after the first Collect the icon has arrived, but its three seconds of delay
    // still hold back "unfocus" and "complete". Two seconds later they are over.
    EXPECT_EQ(Heard, "focus + all hit first ");
    StepFor(2);
    EXPECT_EQ(Heard, "focus + all hit first unfocus complete ");
}

TEST_F(FlyingIconTest, CancelledAtAnyMomentTheyCompleteOnceAndArriveNoMore)
{
    // With half a second between icons, a launch of five takes about two seconds to appear. Steps
    // of 0.13 make the cancel fall at a different point of that delay in each round.
    Show(FirstPurse, R"("InstancingDelay": 0.5)");
    // The first may be gone by then, while the last has not yet appeared.
    for (double seconds = 0; seconds < 2.4; seconds += 0.13) {
        SCOPED_TRACE(seconds);
        Generator->StartUfos(5);
        StepFor(seconds);
        // What was heard so far depends on the length of the wait, so it is dropped; from here
        // each round must sound the same.
        Heard.clear();
        Generator->CancelUfos();
        Generator->CancelUfos();
        Generator->Collect();
        // Neither the second cancel nor the Collect after it may add a word. Finish also waits for
        // the icons to go, so that the next round starts on an empty page.
        EXPECT_EQ(Finish(), "unfocus complete ");
    }

    // This cancels from inside an event the generator is just raising. The second icon is still to
    // come, so there is one plus and no "all".
    Generator->OnFirstTargetReached.Subscribe(*Generator, &VoraFxUfoGenerator::CancelUfos);
    Generator->StartUfos(2);
    EXPECT_EQ(Finish(), "focus + hit first unfocus complete ");
}

TEST_F(FlyingIconTest, AScreenThatClosesInMidFlightLetsThePurseGo)
{
    Show(FirstPurse);
    Generator->StartUfos(4);
    // The handler is subscribed through Page, which outlives the generator it destroys. The purse
    // must still get its "unfocus", while "complete" is no longer heard.
    Generator->OnFirstTargetReached.Subscribe(*Page, [&] {
        Generator->CancelUfos();
        Generator->Owner().Destroy();
    });
    EXPECT_EQ(Finish(), "focus + hit first unfocus ");
}

TEST_F(FlyingIconTest, SpreadsStayWithinTheirShapeOnAScaledCanvas)
{
    Show(FirstPurse, R"("FromTargetItem": {"SpreadSetup":
        {"SpreadType": "Circle", "InnerRadius": 40, "OuterRadius": 60, "AngleOffset": 90, "AngleSlice": 90, "MinAreaX": 0.75, "MaxAreaX": 9}})");
    const auto launch = [&] {
        Generator->StartUfos(20);
        std::vector<Vector3> offsets;
        // No frame passes between the launch and this loop, so the offsets are starting points.
        // The list must hold the newest launch only, or the circle's icons would fail the check of
        // the rectangle.
        for (const ObjectRef<VoraFxUfo>& icon : Generator->VoraFxUfoList())
            offsets.push_back(icon->Owner().Position() - Generator->Owner().Position());
        return offsets;
    };
    for (const Vector3 offset : launch()) {
        // The screen is 1280 wide and the reference 2560, so canvas units count half: radii of 40
        // to 60 become 20 to 30, which is 25 give or take 5. Angles from 90 to 180 degrees lie to
        // the upper left.
        EXPECT_NEAR(glm::length(offset), 25, 5.01);
        EXPECT_TRUE(offset.x < 0.01f && offset.y > -0.01f);
    }
    Generator->FromTargetItem.SpreadSetup.SpreadType = SpreadType::RectArea;
    for (const Vector3 offset : launch()) {
        // The source is 400 by 200, or 200 by 100 on the screen. MinAreaX 0.75 starts at 0.75 *
        // 200 - 100 = 50, and MaxAreaX 9 is held to the right edge at 100. The height is not
        // limited, hence -50 to 50.
        EXPECT_NEAR(offset.x, 75, 25.01);
        EXPECT_NEAR(offset.y, 0, 50.01);
    }
}

TEST_F(FlyingIconTest, ATargetBeforeAnotherCameraIsMetOnTheScreen)
{
    Show(FirstPurse);
    SceneObject& target = Build(R"({"children": [
        {"name": "Eye", "position": [3, 8, -9], "rotation": [30, 20, 0], "components": [{"_t": "Camera"}]},
        {"name": "Bar", "components": [{"_t": "Canvas", "Camera": "../Eye"}],
         "children": [{"name": "Purse", "components": [{"_t": "Rectangle", "X": 300, "Y": 200}]}]}]})")
                              .At("Bar/Purse");
    Generator->ToTargetItem = {.ItemType = TargetItemType::SceneObject, .Item = target};
    Generator->StartUfos(1);
    // The target is no purse, so no "focus" is heard at the launch and the first word means that
    // the icon has arrived.
    StepUntil([&] { return !Heard.empty(); });
    // The two canvases have different cameras, so only screen points can be compared. The target's
    // canvas has no scaler: 640 + 300 and 360 + 200 give 940 and 560.
    EXPECT_LT(glm::distance(Hand::PointOf(Icon(0).Owner()), Vector2(940, 560)), 1);
}

TEST_F(FlyingIconTest, AGeneratorGivesItsLooksOnlyWhenItIsToldTo)
{
    Show(FirstPurse, R"("SelectedLayerOrderId": "Onboarding", "VoraFxUfoCustomizer": {"VoraFxCustomizePropertiesList": [
        {"Name": "Icon", "SpriteSetupList": [{"Sprite": "toys/gem", "MinScale": 2, "MaxScale": 3}]},
        {"Name": "icon", "SpriteSetupList": [{"Sprite": "toys/star"}]},
        {"Name": "Trail Renderer", "SizeMultiplierList": [{"MultiplierFactor": 2}], "GradientColorSetupList": [{"Gradient": ["#0000FF", "#0000FF"]}]},
        {"Name": "Trail Renderer", "SizeMultiplierList": [{"MultiplierFactor": 3}, {"MultiplierFactor": 4}]},
        {"Name": "Particle System Trail", "MinMaxGradientSetupList": [
            {"MinMaxGradient": "#00FF00"}, {"MinMaxColorType": "ColorBySpeed", "MinMaxGradient": "#FF0000"}]}]})");
    const auto picture = [&](std::size_t index) { return Icon(index).Owner().FindBelow<Image>(); };
    Generator->StartUfos(2);
    // The customizer is filled in but Customize is still off, so neither the sprites nor the layer
    // given above may show yet. The icons differ in scale even so.
    EXPECT_EQ(picture(0)->GetSprite(), AssetRef<Sprite>("toys/coin").Get());
    EXPECT_NE(picture(0)->Owner().LocalScale(), picture(1)->Owner().LocalScale());
    EXPECT_EQ(Icon(0).CanvasList.at(0)->GetSortingLayer(), SortingLayer::UI);

    Generator->VoraFxUfoCustomizer.Customize = true;
    Generator->StartUfos(1);
    const Trail& trail = *Icon(0).TrailRendererList.at(0);
    const Particles& sparks = *Icon(0).ParticlesList.at(0);
    // Names are matched by case: the later entry "icon" would otherwise have put the star here.
    EXPECT_EQ(picture(0)->GetSprite(), AssetRef<Sprite>("toys/gem").Get());
    EXPECT_NEAR(picture(0)->Owner().LocalScale().x, 2.5, 0.5);
    // Of two entries with one name the later one wins, and the only trail takes the first item of
    // its list, so 3 and not 4. The gradient survives from the earlier entry because the later one
    // sets none.
    EXPECT_EQ(trail.WidthMultiplier, 3);
    EXPECT_EQ(trail.Colours.Evaluate(0), (Colour{0, 0, 1}));
    EXPECT_EQ(sparks.StartColour.Colour, (Colour{0, 1, 0}));
    // There is one particle system, so only the first gradient of the list reaches it and the red
    // one for ColorBySpeed is left over.
    EXPECT_EQ(sparks.ColourBySpeed.Colour.Colour, Colour::White());
    for (const SortingLayer layer : {Icon(0).CanvasList.at(0)->GetSortingLayer(), trail.SortingLayer, sparks.SortingLayer})
        EXPECT_EQ(layer, SortingLayer::Onboarding);
}

TEST_F(FlyingIconTest, APurseThatNamesNoTargetIsOneItselfAndCallsWhomItsFileLists)
{
    Show(Nothing);
    // This item has the Id that Unknown carries while inactive. It names no TargetTransform, so
    // the icon must fly to the object itself, and its OnCollect list switches Glow on.
    SceneObject& purse = Build(R"({"position": [40, 50, 0], "children": [{"name": "Glow", "active": false}], "components": [
        {"_t": "BagItem", "Id": "Gems", "OnCollect": [{"Target": "Glow", "Method": "SetActive", "Argument": true}]}]})");
    Generator->StartUfos(1);
    StepUntil([&] { return purse.At("Glow").IsActive(); });
    EXPECT_LT(glm::distance(Icon(0).Owner().Position(), purse.Position()), 0.5f);
}

TEST_F(FlyingIconTest, TheLooksOfAnIconCanBeTakenDownAndGivenBack)
{
    Show(FirstPurse);
    Generator->StartUfos(1);
    VoraFxUfoCustomizer parts;
    parts.FindVoraFxCustomizeBaseList(Icon(0).Owner());
    // The parts found from outside must be the ones the icon lists itself; their order does not
    // matter.
    EXPECT_THAT(
        parts.VoraFxCustomizeBaseList, testing::UnorderedElementsAreArray(Icon(0).VoraFxUfoCustomizer.VoraFxCustomizeBaseList));

    Image& picture = *Icon(0).Owner().FindBelow<Image>();
    Trail& trail = *Icon(0).TrailRendererList.at(0);
    Particles& sparks = *Icon(0).ParticlesList.at(0);
    const auto look = [&] { return std::tuple(picture.GetSprite(), trail.WidthMultiplier, sparks.StartColour.Colour); };
    const auto before = look();
    // The properties are taken before the three changes below, one each to picture, trail and
    // particles, so that giving them back has something to undo.
    const std::vector<VoraFxCustomizeProperties> taken = parts.GetPropertyList();
    picture.SetSprite(nullptr);
    trail.WidthMultiplier = 77;
    sparks.StartColour.Colour = Colour::Black();
    parts.SetupByPropertiesList(taken);
    EXPECT_TRUE(look() == before);

    // One entry more than was taken guarantees a different length, which must count as a change.
    // So does a missing list, unless both are missing.
    const std::vector<VoraFxCustomizeProperties> more(taken.size() + 1);
    EXPECT_TRUE(VoraFxUfoCustomizer::CheckChange(&taken, &more));
    EXPECT_TRUE(VoraFxUfoCustomizer::CheckChange(&taken, nullptr));
    EXPECT_FALSE(VoraFxUfoCustomizer::CheckChange(nullptr, nullptr));
}

} // namespace
} // namespace Kwex::Tamber
