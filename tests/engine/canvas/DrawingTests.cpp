/*
 * Drives the drawing of canvases from end to end: builds scenes from text or by hand, steps
 * frames, then compares pixels, runs, vertices and work counters with what is expected. The
 * fixture registers a small test graphic and fixes the picture at 200 by 160, so the pixel
 * positions in the tests can be worked out from the layouts. A random meddler changes one canvas
 * in many small ways, and a fresh clone of the result serves as the reference picture. The
 * remaining tests each pin one rule, such as merging without reordering, scrolling without
 * rewriting, sorting around solid meshes, or reporting errors one time.
 */
#include "engine/canvas/Box.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/MeshWriter.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/RectangleMask.h"
#include "engine/canvas/ShapeMask.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/Clone.h"
#include "tests/engine/canvas/CanvasTesting.h"

#include <random>

namespace Orbis {

namespace {

constexpr Colour Red{1, 0, 0};
constexpr Colour Green{0, 1, 0};
constexpr Colour Blue{0, 0, 1};

/// Like a text: as many quads as it has letters, and a size that follows them.
class Dashes final : public Graphic {
public:
    // Registers Count as a member, so scene text can set it directly, without SetCount. That is
    // how a test gets a negative count into WriteMesh.
    static void Describe(TypeBuilder<Dashes>& type)
    {
        type.Name("Dashes");
        type.Base<Graphic>();
        type.Member("Count", &Dashes::Count);
    }

    // Marks everything after the change because Count feeds both Measure and WriteMesh: a new
    // count changes the preferred width as well as the number of quads.
    void SetCount(int count)
    {
        Count = count;
        MarkAll();
    }

    Sizes Measure(int axis) override { return {.Preferred = axis == Horizontal ? 4 * float(Count) : 8}; }

    // Writes one quad of 2 by 8 every 4 units from the corner of the area. With Count at 3 they
    // start at 0, 4 and 8, within the preferred width of 12. A count of zero writes nothing.
    void WriteMesh(MeshWriter& mesh) override
    {
        // Stands in for a graphic that fails while its mesh is written; the test of broken
        // graphics looks for this message among the reported errors.
        if (Count < 0)
            throw Error("No dashes.");
        for (int i = 0; i < Count; i++)
            mesh.AddFlat(Rect::At(mesh.Area().Corner() + Vector2(4 * i, 0), {2, 8}), GetColour());
    }

private:
    int Count = 3;
};

// Makes a new texture of one pixel on each call. Two sprites from two calls therefore never share
// a texture, even in the same colour, which matters wherever runs are counted.
Ref<Sprite> SpriteOf(Colour colour)
{
    const auto texture = MakeRef<Texture>(1, 1);
    const glm::u8vec4 bytes = colour.ToBytes();
    // Passes the four channels as one span of 4 bytes that starts at the red one; this relies on
    // glm keeping the components of a vector next to each other.
    texture->Write(0, 0, 1, 1, {&bytes.r, 4});
    return MakeRef<Sprite>(texture);
}

class DrawingTest : public PictureTest {
protected:
    DrawingTest()
    {
        // Has to come before a test builds a scene that names "Dashes" in its text.
        AddTypes<Dashes>();
        Resize(200, 160);
    }
};

/// Does to a canvas what screens do all the time, by chance.
class Meddler {
public:
    // The seed alone starts the generator, so the seed printed by a failing comparison brings back
    // the same series of random numbers.
    Meddler(SceneObject& canvas, unsigned seed) : Top(canvas), Chance(seed) {}

    void Grow(int count)
    {
        for (int i = 0; i < count; i++)
            Add();
    }

    // Applies one change out of 20, picked with equal chance, to an object picked at random. Some
    // changes draw again inside: destruction needs a 0 out of three, so about one call in 60
    // destroys something.
    void Change()
    {
        SceneObject& object = Any();
        // Top is the canvas the test keeps a reference to. It must not be destroyed, moved or hung
        // elsewhere, so picking it only adds a child.
        if (&object == &Top)
            return Add();
        Rectangle& place = Rectangle::Require(object);
        // The whole table is built on each call but one entry runs. The entries capture by
        // reference, which holds because the chosen one is called before object and place leave
        // scope.
        const std::function<void()> changes[] = {
            [&] { Add(); },
            [&] { object.SetActive(Pick(3) > 0); },
            [&] { Pick(3) == 0 ? object.Destroy() : object.SetSiblingIndex(Pick(4)); },
            [&] { Move(place, Vector2(Pick(100), Pick(80)) - 40.f); },
            [&] { Move(place, place.AnchoredPosition() + Vector2(0, Pick(20) - 10)); },
            [&] { place.SetSize({20 + 2 * Pick(40), 20 + 2 * Pick(40)}); },
            [&] { place.SetPivot(Vector2(Pick(3), Pick(3)) / 2.f); },
            [&] { object.SetLocalScale(Vector3(Pick(4) == 0 ? 0 : Pick(2) + 1)); },
            [&] { object.SetLocalAngles({0, 0, Pick(2) * 30}); },
            [&] { object.FindOrAdd<CanvasGroup>().SetAlpha(float(Pick(5)) / 4); },
            [&] { object.FindOrAdd<Dashes>().SetCount(Pick(30)); },
            [&] { object.FindOrAdd<Image>().SetSprite(Sprites[Pick(2)]); },
            [&] { object.FindOrAdd<Box>().SetRadius(float(Pick(12))); },
            [&] { object.FindOrAdd<Box>().SetMaskable(Pick(2)); },
            [&] { object.FindOrAdd<VerticalGroup>().SetSpacing(float(Pick(6))); },
            [&] { place.SetCarries(true); },
            [&] { AddMask(object); },
            [&] { ChangeCanvas(object.FindOrAdd<Canvas>()); },
            [&] { Rehang(object); },
            [&] { RemoveOrSwitchPart(object); },
        };
        changes[Pick(int(std::size(changes)))]();
    }

private:
    // Gives 0 to end - 1. The end must be above zero, since a remainder by zero is undefined;
    // callers that pass the size of a list need a list with something in it.
    int Pick(int end) { return int(Chance() % unsigned(end)); }

    // Includes inactive objects, so that sleeping ones are changed too and can be woken again by a
    // later SetActive.
    SceneObject& Any()
    {
        const auto all = Top.FindAllBelow<Rectangle>(Inactive::Include);
        return all[std::size_t(Pick(int(all.size())))]->Owner();
    }

    // Hangs the new object directly under Top one time in three, otherwise under any object, so
    // the tree grows deep as well as wide. Positions run from -55 to 64 across and -55 to 44 up,
    // around the middle of the parent; sizes are even numbers from 20 to 58.
    void Add()
    {
        SceneObject& object = (Pick(3) == 0 ? Top : Any()).AddChild("");
        object.Add<Rectangle>().Put(Vector2(0.5f), Vector2(Pick(120), Pick(100)) - 55.f, {20 + 2 * Pick(20), 20 + 2 * Pick(20)});
        if (Pick(3) == 0)
            object.Add<Image>().SetSprite(Sprites[Pick(2)]);
        else
            object.Add<Box>().SetColour(Colour::FromHex(std::uint32_t(Chance())));
        if (Pick(5) == 0)
            AddMask(object);
        Rectangle::Of(object)->SetCarries(Pick(3) == 0);
    }

    /// A group lets a child stray until its next layout, which the copy would have at once.
    static void Move(Rectangle& place, Vector2 position)
    {
        // Parent() is followed without a test for null. That works because Change has already
        // turned Top away, and the other objects hang below it.
        if (!place.Owner().Parent()->Find<LayoutGroup>())
            place.SetAnchoredPosition(position);
    }

    void AddMask(SceneObject& object)
    {
        // Keeps an object to one mask, whichever of the two kinds it got first.
        if (object.Find<Mask>())
            return;
        if (Pick(2))
            object.Add<RectangleMask>();
        else
            object.Add<ShapeMask>().SetShowGraphic(Pick(2));
    }

    void ChangeCanvas(Canvas& canvas)
    {
        // Overrides the sorting two times in three, with an order of -1, 0 or 1, so a nested
        // canvas may land below, level with or above its surroundings.
        canvas.SetOverrideSorting(Pick(3) > 0);
        canvas.SetSortingOrder(Pick(3) - 1);
    }

    void Rehang(SceneObject& object)
    {
        // A parent from inside the object's own branch would close a loop in the tree, so such a
        // pick is dropped and nothing changes.
        if (SceneObject& parent = Any(); !object.Holds(parent))
            object.SetParent(&parent, Pick(2) ? Keep::LocalPlace : Keep::WorldPlace);
    }

    void RemoveOrSwitchPart(SceneObject& object)
    {
        // The test for an empty list also protects Pick, which cannot take an end of zero.
        const auto parts = object.FindAll<CanvasPart>();
        if (parts.empty())
            return;
        CanvasPart& part = *parts[std::size_t(Pick(int(parts.size())))];
        if (Pick(2))
            part.Destroy();
        else
            part.SetEnabled(!part.IsEnabled());
    }

    SceneObject& Top;
    std::mt19937 Chance;
    const Ref<Sprite> Sprites[2]{SpriteOf(Red), SpriteOf(Blue)};
};

/// Pixels that differ by more than rounding can explain.
int Different(const Picture& first, const Picture& second)
{
    int count = 0;
    for (std::size_t i = 0; i < first.Pixels().size(); i++)
        count += glm::distance(Vector4(first.Pixels()[i]), Vector4(second.Pixels()[i])) > 12;
    return count;
}

} // namespace

/// Every shortcut must end where building at once does: kept meshes, moved and faded vertices, kept runs, sleeping objects.
TEST_F(DrawingTest, ChangesInStepsDrawTheSameAsAtOnce)
{
    for (unsigned seed = 0; seed < 100; seed++) {
        SceneObject& canvas = Build(CanvasText(""));
        Meddler meddler(canvas, seed);
        meddler.Grow(25);
        for (int i = 0; i < 120; i++) {
            meddler.Change();
            // Steps zero times for every third change and one time for the others. Changes 0 and 1
            // thus reach the same frame, while change 2 gets one of its own, so combined and
            // single changes are both covered.
            Step(i % 3 > 0);
        }
        Step();
        const Picture inSteps = Draw();
        // The clone starts without any of the drawing state gathered over the 120 changes. The old
        // canvas must be gone before the second Draw, or both would be in the picture.
        SceneObject& copy = Clone(canvas, nullptr);
        canvas.DestroyNow();
        // Leaves room for 10 of the 32,000 pixels, for edges that rounding puts on the other side.
        EXPECT_LE(Different(inSteps, Draw()), 10) << "seed " << seed;
        copy.DestroyNow();
    }
}

TEST_F(DrawingTest, RunsMergeButNeverAgainstTheOrder)
{
    // Cards of one texture under badges of another, side by side, and boxes over all.
    SceneObject& canvas = Build(CanvasText(""));
    const Ref<Sprite> card = SpriteOf(Red);
    const Ref<Sprite> badge = SpriteOf(Green);
    for (int i = 0; i < 6; i++) {
        SceneObject& object = canvas.AddChild("");
        object.Add<Rectangle>().Put({0, 0}, {i * 30, 0}, {20, 20});
        object.Add<Image>().SetSprite(card);
        object.AddChild("").Add<Image>().SetSprite(badge);
        object.AddChild("").Add<Box>().SetAlpha(0);
    }
    Step();
    // In tree order this would be card, badge, box six times over, or 18 runs. The cards are 20
    // wide and 30 apart, so nothing overlaps between neighbours and each kind can be gathered into
    // one run.
    EXPECT_EQ(canvas.Find<Canvas>()->Drawing()->Runs.size(), 3u);
    // The first card's badge now lies under the second card.
    Rectangle::Of(canvas.Child(0).Child(0))->SetAnchoredPosition({30, 0});
    // Hides the second card's own badge, which would cover the same pixel. The moved badge now
    // spans 30 to 50, and only if it is still drawn before the second card does pixel 40 stay red.
    canvas.Child(1).Child(0).Find<Image>()->SetAlpha(0);
    EXPECT_TRUE(HasColour(Draw(), 40, 10, Red));
}

TEST_F(DrawingTest, ScrollingACarrierMovesOnlyRuns)
{
    SceneObject& canvas = Build(CanvasText(R"({"components": [{"_t": "Box", "Colour": "#0000FF"}]},
        {"name": "View", "components": [{"_t": "Rectangle", "Fill": 40}, {"_t": "RectangleMask"}], "children": [
            {"name": "Content", "components": [{"_t": "Rectangle", "Carries": true, "Size": 20}],
             "children": [{"components": [{"_t": "Box", "Colour": "#FF0000"}]}]}]})"));
    Step();
    // Taken after the first Step, so the work of building is already counted. The copy is then
    // raised by the one settling expected, and comparing it whole shows that no other counter
    // moved.
    CanvasSystem::Counts wanted = CanvasSystem::Current().Work();
    Part(canvas, "View/Content").SetAnchoredPosition({0, 40});
    const Picture picture = Draw();
    // The view spans 40 to 120 in height. The content moves from 70–90 up to 110–130, so 115 is
    // red inside the mask, while at 125 the mask cuts it off and the blue ground shows.
    EXPECT_TRUE(HasColour(picture, 100, 115, Red));
    EXPECT_TRUE(HasColour(picture, 100, 125, Blue));
    wanted.Settled++;
    EXPECT_EQ(CanvasSystem::Current().Work(), wanted);
}

TEST_F(DrawingTest, SolidThingsStandBetweenCanvasesAndALiftedPartComesBack)
{
    SceneObject& top = Build(R"({"children": [{"name": "Eye", "components": [{"_t": "Camera"}]},
        {"name": "Far", "components": [{"_t": "Canvas", "Camera": "../Eye"}, {"_t": "Box", "Colour": "#0000FF"}],
         "children": [{"name": "Card", "components": [{"_t": "Rectangle", "Left": 0, "Size": 20}, {"_t": "Box", "Colour": "#00FF00"}]}]},
        {"position": [0, 0, 3], "scale": 2, "components": [{"_t": "MeshRenderer", "Mesh": "meshes/Coin"}]},
        {"components": [{"_t": "Canvas", "Camera": "../Eye", "PlaneDistance": 1, "SortingOrder": 10}],
         "children": [{"components": [{"_t": "Rectangle", "Left": 0, "Right": 100}, {"_t": "Box", "Colour": "#FF0000"}]}]}]})");
    const Picture picture = Draw();
    // From right to left: only the far canvas at 195, the coin hiding its blue at 103, the near
    // canvas over the coin at 97, and over the green card at 10.
    EXPECT_TRUE(HasColour(picture, 195, 80, Blue));
    EXPECT_FALSE(HasColour(picture, 103, 84, Blue, 60));
    EXPECT_TRUE(HasColour(picture, 97, 84, Red));
    EXPECT_TRUE(HasColour(picture, 10, 80, Red));

    // A canvas of its own in a higher layer lifts the card above the near canvas, although it
    // still hangs in the far one. Destroying that canvas takes effect with the Step, and the card
    // falls back under the red.
    Canvas& lifted = top.At("Far/Card").Add<Canvas>();
    lifted.SetOverrideSorting(true);
    lifted.SetSortingLayer(SortingLayer::Onboarding);
    EXPECT_TRUE(HasColour(Draw(), 10, 80, Green));
    lifted.Destroy();
    Step();
    EXPECT_TRUE(HasColour(Draw(), 10, 80, Red));
}

TEST_F(DrawingTest, WhatLeavesItsCanvassPlaneIsSeenAndTouchedWhereTheCameraSeesIt)
{
    Resize(200, 200);
    SceneObject& top = Build(R"({"children": [
        {"name": "Eye", "position": [3, 1, 0], "rotation": [10, 30, 0], "components": [{"_t": "Camera"}]},
        {"name": "Near", "components": [{"_t": "Canvas", "Camera": "../Eye", "PlaneDistance": 5}], "children": [
            {"name": "Goal", "components": [{"_t": "Rectangle", "X": 60, "Y": 60}]}]},
        {"name": "Far", "components": [{"_t": "Canvas", "Camera": "../Eye"}, {"_t": "Raycaster"}], "children": [
            {"name": "Arm", "scale": 0.5, "components": [{"_t": "Rectangle", "X": -30}], "children": [
                {"name": "Hand", "components": [{"_t": "Rectangle", "Size": 20}, {"_t": "Image", "Colour": "#FF0000"}]}]}]}]})");
    SceneObject& hand = top.At("Far/Arm/Hand");
    // Goal lies 60 right and up from the middle, at pixel 160. Hand is 20 wide and halved by its
    // arm to 10, then doubled by the shorter distance to 20, so it spans 150 to 170. Pixel 168
    // would miss it at its old size, which would end at 165.
    hand.SetPosition(top.At("Near/Goal").Position());
    EXPECT_THAT(OnScreen(Part(top, "Far/Arm/Hand")), IsNear(Rect{150, 150, 170, 170})) << "half as far, twice as large";
    EXPECT_TRUE(HasColour(Draw(), 168, 168, Red));
    EXPECT_EQ(Raycaster::TopmostAt({168, 168}).Object.Get(), &hand);

    Camera& camera = Part<Camera>(top, "Eye");
    camera.FieldOfView = 30;
    // Draws before asking for the position, so the point looked up is the one the hand had in this
    // picture under the new field of view.
    const Picture zoomed = Draw();
    const Vector2Int seen = camera.WorldToScreen(hand.Position());
    EXPECT_TRUE(HasColour(zoomed, seen.x, seen.y, Red));
    EXPECT_FALSE(HasColour(zoomed, 168, 168, Red));
}

TEST_F(DrawingTest, AllChannelsReachAnOwnMaterialUnchangedThoughTurnedAndFaded)
{
    struct Channels final : Graphic {
        static void Describe(TypeBuilder<Channels>& type)
        {
            type.Name("Channels");
            type.Base<Graphic>();
        }
        void WriteMesh(MeshWriter& mesh) override
        {
            for (LayerVertex& vertex : mesh.AddPicture(mesh.Area(), {}, Colour::White())) {
                // These values are not what turning by 70 degrees, scaling by 3 or normalising
                // would leave behind, so a channel that gets transformed on the way shows up in
                // the colour or in the count of vertices below.
                vertex.Position.z = 7;
                vertex.Normal = {0.8f, 0, 0};
                vertex.Tangent = {0, 0.4f, 0, 0};
                vertex.Uv[3].w = 0.2f;
            }
        }
    };
    // The shader file has to exist before the material named after it is made. Its paint function
    // turns one component of each channel into red, green and blue.
    WriteContent("shaders/Channels.glsl",
        "// blend: alpha\n#include \"Layer.glsl\"\n#ifndef VERTEX\n"
        "vec4 paint() { return vec4(v_normal.x, v_tangent.y, v_uv3.w, 1.0); }\n#endif\n");
    SceneObject& canvas = Build(CanvasText(R"({"components": [{"_t": "Box", "Colour": "black"}]},
        {"name": "A", "rotation": [0, 0, 70], "scale": 3, "components": [{"_t": "CanvasGroup", "Alpha": 0.5}]})"));
    canvas.At("A").Add<Channels>().SetMaterial(MakeRef<Material>("Channels"));
    // The group's alpha of 0.5 over black halves what was written: 0.8, 0.4 and 0.2 become 0.4,
    // 0.2 and 0.1.
    EXPECT_TRUE(HasColour(Draw(), 100, 80, {0.4f, 0.2f, 0.1f}));
    EXPECT_THAT(canvas.Find<Canvas>()->Drawing()->Vertices(),
        testing::Contains(testing::Field(&LayerVertex::Position, testing::Field(&Vector3::z, 7))).Times(4));
}

TEST_F(DrawingTest, ABrokenGraphicIsReportedOnceAndTheRestIsDrawn)
{
    Build(CanvasText(R"({"components": [{"_t": "Dashes", "Count": -1}]}, {"components": [{"_t": "Box", "Colour": "#FF0000"}]},
        {"components": [{"_t": "Image", "Sprite": "missing.png"}]})"));
    // Three frames give the failing graphic several chances to report again; the exact list of
    // errors below allows one entry for each broken part.
    Step(3);
    EXPECT_TRUE(HasColour(Draw(), 100, 80, Red));
    EXPECT_THAT(TakeErrors(), testing::UnorderedElementsAre(testing::HasSubstr("No dashes."), testing::HasSubstr("missing.png")));
    // An unknown style is different from a missing picture: it makes Build itself throw, so
    // nothing has to be stepped or drawn.
    EXPECT_THAT([] { Build(R"({"components": [{"_t": "Box", "Style": "buton mint"}]})"); },
        testing::ThrowsMessage<DataError>(testing::HasSubstr("a box of the theme")));
}

} // namespace Orbis
