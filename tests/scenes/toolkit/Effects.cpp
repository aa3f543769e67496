/*
 * Shows effect layers on a page of cards and checks when they take pictures of their content.
 * OnCreated gives one card a material of its own, OnUpdate keeps several cards moving, and Play
 * waits for each layer's first picture before it compares later ones. Only the card "Live" is
 * expected to take new pictures.
 */
#include "engine/canvas/Image.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "engine/tasks/Clock.h"
#include "engine/text/Label.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"
#include "tests/scenes/Steps.h"

#include <fmt/format.h>

namespace Kwex::Tamber {
namespace {

class EffectLayerSteps final : public Steps {
public:
    static void Describe(TypeBuilder<EffectLayerSteps>& type)
    {
        type.Name("Tests.EffectLayerSteps");
        type.Base<Steps>();
    }

private:
    SceneObject& Shown(const std::string& card) const { return At("Page/Cards/" + card + "/Stage/Shown"); }
    VoraFxMaterialLayer& Layer(const std::string& card) const { return *Shown(card).Find<VoraFxMaterialLayer>(); }

    void OnCreated() override
    {
        Image& roadItem = *Shown("Road").At("Picture").Find<Image>();
        // A copy, so that animating it does not change other users of the same material.
        Flash = roadItem.GetMaterial()->Copy();
        roadItem.SetMaterial(Flash);
    }

    void OnUpdate() override
    {
        Elapsed += Clock::Current().FrameSeconds();
        // Runs smoothly from 0 to 1 and back: 0 at the start, 1 after about 1.96 seconds, and 0
        // again after about 3.93.
        const float swing = 0.5f - 0.5f * std::cos(Elapsed * 1.6f);
        Flash->SetFloat("_Lerp", swing);
        Layer("Fade").ImageMaterialSetupList.front().Material->SetFloat("_Fade", swing);
        // Counts five steps a second and wraps after 99: 2.5 seconds give x12, and 20 seconds give
        // x0 again.
        Shown("Live").At("Amount").Find<Label>()->SetText(fmt::format("x{}", int(Elapsed * 5) % 100));
        // The cast to int makes the angle jump with the count, within 8 degrees to either side.
        Shown("Live").At("Picture").SetLocalAngles({0, 0, 8 * std::sin(float(int(Elapsed * 5)))});
    }

    Task<> Play() override
    {
        co_await Step("each layer takes its picture");
        for (const ObjectRef<VoraFxMaterialLayer>& layer : At("Page").FindAllBelow<VoraFxMaterialLayer>())
            co_await WaitUntil([layer] { return bool(layer->RenderedSprite); }, layer->Owner().Path() + " has a picture");
        // The hidden picture still exists, so At finds it, while the deleted one needs FindAt,
        // which gives null.
        Expect(!Shown("Blur").At("Picture").IsActive(), "hidden content is switched off");
        Expect(!Shown("Hologram").FindAt("Picture"), "deleted content is gone");

        co_await Step("only the live one takes further pictures");
        // Holding both sprites keeps them alive, so a new picture cannot be mistaken for an old
        // one.
        const Ref<Sprite> still = Layer("Outline").RenderedSprite;
        const Ref<Sprite> live = Layer("Live").RenderedSprite;
        co_await WaitUntil([this, live] { return Layer("Live").RenderedSprite != live; }, "a new picture");
        // Checked only after the live layer has changed, so the outline had the same time to take
        // another picture.
        Expect(Layer("Outline").RenderedSprite == still, "the outline keeps its picture");
    }

    Ref<Material> Flash;
    float Elapsed = 0;
};

LIST_TYPE(EffectLayerSteps);

} // namespace
} // namespace Kwex::Tamber
