#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/shop/Cost.h"

namespace Orbis {
class Image;
class Sprite;
} // namespace Orbis

namespace Kwex::Valdor {

class TextController;

/// What something costs, and the struck price where it is reduced.
class PriceView final : public Component {
public:
    static void Describe(TypeBuilder<PriceView>& type);

    void Show(const Cost& cost);
    void ShowGems(int gems) { Show(Cost(CostType::Gems, gems, gems)); }
    void Hide();

private:
    ObjectRef<TextController> PriceText;
    ObjectRef<Image> CurrencyImage;
    ObjectRef<PriceView> BasePrice; // only where there can be a discount
    AssetRef<Sprite> CoinSprite;
    AssetRef<Sprite> GemSprite;
};

} // namespace Kwex::Valdor
