#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/screens/shop/ProductPreview.h"

namespace Orbis {
class Image;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

/// A prize's picture on the tint of its rarity.
class ProductItemView final : public Component {
public:
    static void Describe(TypeBuilder<ProductItemView>& type);

    void Setup(const ProductResume& product);

private:
    ObjectRef<Image> SkinImage;
    ObjectRef<DsLayoutChanger> BackgroundLayout;
    ObjectRef<DsLayoutChanger> RarityLabelLayout;
    ProductResume Shown; // keeps its picture loaded
};

} // namespace Kwex::Valdor
