#include "engine/assets/Templates.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

/// A round frame with a dot in the middle of each slice, which shows how that slice is stretched or repeated.
Ref<Sprite> MakeFrame()
{
    constexpr int Slice = 24;
    Picture picture(3 * Slice, 3 * Slice);
    for (int y = 0; y < 3 * Slice; y++)
        for (int x = 0; x < 3 * Slice; x++) {
            const Vector2 point = Vector2(x, y) + 0.5f;
            const float outside = glm::length(glm::max(glm::abs(point - 1.5f * Slice) - 0.5f * Slice, 0.f)) - Slice;
            const float fromDot = glm::length(glm::mod(point, float(Slice)) - 0.5f * Slice);
            const float light = glm::mix(0.7f, 1.f, InverseLerp(4, 5, fromDot));
            picture.Pixels()[std::size_t(y * 3 * Slice + x)]
                = Colour{light, light, light, InverseLerp(0.5f, -0.5f, outside)}.ToBytes();
        }
    const auto sprite = MakeRef<Sprite>(MakeRef<Texture>(picture));
    sprite->Border = Vector4(Slice);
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
        const Ref<Sprite> frame = MakeFrame();
        for (const ObjectRef<Image>& image : At("Page").FindAllBelow<Image>())
            if (!image->GetSprite())
                image->SetSprite(frame);

        Camera& camera = *Instantiate("templates/sceneries/Home.json", &Owner()).FindBelow<Camera>();
        camera.Target = MakeRef<RenderTarget>(464, 366);
        At<RawImage>("Page/Cards/Raw/Stage/Picture").SetTexture(camera.Target);
    }

    Task<> Play() override
    {
        co_await Step("the filled images run out");
        for (const ObjectRef<Image>& image : At("Page/Cards/Filled").FindAllBelow<Image>())
            image->SetFillAmount(0.3f);

        co_await Step("an image takes its native size");
        Image& image = At<Image>("Page/Cards/Sliced/Stage/Hollow");
        image.SetNativeSize();
        Expect(image.Place().Size() == Vector2(72), "it is as large as its sprite");
    }
};

RUNNABLE_SCENE_TYPES(ImagesSteps);

} // namespace
} // namespace Orbis
