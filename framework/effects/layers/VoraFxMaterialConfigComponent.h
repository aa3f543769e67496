#pragma once
#include "framework/effects/layers/VoraFxMaterialsConfig.h"

namespace Orbis {
class Authored;
}

namespace Kwex::Tamber {

/// An effect, with the values that one user wants.
struct VoraFxMaterialConfigComponent {
    static void Describe(TypeBuilder<VoraFxMaterialConfigComponent>& type);

    /// Changes properties that it has, as in `{"_Width": 8, "_Color": "ink"}`. Throws DataError for any other.
    void ReadValues(const Authored& values);

    Tamber::MaterialType MaterialType = Tamber::MaterialType::None;
    Tamber::MaterialPropertiesSetup MaterialPropertiesSetup;
};

namespace VoraFxMaterialConfigSetter {

/// Writes all the component's properties. Throws ArgumentError for one of an unknown type.
void UpdateMaterial(Material& material, const VoraFxMaterialConfigComponent& component);

} // namespace VoraFxMaterialConfigSetter

} // namespace Kwex::Tamber
