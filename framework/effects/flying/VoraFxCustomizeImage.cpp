#include "framework/effects/flying/VoraFxCustomizeImage.h"

#include "engine/base/Random.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Tamber {

void VoraFxCustomizeImage::Describe(TypeBuilder<VoraFxCustomizeImage>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Components.VoraFxCustomizeImage");
    type.Base<VoraFxCustomizeBase>();
    type.Required("Image", &VoraFxCustomizeImage::Image);
    type.Member("RandomMinScale", &VoraFxCustomizeImage::RandomMinScale);
    type.Member("RandomMaxScale", &VoraFxCustomizeImage::RandomMaxScale);
}
LIST_TYPE(VoraFxCustomizeImage);

void VoraFxCustomizeImage::UpdateProperties()
{
    for (const SpriteSetup& setup : VoraFxCustomizeProperties.SpriteSetupList) {
        if (setup.SpritesType != SpritesType::Image)
            continue;
        Image->SetSprite(setup.Sprite.Get());
        RandomMinScale = setup.MinScale;
        RandomMaxScale = setup.MaxScale;
    }
}

void VoraFxCustomizeImage::SetupOnInstance()
{
    Image->Owner().SetLocalScale(Vector3(Random::Range(RandomMinScale, RandomMaxScale)));
}

void VoraFxCustomizeImage::SetProperties(Tamber::VoraFxCustomizeProperties& properties) const
{
    VoraFxCustomizeBase::SetProperties(properties);
    properties.SpriteSetupList.push_back({.Sprite = Image->GetSprite()});
}

} // namespace Kwex::Tamber
