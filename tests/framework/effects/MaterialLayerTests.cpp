/*
 * Checks a layer that takes a picture of its children and shows it through effect materials. The
 * layer copies its element below an OverlayRenderScene, the stage, and keeps the result in
 * RenderedSprite. Show builds one such element over a red child on a small black screen. Tests
 * then look at the picture itself through Taken, at the finished screen through Draw, or at the
 * number of new pictures through CountPictures.
 */
#include "engine/canvas/Graphic.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "framework/effects/layers/OverlayRenderScene.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"
#include "tests/support/PictureTest.h"

namespace Kwex::Tamber {
namespace {

constexpr Colour Red{1, 0, 0};
constexpr Colour Green{0, 1, 0};
constexpr Colour Blue{0, 0, 1};

/// Turns its graphic green when it starts, or switches its object off.
class LateStarter final : public Component {
public:
    static void Describe(TypeBuilder<LateStarter>& type)
    {
        type.Name("Tests.LateStarter");
        type.Base<Component>();
        type.Member("Hides", &LateStarter::Hides);
    }

    bool Hides = false;

private:
    void OnStarted() override
    {
        // The colour changes only when the component starts, so a picture shows by its colour
        // whether the copy had started before it was taken.
        Owner().Find<Graphic>()->SetColour(Green);
        Owner().SetActive(!Hides);
    }
};

/// A black screen of 160 by 120 pixels, and in its middle a layer over a red child.
class MaterialLayerTest : public PictureTest {
protected:
    MaterialLayerTest()
    {
        // The type must be known before Show builds JSON that names LateStarter.
        AddTypes<LateStarter>();
        Resize(160, 120);
    }

    // The further children are pasted in right behind Content, so a text for them has to begin
    // with a comma. The members must not be empty, as a comma stands before them.
    void Show(const std::string& members, const std::string& size = "[60, 40]", const std::string& furtherChildren = "")
    {
        Layer = Build(R"({"components": [{"_t": "Canvas"}], "children": [{"name": "Element",
            "components": [{"_t": "Rectangle", "Size": )"
            + size + R"(}, {"_t": "VoraFxMaterialLayer", )" + members + R"(}],
            "children": [{"name": "Content", "components": [{"_t": "Image", "Colour": "#FF0000"}]})"
            + furtherChildren + "]}]}")
                    .FindBelow<VoraFxMaterialLayer>();
        Step();
    }

    SceneObject* Child(std::string_view name) const { return Layer->Owner().FindAt(name); }
    Picture Taken() const { return Layer->RenderedSprite->Texture()->Read(); }
    ObjectRef<SceneObject> Copy() const
    {
        // Inactive objects are included because the stage is switched off between pictures, and a
        // kept copy below it with it. The stage itself must exist already.
        const auto copy = Layer->OverlayRenderScene->Owner().FindBelow<VoraFxMaterialLayer>(Inactive::Include);
        return copy ? &copy->Owner() : nullptr;
    }

    int CountPictures(int frames) const
    {
        int count = 0;
        for (int frame = 0; frame < frames; frame++) {
            // Every picture comes as a new sprite, so a changed reference means a new picture.
            // Holding the old one keeps its address from being used again for the next.
            const Ref<Sprite> before = Layer->RenderedSprite;
            Step();
            count += Layer->RenderedSprite != before;
        }
        return count;
    }

    ObjectRef<VoraFxMaterialLayer> Layer;
};

TEST_F(MaterialLayerTest, ThePictureLiesWhereTheContentWasWhateverTheMargins)
{
    Show(
        R"("UpdateMode": "OnStart", "HideContent": true, "Margins": [10, 4, 6, 0], "ImageMaterialSetupList": [{"Effect": "None"}])",
        "[100.7, 50.2]");
    const Picture taken = Taken();
    // Fractions of the size are dropped: 10 + 100 + 6 is 116 wide, and 50 rows with a margin of 4
    // make 54.
    EXPECT_EQ(Vector2Int(taken.Width(), taken.Height()), Vector2Int(116, 54));
    EXPECT_EQ(taken.At(10, 0), Red.ToBytes());
    EXPECT_EQ(taken.At(109, 49), Red.ToBytes());
    // The margins are clear: ten columns before the content, six after it, and the rows from 50
    // up. Row 0 is already content, as the last margin is 0.
    EXPECT_EQ(taken.At(9, 0).a + taken.At(110, 49).a + taken.At(109, 50).a, 0);

    EXPECT_FALSE(Child("Content")->IsActive());
    const Picture screen = Draw();
    // The content is hidden, so this red comes from the picture. 100 by 50 around the middle of
    // the screen covers columns 30 to 129 and rows 35 to 84; uneven margins must not shift that.
    EXPECT_TRUE(HasColour(screen, 31, 36, Red));
    EXPECT_TRUE(HasColour(screen, 128, 83, Red));
    EXPECT_TRUE(HasColour(screen, 28, 60, Colour::Black()));
    EXPECT_TRUE(HasColour(screen, 80, 86, Colour::Black()));
}

TEST_F(MaterialLayerTest, EffectsLieInTheirOrderAndNeverGetIntoThePicture)
{
    Show(R"("UpdateMode": "OnLateUpdate", "Margins": [20, 20, 20, 20], "ImageMaterialSetupList": [
        {"Effect": "Outline", "LayerOrder": "Back", "Values": {"_Width": 10, "_Color": "#0000FF"}},
        {"Effect": "Outline", "LayerOrder": "Back", "Values": {"_Width": 4}},
        {"Effect": "ColorAdjustment", "Values": {"_Invert": true, "_Color": "#FFFFFF80"}}])");
    // Four more pictures are taken with the effects already in place. Had an outline got into one
    // of them, it would be outlined again and the edges below would move.
    EXPECT_EQ(CountPictures(4), 4);
    const Picture screen = Draw();
    EXPECT_TRUE(HasColour(screen, 80, 60, {0.5f, 0.5f, 0.5f})); // half the inverse, over the content
    // The content ends at column 110. The white outline of 4 reaches 114 and the blue one of 10
    // reaches 120, so the later entry has to lie over the earlier one.
    EXPECT_TRUE(HasColour(screen, 112, 60, Colour::White()));
    EXPECT_TRUE(HasColour(screen, 118, 60, Blue));
    EXPECT_TRUE(HasColour(screen, 122, 60, Colour::Black()));
    // The widths are set on materials of the layer's own; the shared asset must keep its value.
    EXPECT_EQ(AssetRef<Material>("shaders/Outline.glsl")->GetFloat("_Width"), 6);
}

TEST_F(MaterialLayerTest, TheCopyBuildsNoHoldersAndLeavesTheStageStanding)
{
    Show(R"("UpdateMode": "OnStart", "KeepRenderedObject": true, "ImageMaterialSetupList": [{"Effect": "Blur"}])");
    const ObjectRef<OverlayRenderScene> stage = Layer->OverlayRenderScene;
    const ObjectRef<SceneObject> first = Copy();
    // The copy contains a layer too. If that one built holders for itself, there would be more
    // than three children.
    EXPECT_EQ(first->ChildCount(), 3);
    EXPECT_FALSE(stage->Owner().IsActive());

    Layer->PreRenderUpdate();
    // The kept copy makes way for the new one, while the stage is used again instead of being
    // built a second time.
    Step(2);
    EXPECT_FALSE(first);
    ASSERT_TRUE(stage);
    EXPECT_EQ(Scenes::Current().FindAll<OverlayRenderScene>(Inactive::Include).size(), 1u);

    Layer->Owner().Destroy();
    Step(2);
    EXPECT_FALSE(stage);
}

TEST_F(MaterialLayerTest, ItCanWaitUntilTheCopyHasStarted)
{
    Show(R"("WaitInstanceStartMethod": true)", "[60, 40]", R"(,
        {"name": "Late", "components": [{"_t": "Rectangle", "Size": [10, 10]}, {"_t": "Image"}, {"_t": "LateStarter"}]},
        {"name": "Shy", "components": [{"_t": "Image"}, {"_t": "LateStarter", "Hides": true}]},
        {"name": "Off", "active": false})");
    // The original has started long ago and is now blue. Its copy begins blue as well and turns
    // green only on its own start, so green in the picture proves the wait.
    Child("Late")->Find<Graphic>()->SetColour(Blue);
    Layer->PreRenderUpdate();
    const ObjectRef<SceneObject> copy = Copy();
    // While the first copy waits for its start, another call must not replace it or add a second
    // one.
    Layer->PreRenderUpdate();
    EXPECT_TRUE(copy == Copy()) << "one picture at a time";
    EXPECT_FALSE(Layer->RenderedSprite);

    ASSERT_EQ(CountPictures(3), 1);
    // Late covers only the 10 by 10 pixels in the middle. The corner is red because Shy, also
    // green by then, has switched itself off.
    EXPECT_EQ(Taken().At(30, 20), Green.ToBytes());
    EXPECT_EQ(Taken().At(5, 5), Red.ToBytes());
    EXPECT_FALSE(copy);
    EXPECT_FALSE(Child("Off")->IsActive());

    // A screen that closes while it waits.
    Layer->PreRenderUpdate();
    // The layer goes while its copy is still waiting, and the stage must not be left behind.
    Layer->Owner().Destroy();
    Step(3);
    EXPECT_FALSE(Scenes::Current().Find<OverlayRenderScene>(Inactive::Include));
}

TEST_F(MaterialLayerTest, EachModeTakesAsManyPicturesAsItSays)
{
    // The numbers are for 33 frames: skipping by 3 gives 33 / 3 = 11, and at 4 a second the time
    // holds two full quarters but not three. With DeleteContent the first picture leaves nothing
    // for a second.
    const std::pair<const char*, int> cases[] = {
        {R"("UpdateMode": "OnMethodCall")", 0},
        {R"("UpdateMode": "OnStart")", 0},
        {R"("UpdateMode": "UpdateSkipFrame", "FrameSkip": 3)", 11},
        {R"("UpdateMode": "FixedFramerate", "Fps": 4)", 2},
        {R"("UpdateMode": "OnLateUpdate", "AvoidUpdate": true)", 0},
        {R"("UpdateMode": "UpdateSkipFrame", "FrameSkip": 5, "DeleteContent": true)", 1},
    };
    for (const auto& [members, pictures] : cases) {
        Show(members, "[8, 8]");
        // Switching the object off and on is not a second start, so OnStart takes no further
        // picture. Its only one was taken in Show, before the counting.
        Layer->Owner().SetActive(false);
        Layer->Owner().SetActive(true);
        EXPECT_EQ(CountPictures(33), pictures) << members;
        EXPECT_EQ(Child("Content") == nullptr, Layer->DeleteContent) << members;
        Layer->Owner().Destroy();
    }
}

TEST_F(MaterialLayerTest, APictureTakenAtTheStartFollowsTheElementsSize)
{
    Show(R"("UpdateMode": "OnStart", "HideContent": true, "ImageMaterialSetupList": [{"Effect": "None"}])");
    EXPECT_EQ(CountPictures(3), 0);
    Rectangle::Of(Layer->Owner())->SetSizeDelta({100, 20});
    EXPECT_EQ(CountPictures(3), 1);
    const Picture screen = Draw();
    // The element now covers columns 30 to 129 and rows 50 to 69. Row 75 lay inside the old height
    // of 40, so black there shows that the old picture is gone.
    EXPECT_TRUE(HasColour(screen, 32, 60, Red));
    EXPECT_TRUE(HasColour(screen, 80, 75, Colour::Black()));
}

TEST_F(MaterialLayerTest, TheContentCanBeShownPlainUntilTheNextPicture)
{
    Show(R"("HideContent": true, "ImageMaterialSetupList": [{"Effect": "ColorAdjustment", "Values": {"_Invert": true}}])");
    const Colour inverse{0, 1, 1};
    // The second round shows that ShowPlain is no end state: the next picture hides the content
    // again.
    for (int time = 0; time < 2; time++) {
        Layer->PreRenderUpdate();
        EXPECT_TRUE(HasColour(Draw(), 80, 60, inverse));
        Layer->ShowPlain();
        EXPECT_TRUE(HasColour(Draw(), 80, 60, Red));
    }
}

TEST_F(MaterialLayerTest, DeletedContentLeavesItsPictureBehind)
{
    Show(
        R"("UpdateMode": "OnStart", "DeleteContent": true, "MoveLayersToFirstObject": true, "ImageMaterialSetupList": [{"Effect": "Blur"}])");
    // The content is gone since the first picture. Taking another one now must not replace it with
    // an empty one, and the holders must not have gone with the first child either.
    Layer->PreRenderUpdate();
    EXPECT_FALSE(Child("Content"));
    EXPECT_TRUE(HasColour(Draw(), 80, 60, Red));
}

TEST_F(MaterialLayerTest, ABlurredPictureIsSmallerButNeverEmpty)
{
    Show(R"("UpdateMode": "OnStart", "BlurRender": true, "BlurAmount": 8, "Margins": [28, 20, 28, 20])", "[60, 14]");
    const Picture taken = Taken();
    // With its margins the element is 116 by 54. The blurred picture has about a fifth of that,
    // rounded down to 23 by 10.
    ASSERT_EQ(Vector2Int(taken.Width(), taken.Height()), Vector2Int(23, 10));
    EXPECT_THAT(taken.At(11, 5).a, testing::AllOf(testing::Gt(40), testing::Lt(200)));
    // Clear pixels around the content thin out the alpha in the middle, but their colour must not
    // be mixed in, or red would darken.
    EXPECT_GT(taken.At(11, 5).r, 245) << "what is clear lends no black";

    Show(R"("UpdateMode": "OnStart", "BlurRender": true)", "[3, 0]");
    // A height of 0 would give a picture without pixels, so each side is held to at least one.
    EXPECT_EQ(Layer->RenderedSprite->Size(), Vector2(1));
}

TEST(OverlayRenderSceneTest, TheBlurTakesItsSamplesFromTheLowerLeft)
{
    Picture ramp(10, 1);
    // Each column holds 20 times its index, so a sum tells which columns were read: 80, 80, 80 and
    // 100 are columns 4, 4, 4 and 5.
    for (int x = 0; x < 10; x++)
        ramp.At(x, 0) = PackedColour(20 * x);
    EXPECT_EQ(OverlayRenderScene::GetColorMergedArea(ramp, 8, 0, 1, 4).r, (80 + 80 + 80 + 100) / 4);
    EXPECT_EQ(OverlayRenderScene::GetColorMergedArea(ramp, 2, 0, 8, 4).r, (0 + 0 + 40 + 80) / 4);
}

TEST_F(MaterialLayerTest, ThingsInTheWorldAreTakenEachByItselfAndStayInPlace)
{
    const auto layerOver = [](const std::string& colour, const std::string& x) {
        return R"({"position": [)" + x
            + R"(, 0, 5], "components": [{"_t": "VoraFxMaterialLayer", "UpdateMode": "OnStart", "HideContent": true,
            "WaitInstanceStartMethod": true, "RenderSize": {"Y": 0.2, "Width": 60, "Height": 60}, "ImageMaterialSetupList": [{"Effect": "None"}]}],
            "children": [{"position": [0, 0.3, 0], "components": [
                {"_t": "SpriteRenderer", "Sprite": "white.png", "Colour": ")"
            + colour + R"("}]}]})";
    };
    WriteContent("white.png", Picture(20, 20, PackedColour(255)).ToPng());
    Build(R"({"children": [{"components": [{"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 0.6}]}, )"
        + layerOver("#FF0000", "-0.4") + ", " + layerOver("#0000FF", "0.4") + "]}");
    // Both layers wait for their copies to start, so the pictures need a few frames.
    Step(3);
    const Picture screen = Draw();
    // The camera shows 1.2 units on 120 rows, which is 100 pixels a unit. The red sprite is 20
    // pixels wide around column 60 + 20 - 40 = 40 and row 60 + 30 = 90, so it covers 30 to 49 and
    // 80 to 99.
    EXPECT_TRUE(HasColour(screen, 32, 82, Red));
    EXPECT_TRUE(HasColour(screen, 128, 98, Blue));
    EXPECT_TRUE(HasColour(screen, 40, 77, Colour::Black()));
    EXPECT_TRUE(HasColour(screen, 132, 90, Colour::Black()));
}

TEST_F(MaterialLayerTest, EveryEffectLoadsAndAMisspeltPropertyIsRefused)
{
    for (const MaterialSetup& setup : VoraFxMaterialsConfig::Load()->MaterialSetupList)
        EXPECT_NO_THROW(VoraFxMaterialsConfig::Load()->GetMaterialSetup(setup.MaterialType));
    // The error must list the properties the effect does have, so that a misspelt name in a file
    // can be corrected from the message.
    EXPECT_THAT([&] { Show(R"("ImageMaterialSetupList": [{"Effect": "Outline", "Values": {"_Widht": 2}}])"); },
        testing::ThrowsMessage<DataError>(testing::HasSubstr("_Color, _Width")));
}

TEST_F(MaterialLayerTest, EffectsMayHangBelowTheFirstChildOutsideItsGroupAndPreviewsGo)
{
    Show(R"("MoveLayersToFirstObject": true, "PreviewImage": "Preview", "ImageMaterialSetupList": [{"Effect": "Outline"}])",
        "[60, 40]", R"(, {"name": "Preview", "components": [{"_t": "Image"}]})");
    EXPECT_FALSE(Child("Preview"));
    // A group arranges its children in a row. The holder also hangs below Content now, so it must
    // be left out or its picture would move away from the element.
    Child("Content")->Add<HorizontalGroup>();
    Layer->PreRenderUpdate();
    Draw();
    const SceneObject* const holder = Child("Content/OverlayImagesHolder-Front");
    ASSERT_TRUE(holder && holder->IsActive());
    EXPECT_EQ(holder->Child(0).Position(), Layer->Owner().Position());
}

TEST_F(MaterialLayerTest, AMapAndAWholeNumberReachTheMaterialAndARateOfNoneIsRefused)
{
    Show(
        R"("UpdateMode": "FixedFramerate", "ImageMaterialSetupList": [{"Effect": "Displace", "Values": {"_Map": "toys/coin"}}])");
    // A missing Fps is reported and not thrown, so the layer still exists and its materials can be
    // looked at below.
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("Fps")));
    Material& material = *Layer->ImageMaterialSetupList.at(0).Material;
    EXPECT_EQ(material.GetTexture("_Map"), AssetRef<Sprite>("toys/coin")->Texture());

    // Float and Int hold different numbers, so reading the field that does not fit the type would
    // show as 1.
    const MaterialProperty whole{
        .PropertyName = "_MapStrength", .MaterialPropertyType = MaterialPropertyType::Int, .Float = 1, .Int = 7};
    VoraFxMaterialConfigSetter::UpdateMaterial(material, {.MaterialPropertiesSetup = {{whole}}});
    EXPECT_EQ(material.GetInt("_MapStrength"), 7);
}

} // namespace
} // namespace Kwex::Tamber
