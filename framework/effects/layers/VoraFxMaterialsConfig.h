#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Colour.h"
#include "framework/Tamber.h"

#include <optional>
#include <vector>

namespace Orbis {
class Material;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {

enum class MaterialType {
    None = 0,
    Outline = 1,
    Displace = 20,
    FishEye = 21,
    HologramFx = 40,
    HologramFade = 41,
    Blur = 42,
    Shine = 43,
    ColorAdjustment = 44,
};
void Describe(TypeBuilder<MaterialType>& type);

enum class MaterialPropertyType { Float, Bool, Int, Color, Vector4, Sprite };
void Describe(TypeBuilder<MaterialPropertyType>& type);

enum class ValueRanges { Free, MinMax };
void Describe(TypeBuilder<ValueRanges>& type);

/// The range that an inspector offers. Files may write [least, most].
struct MinMaxValues {
    static void Describe(TypeBuilder<MinMaxValues>& type);

    Tamber::ValueRanges ValueRanges = Tamber::ValueRanges::Free;
    float MinValue = 0;
    float MaxValue = 0;
};

/// One property of a shader. Its type says which of the values counts.
struct MaterialProperty {
    static void Describe(TypeBuilder<MaterialProperty>& type);

    std::string DescriptionName;
    std::string PropertyName;
    Tamber::MaterialPropertyType MaterialPropertyType = Tamber::MaterialPropertyType::Float;

    float Float = 0;
    bool Bool = false;
    int Int = 0;
    Colour Color;
    Orbis::Vector4 Vector4{0};
    AssetRef<Orbis::Sprite> Sprite;

    Tamber::MinMaxValues MinMaxValues;
};

struct MaterialPropertiesSetup {
    static void Describe(TypeBuilder<MaterialPropertiesSetup>& type);

    std::vector<MaterialProperty> MaterialProperties;
};

/// An effect: the material that layers copy, and what they may set on it.
struct MaterialSetup {
    static void Describe(TypeBuilder<MaterialSetup>& type);

    Tamber::MaterialType MaterialType = Tamber::MaterialType::None;
    AssetRef<Orbis::Material> Material;
    Tamber::MaterialPropertiesSetup MaterialPropertiesSetup;
};

/// All effects that there are.
class VoraFxMaterialsConfig final : public Shared {
public:
    static void Describe(TypeBuilder<VoraFxMaterialsConfig>& type);

    /// The game's own.
    static Ref<VoraFxMaterialsConfig> Load();

    /// A copy of the first of that type. Its numbers and colours are those of its material, so that a default stands in
    /// one place only.
    std::optional<MaterialSetup> GetMaterialSetup(MaterialType materialType) const;

    std::vector<MaterialSetup> MaterialSetupList;
};

} // namespace Kwex::Tamber
