#include "game/screens/rewards/ProductDuplicateController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/rewards/GameContent.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void ProductDuplicateController::Describe(TypeBuilder<ProductDuplicateController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductDuplicateController");
    type.Base<Component>();
    type.Required("DuplicatedTitle", &ProductDuplicateController::DuplicatedTitle);
    type.Required("DuplicatedDescription", &ProductDuplicateController::DuplicatedDescription);
    type.Required("CurrencyValue", &ProductDuplicateController::CurrencyValue);
    type.Required("ContentLayout", &ProductDuplicateController::ContentLayout);
    type.Required("Holder", &ProductDuplicateController::Holder);
}
LIST_TYPE(ProductDuplicateController);

void ProductDuplicateController::Init(const CharacterSkinContent& skinContent)
{
    const bool isCoin = skinContent.CoinsReward > 0;
    Show(TextKey::product_received_duplicated_skin, TextKey::product_received_converted_into, isCoin,
        isCoin ? skinContent.CoinsReward : skinContent.GemsReward);
}

void ProductDuplicateController::Init(const CardsReward& cardsReward)
{
    Show(TextKey::product_received_duplicated_card, TextKey::product_received_card_converted_into, /*isCoin=*/true,
        cardsReward.ConvertedCoins);
}

void ProductDuplicateController::Show(TextKey title, TextKey description, bool isCoin, int value)
{
    Holder->SetActive(true);
    DuplicatedTitle->SetTextKey(title);
    DuplicatedDescription->SetTextKey(description);
    ContentLayout->ChangeTo(isCoin ? "Gold" : "Gem");
    CurrencyValue->SetText(fmt::to_string(value));
}

} // namespace Kwex::Valdor
