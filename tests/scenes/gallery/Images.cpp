/*
 * Shows images that are sliced, tiled, filled and raw. MakeFrame computes a plate in three by
 * three slices, pixel by pixel, and OnCreated gives it to the sliced images and, with more rivets,
 * to a tiled one. A scene of its own is drawn by its camera into a render target, which a raw
 * image shows. Play then changes the fill and checks a native size.
 */
#include "engine/assets/Templates.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

/// A round plate with a rim and a rivet in each corner. One to be tiled has a rivet in every slice, to show what is repeated.
Ref<Sprite> MakeFrame(bool isTiled)
{
    constexpr int Slice = 48;
    Picture picture(3 * Slice, 3 * Slice);
    for (int y = 0; y < 3 * Slice; y++)
        for (int x = 0; x < 3 * Slice; x++) {
            const Vector2 point = Vector2(x, y) + 0.5f;
            // How far the pixel lies beyond the middle slice on each axis, and zero within it: a
            // centre at 10.5 gives |10.5 - 72| - 24 = 37.5.
            const Vector2 intoCorner = glm::max(glm::abs(point - 1.5f * Slice) - 0.5f * Slice, 0.f);
            // Negative inside the plate. At 37.5 on one axis only it is -10.5; at 37.5 on both,
            // the length is 53 and the pixel lies 5 outside the round corner.
            const float outside = glm::length(intoCorner) - Slice;
            const bool hasRivet = isTiled || (intoCorner.x > 0 && intoCorner.y > 0);
            const float fromRivet = glm::length(glm::mod(point, float(Slice)) - 0.5f * Slice);
            // The rim is about 5 pixels wide and a rivet about 6 in radius. Each ramp spans one
            // pixel, which softens the edge.
            const float shade = std::max(InverseLerp(-5.5f, -4.5f, outside), hasRivet ? InverseLerp(6.5f, 5.5f, fromRivet) : 0);
            const float light = glm::mix(1.f, 0.78f, shade);
            picture.Pixels()[std::size_t(y * 3 * Slice + x)]
                = Colour{light, light, light, InverseLerp(0.5f, -0.5f, outside)}.ToBytes();
        }
    const auto sprite = MakeRef<Sprite>(MakeRef<Texture>(picture));
    // A border of one slice on each side keeps the round corners out of the stretched or repeated
    // middle.
    sprite->Border = Vector4(Slice);
    sprite->PixelsPerUnit = 200;
    return sprite;
}

class ImagesSteps final : public Steps {
public:
    static void Describe(TypeBuilder<ImagesSteps>& type)
    {
        type.Name("Tests.ImagesSteps");
        type.Base<Steps>();
    }

private:
    void OnCreated() override
    {
        const Ref<Sprite> frame = MakeFrame(false);
        for (const ObjectRef<Image>& image : At("Page/Cards/Sliced").FindAllBelow<Image>())
            image->SetSprite(frame);
        At<Image>("Page/Cards/Tiled/Stage/Framed").SetSprite(MakeFrame(true));

        Camera& camera = *Instantiate("templates/sceneries/Home.json", &Owner()).FindBelow<Camera>();
        camera.Target = MakeRef<RenderTarget>(464, 366);
        // The camera's target and the picture's texture are the same object, so the picture shows
        // whatever the camera draws.
        At<RawImage>("Page/Cards/Raw/Stage/Window/Picture").SetTexture(camera.Target);
    }

    Task<> Play() override
    {
        co_await Step("the filled images run out");
        for (const ObjectRef<Image>& image : At("Page/Cards/Filled").FindAllBelow<Image>())
            image->SetFillAmount(0.3f);

        co_await Step("an image takes its native size");
        Image& image = At<Image>("Page/Cards/Sliced/Stage/Hollow");
        image.SetNativeSize();
        // The sprite has 3 * 48 = 144 pixels at 200 to the unit, which is 0.72 units, or 72 at 100
        // canvas units each.
        Expect(image.Place().Size() == Vector2(72), "it is as large as its sprite");
    }
};

LIST_TYPE(ImagesSteps);

} // namespace
} // namespace Orbis
