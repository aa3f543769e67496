/*
 * Gives an icon's picture its sprite and draws a random size for it. `SetProperties` writes the
 * present sprite into a record, while `UpdateProperties` takes the sprite and the size range from
 * one. `SetupOnInstance` draws from that range, so records have to be applied before it runs.
 */
#include "engine/base/Random.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "framework/effects/flying/VoraFxCustomizeBase.h"

namespace Kwex::Tamber {

namespace {

/// The picture of a flying icon, and the range from which each icon draws its size.
class VoraFxCustomizeImage final : public VoraFxCustomizeBase {
public:
    static void Describe(TypeBuilder<VoraFxCustomizeImage>& type)
    {
        type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Components.VoraFxCustomizeImage");
        type.Base<VoraFxCustomizeBase>();
        type.Required("Image", &VoraFxCustomizeImage::Image);
        type.Member("RandomMinScale", &VoraFxCustomizeImage::RandomMinScale);
        type.Member("RandomMaxScale", &VoraFxCustomizeImage::RandomMaxScale);
    }

    VoraFxCustomizeImage() : VoraFxCustomizeBase("Icon", "Image Customizer") {}

    void SetProperties(Tamber::VoraFxCustomizeProperties& properties) const override
    {
        VoraFxCustomizeBase::SetProperties(properties);
        properties.SpriteSetupList.push_back({.Sprite = Image->GetSprite()});
    }

    // One draw serves all three axes, so the picture keeps its proportions. The scale is set, not
    // multiplied: drawing 0.8 after an earlier 1.2 gives 0.8.
    void SetupOnInstance() override { Image->Owner().SetLocalScale(Vector3(Random::Range(RandomMinScale, RandomMaxScale))); }

    ObjectRef<Orbis::Image> Image;
    float RandomMinScale = 1;
    float RandomMaxScale = 1;

private:
    void UpdateProperties() override
    {
        // Where several records are for the image, the last one wins.
        for (const SpriteSetup& setup : VoraFxCustomizeProperties.SpriteSetupList) {
            if (setup.SpritesType != SpritesType::Image)
                continue;
            Image->SetSprite(setup.Sprite.Get());
            RandomMinScale = setup.MinScale;
            RandomMaxScale = setup.MaxScale;
        }
    }
};

LIST_TYPE(VoraFxCustomizeImage);

} // namespace

} // namespace Kwex::Tamber
