/*
 * Binds the records of a customised icon part, and the enums that tell their kinds, to text names.
 * The small records are described one by one, and `VoraFxCustomizeProperties` gathers lists of
 * them. The text stands apart from the C++ names, so renaming a type or member in code leaves it
 * as it was, and changing the text cuts off data that uses the old one.
 */
#include "framework/effects/flying/VoraFxCustomizeProperties.h"

#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Sprite.h"

namespace Kwex::Tamber {

// The last part of the type name begins with a small letter, unlike the C++ enum, so the one can't
// be derived from the other. The other three enums here do the same.
void Describe(TypeBuilder<SizeMultiplierType>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.sizeMultiplierType");
    type.Value<SizeMultiplierType::TrailWidthMultiplier>();
}

void Describe(TypeBuilder<SpritesType>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.spritesType");
    type.Value<SpritesType::Image>();
}

// Enumerators are listed by hand. One that is added to the enum is not described until it has a
// line here.
void Describe(TypeBuilder<MinMaxColorType>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.minMaxColorType");
    type.Value<MinMaxColorType::StartColor>();
    type.Value<MinMaxColorType::ColorOverTime>();
    type.Value<MinMaxColorType::ColorBySpeed>();
}

void Describe(TypeBuilder<GradientColorType>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.gradientColorType");
    type.Value<GradientColorType::TrailGradient>();
}

void SizeMultiplier::Describe(TypeBuilder<SizeMultiplier>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.SizeMultiplier");
    // Here the text names the member, which has the same name as its enum type.
    type.Member("SizeMultiplierType", &SizeMultiplier::SizeMultiplierType);
    type.Member("MultiplierFactor", &SizeMultiplier::MultiplierFactor);
}

void SpriteSetup::Describe(TypeBuilder<SpriteSetup>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.SpriteSetup");
    type.Member("SpritesType", &SpriteSetup::SpritesType);
    type.Member("Sprite", &SpriteSetup::Sprite);
    type.Member("MinScale", &SpriteSetup::MinScale);
    type.Member("MaxScale", &SpriteSetup::MaxScale);
}

void MinMaxGradientSetup::Describe(TypeBuilder<MinMaxGradientSetup>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.MinMaxGradientSetup");
    type.Member("MinMaxColorType", &MinMaxGradientSetup::MinMaxColorType);
    type.Member("MinMaxGradient", &MinMaxGradientSetup::MinMaxGradient);
}

void GradientColorSetup::Describe(TypeBuilder<GradientColorSetup>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.GradientColorSetup");
    type.Member("GradientColorType", &GradientColorSetup::GradientColorType);
    type.Member("Gradient", &GradientColorSetup::Gradient);
}

// The order of the four lists carries no meaning between them: each kind of part picks its list by
// member, not by place.
void VoraFxCustomizeProperties::Describe(TypeBuilder<VoraFxCustomizeProperties>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.Customize.Properties.VoraFxCustomizeProperties");
    type.Member("Name", &VoraFxCustomizeProperties::Name);
    type.Member("SizeMultiplierList", &VoraFxCustomizeProperties::SizeMultiplierList);
    type.Member("SpriteSetupList", &VoraFxCustomizeProperties::SpriteSetupList);
    type.Member("MinMaxGradientSetupList", &VoraFxCustomizeProperties::MinMaxGradientSetupList);
    type.Member("GradientColorSetupList", &VoraFxCustomizeProperties::GradientColorSetupList);
}

} // namespace Kwex::Tamber
