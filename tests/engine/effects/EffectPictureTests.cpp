/*
 * Draws effects and looks at the pixels. One test compares a whole scene of particles, a trail and
 * lines with a stored picture, for which it fixes the random numbers and the frame times. The
 * others set up a plain camera on black and probe single pixels whose colour follows from the
 * geometry or from the camera's layers.
 */
#include "engine/base/Random.h"
#include "engine/graphics/Renderer.h"
#include "tests/support/PictureTest.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

using EffectPictures = PictureTest;

/// Seen at a slant and before a colour, so that it shows whether they face the camera, and what covers and what brightens.
TEST_F(EffectPictures, ParticlesTrailsAndLinesLookAsTheyShould)
{
    // Only one quarter of the flag is red, so a sprite that is mirrored or upside down changes the
    // picture.
    Picture flag(8, 4, PackedColour(255));
    for (int x = 0; x < 4; x++)
        flag.At(x, 2) = flag.At(x, 3) = PackedColour(220, 30, 30, 255);
    WriteContent("flag.png", flag.ToPng());
    Resize(480, 270);
    SceneObject& stage = Build(R"({"children": [
        {"position": [-4, 0, -7], "rotation": [0, 30, 0],
         "components": [{"_t": "Camera", "FieldOfView": 45, "Background": "Colour", "BackgroundColour": "#40507A"}]},
        {"name": "Fountain", "position": [3.5, -3, 0], "components": [
            {"_t": "Particles", "Look": "Disc", "Rate": 40, "Shape": {"Form": "Cone", "Angle": 20}, "Speed": [5, 6], "Gravity": 6,
             "Size": 0.35, "SizeOverLifetime": [[0, 0.3], [1, 1]],
             "ColourOverLifetime": {"Enabled": true, "Colour": ["#FFE070", "#FF7DB8", "#FF7DB800"]}}]},
        {"name": "Comet", "components": [
            {"_t": "Trail", "Seconds": 0.8, "StartWidth": 0.4, "EndWidth": 0, "Colours": ["#FFFFFF", "#FFE070", "#FF7DB800"]}]},
        {"position": [-0.5, -1.5, 0], "rotation": [0, 0, 20], "components": [
            {"_t": "Line", "IsInWorld": false, "Points": [[0, -1, 0], [0.6, 0, 0], [1.6, 0.3, 0.2], [2.6, -0.2, 0.4]],
             "StartWidth": 0.1, "EndWidth": 0.4, "Colours": ["#4FC0FF", "#3DDC97"]}]}]})");

    // Each entry becomes an emitter of its own with one resting particle, set side by side. They
    // live 9 seconds, well beyond the one second that is played.
    const char* const singles[] = {R"("Look": "Glow")", R"("Look": "Disc")", R"("Look": "Disc", "Light": 1)",
        R"("Look": "Sparkle")", R"("Look": "Paper", "Rotation": 30)", R"("Look": "Ring")", R"("Look": "Puff")",
        R"("Sprite": "flag.png", "StartColour": "#FFFFFF")"};
    float x = -4.5f;
    for (const std::string_view single : singles) {
        // The looks get a common StartColour. The flag's entry brings its own, and a second one
        // would repeat the key.
        Build(fmt::format(R"({{"position": [{}, 1.7, 0], "components": [{{"_t": "Particles", "Loop": false,
            "Bursts": [{{"Count": 1}}], "Lifetime": 9, "Speed": 0, "Size": 0.8, {}{}}}]}})",
            x, single, single.starts_with("\"Look") ? R"(, "StartColour": "#C08020")" : ""));
        x += 1.6f;
    }

    // Must come before the first frame, so that the emitters draw the same random numbers on every
    // run.
    Random::Restart(1);
    for (int frame = 0; frame < 60; frame++) {
        // Sixty frames reach 5.9 radians, not quite a full circle of radius 1, so the trail is
        // seen as a bend with its start and end apart.
        const float turn = float(frame) / 10;
        stage.At("Comet").SetLocalPosition({std::cos(turn) - 2.5f, std::sin(turn) - 1, 0});
        Engine::Current().Step(1.0 / 60);
    }
    // A share of 0.001 is about 130 of the 480 by 270 pixels.
    EXPECT_TRUE(LooksLike(Draw(), "Effects", {.Difference = 24, .ShareOfPixels = 0.001f}));
}

TEST_F(EffectPictures, ALineReachesItsPointsWithRoundEnds)
{
    // With 100 pixels for twice the OrthographicSize of 50, one unit is one pixel and the line
    // runs from 10 to 90.
    Resize(100, 100);
    Build(R"({"components": [
        {"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 50, "Background": "Colour", "BackgroundColour": "#000000"},
        {"_t": "Line", "Points": [[-40, 0, 5], [40, 0, 5]], "StartWidth": 40, "EndWidth": 40}]})");
    const Picture picture = Draw();
    // The round ends lie within the line: with a radius of 20 the left one is centred on x = 30.
    // Pixel (11, 50) is 19 from there and white, (11, 66) is nearly 25 away and black. An end
    // centred on the point itself would cover both.
    for (const int x : {11, 88}) {
        EXPECT_TRUE(HasColour(picture, x, 50, Colour::White()));
        EXPECT_TRUE(HasColour(picture, x, 66, Colour::Black()));
    }
    // Away from the ends the full half width of 20 counts, so 16 above or below the middle is
    // still white.
    EXPECT_TRUE(HasColour(picture, 50, 66, Colour::White()));
}

TEST_F(EffectPictures, WhatIsDestroyedDoesNotFlashUpInACameraThatNeverSawIt)
{
    Build(R"({"position": [0, 0, -5], "components": [
        {"_t": "Camera", "Layers": [0], "Background": "Colour", "BackgroundColour": "#000000"}]})");
    // It crosses the camera's line of sight, so nothing but its layer keeps it out of the picture.
    SceneObject& unseen = Build(R"({"layer": 8, "components": [
        {"_t": "Line", "Points": [[-1, 0, 0], [1, 0, 0]], "StartWidth": 1, "EndWidth": 1}]})");
    EXPECT_TRUE(HasColour(Draw(), 160, 90, Colour::Black()));
    unseen.Destroy();
    // Taken from the renderer directly after Destroy, without a frame in between, when what is
    // left of the line could still be drawn.
    EXPECT_TRUE(HasColour(Engine::Get<Renderer>().TakePicture(), 160, 90, Colour::Black()));
}

} // namespace
} // namespace Orbis
