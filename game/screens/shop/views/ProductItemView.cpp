/*
 * Dresses a card for one product: its picture, a background chosen by rarity or "Currency" for
 * anything but a skin, and a rarity label if the card has one. Setup can be called again to turn
 * the card to another product.
 */
#include "game/screens/shop/views/ProductItemView.h"

#include "engine/canvas/Image.h"
#include "framework/design/layouts/DsLayoutChanger.h"

namespace Kwex::Valdor {

void ProductItemView::Describe(TypeBuilder<ProductItemView>& type)
{
    type.Name("Kwex.Valdor.View.ProductItemView");
    type.Base<Component>();
    type.Required("SkinImage", &ProductItemView::SkinImage);
    type.Required("BackgroundLayout", &ProductItemView::BackgroundLayout);
    type.Member("RarityLabelLayout", &ProductItemView::RarityLabelLayout);
}
LIST_TYPE(ProductItemView);

void ProductItemView::Setup(const ProductResume& product)
{
    Shown = product;
    SkinImage->SetSprite(product.Sprite);
    BackgroundLayout->ChangeTo(product.IsSkin() ? NameOf(product.Rarity) : "Currency");
    // The label is optional, and a rarity is only asked for where the product is a skin.
    if (RarityLabelLayout && product.IsSkin())
        RarityLabelLayout->ChangeTo(NameOf(product.Rarity));
}

} // namespace Kwex::Valdor
