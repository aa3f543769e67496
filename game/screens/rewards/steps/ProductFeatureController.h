#pragma once
#include "game/Valdor.h"
#include "game/domain/player/PlayerParts.h"
#include "game/screens/rewards/steps/ProductBaseController.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

/// Something that the player can do from now on.
class ProductFeatureController final : public ProductBaseController {
public:
    static void Describe(TypeBuilder<ProductFeatureController>& type);

    void Init(Feature feature);
    void InitAbilitySlot() { Set("AbilitySlot", TextKey::ability_slot_product_title); }

private:
    void Set(std::string_view layout, TextKey name);
};

} // namespace Kwex::Valdor
