/*
 * Shows the notice that a reward was a duplicate and was converted. Each Init picks the pair of
 * texts for its kind of reward, lets Show switch the holder on, and hands the content to the
 * nested reward controller for the amount and currency. The notice then stays until Reset hides
 * it, so an owner that is reused for another product must call Reset in between.
 */
#include "game/screens/rewards/ProductDuplicateController.h"

#include "game/screens/rewards/DuplicatedSkinRewardController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void ProductDuplicateController::Describe(TypeBuilder<ProductDuplicateController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductDuplicateController");
    type.Base<Component>();
    type.Required("DuplicatedTitle", &ProductDuplicateController::DuplicatedTitle);
    type.Required("DuplicatedDescription", &ProductDuplicateController::DuplicatedDescription);
    type.Required("Reward", &ProductDuplicateController::Reward);
    type.Required("Holder", &ProductDuplicateController::Holder);
}
LIST_TYPE(ProductDuplicateController);

void ProductDuplicateController::Init(const CharacterSkinContent& skinContent)
{
    Show(TextKey::product_received_duplicated_skin, TextKey::product_received_converted_into);
    Reward->Init(skinContent);
}

void ProductDuplicateController::Init(const CardsReward& cardsReward)
{
    Show(TextKey::product_received_duplicated_card, TextKey::product_received_card_converted_into);
    Reward->Init(cardsReward);
}

void ProductDuplicateController::Show(TextKey title, TextKey description)
{
    // Needed on each Init, because an earlier Reset may have switched the holder off.
    Holder->SetActive(true);
    DuplicatedTitle->SetTextKey(title);
    DuplicatedDescription->SetTextKey(description);
}

} // namespace Kwex::Valdor
