#pragma once
#include "engine/base/Colour.h"
#include "engine/graphics/Picture.h"
#include "tests/support/EngineTest.h"

namespace Orbis {

/// How far a picture may be from its model. Drivers differ a little, most at edges.
struct PictureTolerance {
    int Difference = 12;         // in any channel, of 255, before a pixel counts as another
    float ShareOfPixels = 0.01f; // that may be others
};

/// An engine that can draw, without a display. The screen is small, as software draws it; Resize gives another.
class PictureTest : public EngineTest {
protected:
    PictureTest();

    static void Resize(int width, int height);

    /// Steps one frame and draws the screen. Pixels count from the lower left.
    static Picture Draw();

    /// Compares with tests/pictures/<name>.png. A picture that differs, or has no model yet, is left as
    /// build/pictures/<name>.png: look at it, and if it is right, copy it over the model.
    static testing::AssertionResult LooksLike(const Picture& picture, const std::string& name, PictureTolerance tolerance = {});

    static testing::AssertionResult HasColour(const Picture& picture, int x, int y, Colour colour, int difference = 3);
};

} // namespace Orbis
