/*
 * Checks the design elements on three levels: the mesh a graphic writes, the styles a component
 * hands to its label, box or sprite, and the pixels that are finally drawn. Images looks at
 * vertices, Controls drives buttons and toggles through pointer and lock states, and
 * DesignPictures compares drawn pictures. Setters such as SetColor store a choice that a text or
 * sprite shows after UpdateDesign, which is why tests call it before looking.
 */
#include "engine/canvas/MeshWriter.h"
#include "engine/canvas/Theme.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/Clone.h"
#include "engine/text/Label.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/elements/DsImage.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/elements/DsToggle.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "tests/framework/design/DesignTest.h"

namespace Kwex::Tamber {
namespace {

using Elements = DesignTest;

// Calls WriteMesh directly, so a test sees the vertices without drawing a frame.
MeshWriter MeshOf(Graphic& graphic)
{
    MeshWriter mesh(graphic.Place().Area());
    graphic.WriteMesh(mesh);
    return mesh;
}

Rect BoundsOf(const MeshWriter& mesh)
{
    // Starts from the first vertex, not from an empty Rect, which could pull the origin into the
    // bounds. The mesh must have at least one vertex.
    Rect bounds = Rect::At(mesh.Vertices().front().Position, Vector2(0));
    for (const LayerVertex& vertex : mesh.Vertices())
        bounds = bounds.Joined(Rect::At(vertex.Position, Vector2(0)));
    return bounds;
}

Ref<Sprite> SpriteOf(const Picture& picture)
{
    return MakeRef<Sprite>(MakeRef<Texture>(picture));
}

class Images : public DesignTest {
protected:
    // The sprite is always 100 by 100, so expected numbers follow from the margins and the place
    // alone.
    static DsImage& ImageWith(std::string_view members, std::string_view place = R"("Size": 100)")
    {
        const std::string text
            = fmt::format(R"({{"components": [{{"_t": "Rectangle", {}}}, {{"_t": "DsImage", {}}}]}})", place, members);
        DsImage& image = *OnCanvas(text).Find<DsImage>();
        image.SetSprite(SpriteOf(Picture(100, 100)));
        return image;
    }
};

TEST_F(Images, TheVisibleShapeFillsTheRectangle)
{
    DsImage& image = ImageWith(R"("Margin": [10, 20, 10, 0])");
    // The margins lie outside the rectangle of -50 to 50: 10 on the left and right give -60 and
    // 60, 20 at the top gives 70, and 0 at the bottom leaves -50.
    EXPECT_THAT(BoundsOf(MeshOf(image)), IsNear(Rect{-60, -50, 60, 70}));
    // The native size leaves the margins out: 100 - 10 - 10 = 80 wide and 100 - 20 - 0 = 80 high.
    image.SetNativeSize();
    EXPECT_EQ(image.Place().Size(), Vector2(80, 80));
    // Without width there is nothing to draw, not even the margins.
    image.Place().SetSize({0, 80});
    EXPECT_THAT(MeshOf(image).Vertices(), IsEmpty());
}

TEST_F(Images, FullSizeAndExtraSpaceCountFromTheRealSizeOfAStretchedRectangle)
{
    DsImage& image
        = ImageWith(R"("FullSizedShape": true, "UseExtraSpace": true, "ExtraSpace": [10, 0, 0, 20])", R"("Fill": true)");
    // The rectangle fills the canvas, so its size is known after layout and not from the template.
    const Vector2 size = image.Place().Size();
    const MeshWriter mesh = MeshOf(image);
    EXPECT_THAT(BoundsOf(mesh), IsNear(Rect{-size.x / 2 - 10, -size.y / 2, size.x / 2, size.y / 2 + 20}));
    // Texture coordinates run past 0 and 1 by the share of the extra space, so the picture keeps
    // its scale instead of stretching into it.
    EXPECT_FLOAT_EQ(mesh.Vertices()[0].Uv[0].x, -10 / size.x);
    EXPECT_FLOAT_EQ(mesh.Vertices()[2].Uv[0].y, 1 + 20 / size.y);
}

TEST_F(Images, AGradientRunsOverAllNineSlices)
{
    DsImage& image = ImageWith(R"("Type": "Sliced", "FillCentre": false,
        "Colours": {"ComponentParameters": {"Color1": "#000000", "Color2": "#C80000", "Orientation": "Vertical"}})");
    image.GetSprite()->Border = Vector4(25);
    const MeshWriter mesh = MeshOf(image);
    // Nine slices without the centre are 8 quads of 4 vertices.
    ASSERT_EQ(mesh.Vertices().size(), 32u);
    // Red rises from 0 at y = -50 to 200, which is C8, at y = 50. A vertex on the lower border at
    // y = -25 must therefore have 50; a gradient that began anew in each slice would not.
    for (const LayerVertex& vertex : mesh.Vertices())
        EXPECT_NEAR(vertex.Colour.r, 2 * (vertex.Position.y + 50), 1);
}

TEST_F(Elements, ATextTakesItsPresetWholeAndKeepsWhatThePresetLeavesOpen)
{
    SceneObject& object
        = OnCanvas(R"({"components": [{"_t": "Label", "Style": "body", "Italic": true, "Alignment": "Right"}, {"_t": "DsText",
        "Style": {"ComponentParameters": {"MaxSize": 40, "Bold": true, "ForceStyleCaps": true, "SelectedFontStyleCaps": "UpperCase"}}}]})");
    const Label& label = *object.Find<Label>();
    const Ref<Font> font = label.GetFont();
    // The preset says nothing of italics, yet the label loses its own: the font style is replaced
    // as a whole. Its alignment and colour, which the preset leaves open, stay.
    EXPECT_TRUE(label.Style().Bold && !label.Style().Italic && label.Style().Case == LetterCase::Upper);
    EXPECT_EQ(label.Style().Alignment, TextAlignment::Right);
    EXPECT_EQ(label.GetColour(), Named("ink"));

    DsText& text = *object.Find<DsText>();
    text.SetTextPreset("title");
    text.SetColor("sun");
    // The new preset is stored but not yet applied, so the old size still shows.
    EXPECT_EQ(label.Style().Size, 40);
    text.UpdateDesign();
    EXPECT_EQ(label.Style().Size, Theme::Current().Text("title").Size);
    EXPECT_GT(label.Style().OutlineWidth, 0);
    // The title preset brings a font of its own along.
    EXPECT_NE(label.GetFont(), font);
    EXPECT_EQ(label.GetColour(), Named("sun"));
}

TEST_F(Elements, ATextShrinksToFitThoughItsPresetNamesNoMinimum)
{
    SceneObject& object
        = OnCanvas(R"({"components": [{"_t": "Rectangle", "Size": [100, 60]}, {"_t": "Label", "Text": "Personalizar"},
        {"_t": "DsText", "Style": {"ComponentParameters": {"MaxSize": 40}}}]})");
    // Lays the text out at once, without a step. At size 40 the word is far wider than 100, so it
    // has to shrink rather than break into a second line.
    const TextBlock& text = object.Find<Label>()->UpdateNow();
    EXPECT_LT(text.DrawnSize(), 20);
    EXPECT_EQ(text.LineCount(), 1u);
}

TEST_F(Elements, ATextInTheWorldTakesPresetsButNotByName)
{
    SceneObject& object
        = Build(R"({"components": [{"_t": "WorldLabel"}, {"_t": "DsText", "Style": "heading", "Colour": "sun"}]})");
    DsText& text = *object.Find<DsText>();
    // Setting a colour by name has no effect on a text in the world, which stays "sun"; the
    // alignment set below does arrive.
    text.SetColor("mint");
    text.SetTextAlignmentOptions(TextAlignment::Right);
    text.UpdateDesign();
    const Lettering& label = *object.Find<Lettering>();
    EXPECT_EQ(label.GetColour(), Named("sun"));
    EXPECT_EQ(label.Style().Size, Theme::Current().Text("heading").Size);
    EXPECT_EQ(label.Style().Alignment, TextAlignment::Right);
}

TEST_F(Elements, ASpriteRendererKeepsItsColourUnlessOverridden)
{
    SceneObject& object = Build(R"({"components": [{"_t": "SpriteRenderer", "Colour": "sky"},
        {"_t": "DsSpriteRenderer", "DsImageComponent": "coin", "DsColorComponent": "mint"}]})");
    DsSpriteRenderer& sprite = *object.Find<DsSpriteRenderer>();
    EXPECT_EQ(sprite.Renderer().Sprite.Get(), AssetRef<Sprite>("toys/coin").Get());
    // The image component is applied, but the colour component "mint" is left aside until
    // OverrideColor is set.
    EXPECT_EQ(sprite.Renderer().Colour, Named("sky"));
    sprite.OverrideColor = true;
    sprite.UpdateDesign();
    EXPECT_EQ(sprite.Renderer().Colour, Named("mint"));
}

TEST_F(Elements, AChangedShapeShowsInEveryBoxThatHasIt)
{
    // The template names no Box; DsImageSolid brings one along, and that is what draws the shape.
    const auto box = [](std::string_view style) {
        return OnCanvas(fmt::format(R"({{"components": [{{"_t": "DsImageSolid", "Style": "{}"}}]}})", style)).Find<Box>();
    };
    const ObjectRef<Box> button = box("button sun");
    const ObjectRef<Box> panel = box("panel paper");
    const Vector4 before = panel->Look().Radii;
    // Changing the shared "button" shape must reach boxes that already exist, whatever their
    // colour. An unknown id is passed over without an error.
    for (const char* const id : {"button", "nobody"})
        DsImageSolid::UpdatePreset({.Id = id, .ComponentParameters = {.BorderSettingsRadius = {3, 3, 3, 3}}});
    EXPECT_EQ(button->Look().Radii, Vector4(3));
    EXPECT_EQ(panel->Look().Radii, before);
}

// Builds a control on a face with two texts. "Text" has no colour of its own and follows the fill
// behind it, while "Note" asks for coral and keeps it unless the control is locked.
class Controls : public DesignTest {
protected:
    template <class Control>
    Control& Make(std::string_view control)
    {
        // The control text is pasted into the list of components, so it may hold several,
        // separated by commas.
        Face = OnCanvas(fmt::format(R"({{"components": [{{"_t": "DsImageSolid", "Style": "button sun"}}, {}], "children": [
            {{"name": "Text", "components": [{{"_t": "Label", "Style": "button"}}]}},
            {{"name": "Note", "components": [{{"_t": "Label", "Style": "small", "Colour": "coral"}}]}}]}})",
            control));
        return *Face->Find<Control>();
    }

    /// The face's shape and fill, and the colours of its texts.
    void ExpectLook(std::string_view style, std::string_view text, std::string_view note) const
    {
        const DsImageSolid& solid = *Face->Find<DsImageSolid>();
        EXPECT_EQ(solid.GetSolidComponent().SelectedId + " " + solid.GetFillColorComponent().SelectedId, style);
        // A lip tells the normal look from the locked one, which lies flat.
        EXPECT_GT(solid.Lip(), 0) << style;
        EXPECT_THAT(Part<Label>(*Face, "Text").GetColour(), IsColour(Named(text))) << style;
        EXPECT_THAT(Part<Label>(*Face, "Note").GetColour(), IsColour(Named(note))) << style;
    }

    void ExpectLocked() const
    {
        // Locked means the "well" fill, no lip, no shadow and pale texts, also for "Note" with its
        // own colour. The rounded corners of the shape remain.
        const BoxStyle& look = Face->Find<Box>()->Look();
        EXPECT_THAT(look.Fill, IsColour(DsColorComponent::OfPreset("well").GetColor()));
        EXPECT_TRUE(Face->Find<Box>()->Lip() == 0 && look.Shadow.A == 0 && look.Radii.x > 0);
        for (const ObjectRef<Label>& label : Face->FindAllBelow<Label>())
            EXPECT_THAT(label->GetColour(), IsColour(Named("ink.light"))) << label->OwnerName();
    }

    // A reference that can be pointed elsewhere, as one test goes on with a clone of the face.
    ObjectRef<SceneObject> Face;
    PointerEvent Pointer;
};

TEST_F(Controls, AButtonShowsItsPresetForEachStateAndTheFirstEntryForTheRest)
{
    // "Yes" gives one style for all states, "Pass" one for each state. A style that is just a
    // colour, like "mint", keeps the shape "button" of the face.
    DsButton& button = Make<DsButton>(
        R"({"_t": "DsButton", "Presets": {"Yes": "mint", "Pass": {"Normal": "grape", "Highlighted": "small sky"}}})");
    ExpectLook("button mint", "ink", "coral");
    button.ChangeTo("Pass");
    // An unknown name changes nothing, so "Pass" stays chosen.
    button.ChangeTo("Nobody");
    ExpectLook("button grape", "#FFFFFF", "coral");
    button.OnPointerEnter(Pointer);
    ExpectLook("small sky", "ink", "coral");
    button.OnPointerDown(Pointer);
    // "Pass" has no entry for a pressed button, so its first one, "Normal", is used, and the shape
    // goes back from "small" to "button".
    ExpectLook("button grape", "#FFFFFF", "coral");
    button.SetInteractable(false);
    ExpectLocked();
    // The presets are numbered 0 and 1, so 2 lies past the end. The call does not throw, and the
    // face is grape again after the unlock.
    button.ChangeTo(2);
    button.SetInteractable(true);
    button.OnPointerEnter(Pointer);
    ExpectLook("button grape", "#FFFFFF", "coral");
    button.ChangeTo(0);
    ExpectLook("button mint", "ink", "coral");
}

TEST_F(Controls, AButtonWithoutPresetsLeavesItsFaceToOthersButLiesFlatWhileLocked)
{
    DsButton& button = Make<DsButton>(R"({"_t": "DsButton"})");
    // Styles the box directly, behind the back of the button, which without presets must not undo
    // it on a pointer event.
    Face->Find<Box>()->SetStyle("small grape");
    button.OnPointerEnter(Pointer);
    ExpectLook("small grape", "#FFFFFF", "coral");
    button.SetInteractable(false);
    // A pointer event on a locked button must not bring the normal look back.
    button.OnPointerExit(Pointer);
    ExpectLocked();
    // Cloned while locked: the copy must also know the look to return to. From here on the button
    // has to be looked up again, as the old reference belongs to the original.
    Face = Clone(*Face, Face->Parent());
    Face->Find<DsButton>()->SetInteractable(true);
    ExpectLook("small grape", "#FFFFFF", "coral");
}

TEST_F(Controls, WhatRestylesALockedButtonShowsOnceItIsUnlocked)
{
    DsButton& button = Make<DsButton>(R"({"_t": "DsButton"}, {"_t": "DsLayoutChanger",
        "Layouts": {"Dear": {}, "Free": {".": {"Solid": "small grape"}, "Note": {"Colour": "mint"}}}})");
    button.SetInteractable(false);
    // The layout sets a new shape, fill and text colour under the lock. They must be remembered,
    // not shown, until the unlock.
    Face->Find<DsLayoutChanger>()->ChangeTo("Free");
    ExpectLocked();
    button.SetInteractable(true);
    ExpectLook("small grape", "#FFFFFF", "mint");
}

TEST_F(Controls, AToggleThatIsSetWhileLockedAndHiddenKeepsItsFace)
{
    DsToggle& toggle
        = Make<DsToggle>(R"({"_t": "DsToggle", "Enabled": false, "Interactable": false, "States": {"Selected": "grape"}})");
    // Turned on and off again while disabled and locked, so neither change can be seen at the
    // time.
    toggle.SetIsOn(true);
    toggle.SetIsOn(false);
    toggle.SetEnabled(true);
    ExpectLocked();
    toggle.SetInteractable(true);
    // States names nothing but "Selected", so a toggle that is off shows the style the face was
    // built with.
    ExpectLook("button sun", "ink", "coral");
}

TEST_F(Controls, WrittenOutTransitionsReachLayoutsAndImagesUntilAPartFails)
{
    // The first state names no DsSelectionState and serves as the normal one, and without an index
    // it takes layout 0. Its "Text" entry has no target, yet the "Image" entry after it is still
    // carried out.
    DsButton& button
        = Make<DsButton>(R"({"_t": "DsImage"}, {"_t": "DsLayoutChanger", "Layouts": {"Up": {}, "Down": {"Note": false}}},
        {"_t": "DsButton", "TransitionConfigList": [{"TransitionStateConfigList": [
            {"TransitionDsComponentList": [{"DsLayoutChanger": "."}, {"DsComponentType": "Text"}, {"DsComponentType": "Image", "DsImage": "."}]},
            {"DsSelectionState": "Highlighted", "TransitionDsComponentList": [{"DsLayoutChanger": ".", "LayoutSelectedIndex": 1},
                {"DsComponentType": "Image", "DsImage": ".", "ColorScheme": "Presets", "Color": "sky"}]},
            {"DsSelectionState": "Disabled", "TransitionDsComponentList": [{"DsLayoutChanger": ".", "LayoutSelectedIndex": 2},
                {"DsComponentType": "Image", "DsImage": ".", "ColorScheme": "Presets", "Color": "coral"}]}]}]})");
    const auto shown = [&] { return std::pair(Face->At("Note").IsActive(), Face->Find<DsImage>()->GetColour()); };
    button.OnPointerEnter(Pointer);
    // Highlighted picks layout 1, "Down", which hides "Note", and colours the image.
    EXPECT_THAT(shown(), Pair(false, Named("sky")));
    button.OnPointerExit(Pointer);
    EXPECT_THAT(shown(), Pair(true, Colour::White()));
    // Layout 2 does not exist, as there are just 0 and 1, so the change throws. The image entry
    // comes later in the list and is not reached, so the image stays white instead of turning
    // coral.
    EXPECT_THROW(button.SetInteractable(false), ArgumentError);
    EXPECT_THAT(shown(), Pair(true, Colour::White()));
}

TEST_F(Controls, AToggleLooksSelectedExactlyWhileItIsOn)
{
    DsToggle& toggle
        = Make<DsToggle>(R"({"_t": "DsToggle", "States": {"Normal": "paper", "Highlighted": "sky", "Selected": "grape"}})");
    // Being selected as an element is not the same as being on, so the "Selected" style must not
    // show yet.
    toggle.OnSelect();
    ExpectLook("button paper", "ink", "coral");
    toggle.OnDeselect();
    // Leaving out the notification must not leave out the restyling.
    toggle.SetIsOnWithoutNotify(true);
    ExpectLook("button grape", "#FFFFFF", "coral");
    // While the toggle is on, "Selected" wins over "Highlighted".
    toggle.OnPointerEnter(Pointer);
    ExpectLook("button grape", "#FFFFFF", "coral");
    // The pointer is still over the toggle, so it falls back to "Highlighted" and not to "Normal".
    toggle.SetIsOn(false);
    ExpectLook("button sky", "ink", "coral");
}

/// Elements of 100 by 60 on a white screen, from (50, 30) to (150, 90).
class DesignPictures : public WithDesign<PictureTest> {
protected:
    DesignPictures() { Resize(200, 120); }

    static SceneObject& Show(std::string_view element)
    {
        return OnCanvas(fmt::format(
            R"({{"components": [{{"_t": "Box"}}], "children": [{{"components": [{{"_t": "Rectangle", "Size": [100, 60]}}, {}]}}]}})",
            element));
    }

    static Picture DrawOnly(std::string_view element)
    {
        SceneObject& shown = Show(element);
        Picture picture = Draw();
        // The parent is the canvas. Removing it whole keeps this element out of the next picture.
        shown.Parent()->Destroy();
        return picture;
    }
};

TEST_F(DesignPictures, ASolidDrawsAllItsSettings)
{
    // Counted from the lower left, so the top edge of the element is at y = 90 and the bottom edge
    // at 30.
    struct Pixel {
        int X;
        int Y;
        std::string_view Colour;
    };
    // Shape goes into the settings of the solid, Members after them, beside the solid component;
    // Members must therefore begin with a comma.
    struct Case {
        std::string_view Shape;
        std::vector<Pixel> Pixels;
        std::string_view Members = "";
    };
    constexpr std::string_view Fill = "#FF0000", Line = "#0000FF", Ground = "#FFFFFF";
    // Positive offsets go right and down: a shadow moved by 10 and 6 ends at x = 160 and y = 24.
    // An outline of 8 covers 50 to 58 when inner, 46 to 54 when centred and 42 to 50 when outer. A
    // blur of 10 fades from 160 to 180 around the shadow's edge at 170, so 169 is about half dark.
    // Opacity replaces the alpha of the fill: red at 0.5 over white is #FF8080. The outline's
    // gradient spans the element from 50 to 150 and keeps its end colours beyond.
    const Case cases[] = {
        {R"("BorderSettingsRadius": {"TopLeft": 30, "TopRight": 10, "BottomRight": 20})",
            {{50, 30, Fill}, {56, 83, Ground}, {60, 79, Fill}, {148, 88, Ground}, {145, 85, Fill}, {145, 34, Ground},
                {142, 37, Fill}}},
        {R"("EnableOutline": true, "Outline": {"Thickness": 8, "OutlineAlignment": "Inner"})",
            {{49, 60, Ground}, {50, 60, Line}, {57, 60, Line}, {58, 60, Fill}}},
        {R"("EnableOutline": true, "Outline": {"Thickness": 8, "OutlineAlignment": "Center"})",
            {{45, 60, Ground}, {46, 60, Line}, {53, 60, Line}, {54, 60, Fill}}},
        {R"("EnableOutline": true, "Outline": {"Thickness": 8, "OutlineAlignment": "Outer"})",
            {{41, 60, Ground}, {42, 60, Line}, {49, 60, Line}, {50, 60, Fill}}},
        {R"("EnableOutline": true, "Outline": {"Thickness": 8, "OffsetX": 10, "OffsetY": 5})",
            {{55, 60, Fill}, {62, 60, Line}, {158, 60, Line}, {161, 60, Ground}, {100, 26, Line}, {100, 88, Fill}}},
        {R"("EnableOutline": true, "Outline": {"Thickness": 8, "OffsetX": 10, "SendToBack": true})",
            {{62, 60, Fill}, {158, 60, Line}}},
        {R"("EnableFill": false, "EnableOutline": true, "Outline": {"Thickness": 8})", {{52, 60, Line}, {100, 60, Ground}}},
        {R"("EnableOuterShadow": true, "OuterShadow": {"OffsetX": 10, "OffsetY": 6, "Opacity": 0.5})",
            {{158, 60, "#808080"}, {161, 60, Ground}, {100, 25, "#808080"}, {100, 22, Ground}, {48, 60, Ground},
                {100, 60, Fill}}},
        {R"("EnableOuterShadow": true, "OuterShadow": {"OffsetX": 20, "Blur": 10})",
            {{155, 60, "#000000"}, {169, 60, "#767676"}, {181, 60, Ground}}},
        {R"("EnableInnerShadow": true, "InnerShadow": {"OffsetX": 10, "OffsetY": 6})",
            {{58, 60, "mint.dark"}, {62, 60, "mint"}, {100, 86, "mint.dark"}, {100, 31, "mint"}},
            R"(, "FillColorComponent": "mint")"},
        {R"("RectOffset": [10, 0, 0, 20])", {{41, 108, Fill}, {38, 60, Ground}, {151, 60, Ground}}},
        {"", {{100, 60, "#FF8080"}}, R"(, "Opacity": 0.5, "FillColorComponent": "#FF000020")"},
        {"", {{50, 89, "#FB0203"}, {149, 89, "#03FB02"}, {149, 30, "#0002FC"}, {50, 30, "#020001"}, {100, 60, "#40413F"}},
            R"(, "FillColorComponent": {"ComponentParameters":
                {"Orientation": "FourCorners", "Color1": "#FF0000", "Color2": "#00FF00", "Color3": "#0000FF", "Color4": "#000000"}})"},
        {R"("EnableOutline": true, "Outline": {"Thickness": 8, "OutlineAlignment": "Outer"})",
            {{45, 60, "#000000"}, {100, 94, "#008000"}, {155, 60, "#00FF00"}, {100, 60, Fill}},
            R"(, "OutlineColorComponent": {"ComponentParameters": {"Orientation": "Horizontal", "Color1": "#000000", "Color2": "#00FF00"}})"},
    };
    for (const Case& one : cases) {
        // Adds the usual colour unless the case names that member itself, which would otherwise
        // stand in the object twice.
        const auto usual = [&](std::string_view member, std::string_view colour) {
            return one.Members.find(member) == one.Members.npos ? fmt::format(R"(, "{}": "{}")", member, colour) : "";
        };
        const Picture picture
            = DrawOnly(fmt::format(R"({{"_t": "DsImageSolid", "SolidComponent": {{"ComponentParameters": {{{}}}}}{}{}{}}})",
                one.Shape, one.Members, usual("FillColorComponent", Fill), usual("OutlineColorComponent", Line)));
        for (const Pixel& pixel : one.Pixels)
            EXPECT_TRUE(HasColour(picture, pixel.X, pixel.Y, Named(pixel.Colour), 4)) << one.Shape << one.Members;
    }
}

TEST_F(DesignPictures, EveryBoxOfTheThemeLooksTheSameAsAPreset)
{
    // Takes the shapes from the theme, so a new one is covered without a change here. Each is
    // drawn in its own colour, a named one and a written one.
    for (const std::string& shape : Theme::Current().Numbers()["boxes"].Names())
        for (const std::string_view colour : {"", " grape", " #C04020"}) {
            const Picture box = DrawOnly(fmt::format(R"({{"_t": "Box", "Style": "{}{}"}})", shape, colour));
            const Picture solid = DrawOnly(fmt::format(R"({{"_t": "DsImageSolid", "Style": "{}{}"}})", shape, colour));
            for (int y = 0; y < 120; y++)
                for (const int x : {47, 55, 100})
                    ASSERT_TRUE(HasColour(solid, x, y, Colour::FromVector(Vector4(box.At(x, y)) / 255.f))) << shape << colour;
        }
}

TEST_F(DesignPictures, AHeldButtonIsDrawnLowerButStaysUnderTheFinger)
{
    SceneObject& ground = Show(R"({"_t": "DsImageSolid", "Style": "play sun", "Shade": false}, {"_t": "DsButton"})");
    DsButton& button = *ground.FindBelow<DsButton>();
    // Taken before the press, as the picture that the button must return to.
    const Picture atRest = Draw();
    PointerEvent finger;
    button.OnPointerDown(finger);
    StepFor(0.2);
    // Six below the top edge the ground shows through, so the face has sunk, while the bottom at
    // 33 is still covered.
    EXPECT_TRUE(HasColour(Draw(), 100, 84, Colour::White()));
    EXPECT_TRUE(HasColour(Draw(), 100, 33, Named("sun")));
    // The rectangle does not move with the drawing; otherwise a finger near the top edge would
    // lose the button by pressing it.
    EXPECT_TRUE(button.Owner().Find<Rectangle>()->ContainsScreenPoint({100, 84}));
    button.OnPointerUp(finger);
    // Leaving as well as letting go, so that no highlight remains in the last picture.
    button.OnPointerExit(finger);
    StepFor(0.5);
    EXPECT_TRUE(std::ranges::equal(Draw().Pixels(), atRest.Pixels()));
}

TEST_F(DesignPictures, PresetsAndBlendsShareOneDraw)
{
    SceneObject& ground = Show(R"({"_t": "DsImageSolid", "FillColorComponent": "shop"})");
    for (const std::string& shape : Theme::Current().Numbers()["boxes"].Names()) {
        DsImageSolid& solid = ground.AddChild(shape).Add<DsImageSolid>();
        solid.SetStyle(shape + " mint");
        // A copy, so blending 0.3 towards "badge" leaves the preset itself as it was.
        DsSolidComponent blended = solid.GetSolidComponent();
        blended.BlendComponent(DsSolidComponent::OfPreset("badge"), 0.3f);
        solid.SetSolidPreset(blended);
        solid.UpdateDesign();
    }
    Draw();
    // A shape or a blend that needed a draw state of its own would raise this count.
    EXPECT_EQ(ground.FindAbove<Canvas>()->Drawing()->Runs.size(), 2u) << "one for the plain ground, and one for all these";
}

TEST_F(DesignPictures, ThreeColoursRepaintTheChannelsUntilTheSchemeChanges)
{
    Picture stripes(30, 1);
    // Ten columns each of pure red, green and blue, which the three colours of the image replace
    // in that order.
    for (int x = 0; x < 30; x++)
        stripes.At(x, 0) = {x < 10 ? 255 : 0, x / 10 == 1 ? 255 : 0, x >= 20 ? 255 : 0, 255};
    DsImage& image = *Show(R"({"_t": "DsImage", "Colours": ["mint", "grape", "coral"]})").FindBelow<DsImage>();
    image.SetSprite(SpriteOf(stripes));
    const Picture picture = Draw();
    // Stretched over x = 50 to 150, each stripe is about 33 pixels wide, so 65, 100 and 135 lie
    // well inside the first, second and third.
    EXPECT_TRUE(HasColour(picture, 65, 60, Named("mint")));
    EXPECT_TRUE(HasColour(picture, 100, 60, Named("grape")));
    EXPECT_TRUE(HasColour(picture, 135, 60, Named("coral")));
    image.SetColor(Colour::White());
    // A single colour ends the repainting, and white leaves the green of the sprite as it is.
    EXPECT_TRUE(HasColour(Draw(), 100, 60, Named("#00FF00")));
}

} // namespace
} // namespace Kwex::Tamber
