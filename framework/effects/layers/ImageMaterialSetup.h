#pragma once
#include "engine/objects/ObjectRef.h"
#include "framework/effects/layers/VoraFxMaterialConfigComponent.h"

namespace Orbis {
class SpriteRenderer;
}

namespace Kwex::Tamber {

class DsImage;

enum class LayerOrder { Front, Back };
void Describe(TypeBuilder<LayerOrder>& type);

/// One effect of a VoraFxMaterialLayer. Files name it, and the values that differ from its defaults:
/// `{"Effect": "Outline", "LayerOrder": "Back", "Values": {"_Width": 8, "_Color": "ink"}}`.
struct ImageMaterialSetup {
    static void Describe(TypeBuilder<ImageMaterialSetup>& type);

    Tamber::LayerOrder LayerOrder = Tamber::LayerOrder::Front;
    Tamber::VoraFxMaterialConfigComponent VoraFxMaterialConfigComponent;
    /// Unless one is given, a copy of the setup's with the values above, from the layer's start on. Write to it to animate.
    AssetRef<Orbis::Material> Material;
    Tamber::MaterialSetup MaterialSetup;

    // What shows it: the first on a canvas, the second in the world.
    ObjectRef<Tamber::DsImage> DsImage;
    ObjectRef<Orbis::SpriteRenderer> SpriteRenderer;

private:
    void ReadEffect(const Authored& whole);
};

} // namespace Kwex::Tamber
