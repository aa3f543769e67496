#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/screens/rewards/ProductReceivedTheme.h"

namespace Orbis {
class Graphic;
class Label;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

/// Colours the ground of a reveal; it sits on templates/rewards/Ground.json.
class ProductReceivedThemeController final : public Component {
public:
    static void Describe(TypeBuilder<ProductReceivedThemeController>& type);

    void Init(const ProductReceivedTheme& theme, bool playSfx);
    void SetDebugTheme() { Init(DebugTheme, true); }

private:
    ObjectRef<Graphic> ImageBackground;
    ObjectRef<Graphic> ImageGradient;
    ObjectRef<Graphic> ImageFocus;
    ObjectRef<Graphic> ImageHalo;
    ObjectRef<Particles> PfxIcons;
    std::vector<ObjectRef<Label>> TextsToColor;
    ProductReceivedTheme DebugTheme; // one to try out
};

} // namespace Kwex::Valdor
