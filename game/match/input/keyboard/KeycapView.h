#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Colour.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Graphic;
}

namespace Kwex::Valdor {

class KeyboardColors;

/// Colours one key.
class KeycapView final : public Component {
public:
    static void Describe(TypeBuilder<KeycapView>& type);

    void SetDefaultCharacterStyle();
    void SetSpecialCharacterStyle();
    void SetColorScheme(Colour background, Colour character);

private:
    AssetRef<Valdor::KeyboardColors> KeyboardColors;
    ObjectRef<Graphic> Label;
    ObjectRef<Graphic> Background;
    ObjectRef<Graphic> Shadow;
    ObjectRef<Graphic> Overlay;
    ObjectRef<Graphic> HighlightLabel;
    ObjectRef<Graphic> HighlightBackground;
    ObjectRef<Graphic> BackspaceImage;
    ObjectRef<Graphic> SpaceImage;
};

} // namespace Kwex::Valdor
