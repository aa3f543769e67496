/*
 * Holds the plain data that passes between an icon's parts and the generator that wants to change
 * their looks. Each small record pairs a kind with a value, and a part compares the kind before it
 * uses the value. `VoraFxCustomizeProperties` bundles such records under a part's name.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/effects/ParticleColour.h"
#include "framework/Tamber.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Tamber {

enum class SizeMultiplierType { TrailWidthMultiplier };
enum class SpritesType { Image };
// `ColorOverTime` is the colour that the particle part switches with `ColorOverLifetime`.
enum class MinMaxColorType { StartColor, ColorOverTime, ColorBySpeed };
enum class GradientColorType { TrailGradient };
void Describe(TypeBuilder<SizeMultiplierType>& type);
void Describe(TypeBuilder<SpritesType>& type);
void Describe(TypeBuilder<MinMaxColorType>& type);
void Describe(TypeBuilder<GradientColorType>& type);

struct SizeMultiplier {
    static void Describe(TypeBuilder<SizeMultiplier>& type);

    // The member hides the enum of the same name inside the struct, hence the `Tamber::` before
    // the type. The records below do likewise.
    Tamber::SizeMultiplierType SizeMultiplierType = Tamber::SizeMultiplierType::TrailWidthMultiplier;
    // A record left at this default sets the trail's `WidthMultiplier` to 0.
    float MultiplierFactor = 0;
};

struct SpriteSetup {
    static void Describe(TypeBuilder<SpriteSetup>& type);

    Tamber::SpritesType SpritesType = Tamber::SpritesType::Image;
    AssetRef<Orbis::Sprite> Sprite;
    float MinScale = 1;
    float MaxScale = 1;
};

struct MinMaxGradientSetup {
    static void Describe(TypeBuilder<MinMaxGradientSetup>& type);

    Tamber::MinMaxColorType MinMaxColorType = Tamber::MinMaxColorType::StartColor;
    ParticleColour MinMaxGradient;
};

struct GradientColorSetup {
    static void Describe(TypeBuilder<GradientColorSetup>& type);

    Tamber::GradientColorType GradientColorType = Tamber::GradientColorType::TrailGradient;
    Orbis::Gradient Gradient;
};

/// What a generator wants of the part of its icons that has this name. Each kind of part reads the lists that suit it.
struct VoraFxCustomizeProperties {
    static void Describe(TypeBuilder<VoraFxCustomizeProperties>& type);

    // Compared exactly with the part's own name, capitals included.
    std::string Name;
    std::vector<SizeMultiplier> SizeMultiplierList;
    std::vector<SpriteSetup> SpriteSetupList;
    std::vector<MinMaxGradientSetup> MinMaxGradientSetupList;
    std::vector<GradientColorSetup> GradientColorSetupList;
};

} // namespace Kwex::Tamber
