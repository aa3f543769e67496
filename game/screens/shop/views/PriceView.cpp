/*
 * Shows a cost as a number with its currency's icon. Where a second PriceView is attached as
 * BasePrice, that one shows the full price whenever it differs from the offer.
 */
#include "game/screens/shop/views/PriceView.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void PriceView::Describe(TypeBuilder<PriceView>& type)
{
    type.Name("Kwex.Valdor.View.PriceView");
    type.Base<Component>();
    type.Required("PriceText", &PriceView::PriceText);
    type.Required("CurrencyImage", &PriceView::CurrencyImage);
    type.Member("BasePrice", &PriceView::BasePrice);
    type.Required("CoinSprite", &PriceView::CoinSprite);
    type.Required("GemSprite", &PriceView::GemSprite);
}
LIST_TYPE(PriceView);

void PriceView::Show(const Cost& cost)
{
    // Checked first, so a refused cost leaves the view as it was.
    if (cost.Type != CostType::Coins && cost.Type != CostType::Gems)
        throw ArgumentError("A cost must be in coins or in gems.");
    Owner().SetActive(true);
    PriceText->SetText(fmt::to_string(cost.Offer));
    CurrencyImage->SetSprite((cost.Type == CostType::Coins ? CoinSprite : GemSprite).Get());
    if (!BasePrice)
        return;
    // With a Value of 100 and an Offer of 80, this view shows 80 and BasePrice 100. Passing Value
    // twice makes the two equal there, so the nested call shows no further discount.
    if (cost.Value == cost.Offer)
        BasePrice->Hide();
    else
        BasePrice->Show(Cost(cost.Type, cost.Value, cost.Value));
}

void PriceView::Hide()
{
    Owner().SetActive(false);
    if (BasePrice)
        BasePrice->Hide();
}

} // namespace Kwex::Valdor
