/*
 * Builds a list of rows from a wheel's odds or a chest's contents. Both forms of Setup switch the
 * object on and hand each row to AddRow, which clones the template under ItemsHolder and remembers
 * it as LastRow, so that dividers fall between rows. Rows are only ever added here, so a second
 * Setup on the same object would append to the first one's list.
 */
#include "game/screens/shop/purchase/SpinDetailController.h"

#include "game/domain/abilities/AbilityName.h"
#include "game/domain/shop/Products.h"
#include "game/domain/shop/Spin.h"
#include "game/domain/skins/Rarities.h"
#include "game/screens/shop/ShopUtils.h"
#include "game/screens/shop/purchase/SpinDetailItemController.h"
#include "game/widgets/AsPlayerWrites.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// The percent sign is simply appended; nothing here multiplies a fraction by 100.
static std::string ChanceText(float hitRate)
{
    return AsPlayerWrites(hitRate) + "%";
}

static TextKey OddsLabel(CharacterSkinRarity rarity)
{
    using enum TextKey;
    return PickByRarity(rarity,
        {customize_rarity_common, customize_rarity_uncommon, customize_rarity_rare, customize_rarity_epic,
            customize_rarity_legendary, customize_rarity_special});
}

static TextKey OddsLabel(AbilityRarity rarity)
{
    using enum TextKey;
    // Unknown gets a stand-by key before AsSkinRarity is asked to convert it.
    if (rarity == AbilityRarity::Unknown)
        return app_name;
    return PickByRarity(
        AsSkinRarity(rarity), {shop_item_card_uncommon, shop_item_card_rare, shop_item_card_epic, shop_item_card_legendary});
}

void SpinDetailController::Describe(TypeBuilder<SpinDetailController>& type)
{
    type.Name("Kwex.Valdor.Controller.SpinDetailController");
    type.Base<Component>();
    type.Required("DetailItemTemplate", &SpinDetailController::DetailItemTemplate);
    type.Required("ItemsHolder", &SpinDetailController::ItemsHolder);
    type.Required("HitTile", &SpinDetailController::HitTile);
}
LIST_TYPE(SpinDetailController);

void SpinDetailController::Setup(const Spin& spin)
{
    Owner().SetActive(true);
    // A single row would say nothing of a wheel that gives only skins, so its items are listed
    // instead: two items with rates 70 and 30 make two rows.
    if (spin.PrizeCategories.size() == 1 && spin.HasSkins()) {
        for (const SpinPrizeCategoryItem& item : spin.Skins()->Items) {
            const CharacterSkinRarity rarity = ShopUtils::GetSkinRarityFromItemType(item.ItemType);
            AddRow(NameOf(rarity), OddsLabel(rarity), ChanceText(item.HitRate));
        }
        return;
    }
    // The order is coins, gems, skins, whatever the order of the categories. Each Has test guards
    // the dereference after it.
    if (spin.HasCoins())
        AddRow("Coins", TextKey::shop_drop_coins, ChanceText(spin.Coins()->HitRate));
    if (spin.HasGems())
        AddRow("Gems", TextKey::shop_drop_gems, ChanceText(spin.Gems()->HitRate));
    if (spin.HasSkins())
        AddRow("Default", TextKey::shop_drop_visuals, ChanceText(spin.Skins()->HitRate));
}

void SpinDetailController::Setup(const ChestItem& chest)
{
    Owner().SetActive(true);
    // The title is changed only here, because these rows show amounts and not chances.
    HitTile->SetTextKey(TextKey::shop_chest_hit_title);
    AddRow("Coins", TextKey::shop_drop_coins, fmt::to_string(chest.CoinsReward));
    for (const ChestCard& cards : chest.Cards)
        AddRow(NameOf(cards.Rarity), OddsLabel(cards.Rarity), fmt::to_string(cards.Amount));
}

void SpinDetailController::AddRow(std::string_view look, TextKey label, std::string value)
{
    // The earlier row is no longer the last, so it now gets its divider: three rows switch on two.
    if (LastRow)
        LastRow->ShowDivider(true);
    LastRow = Instantiate(DetailItemTemplate, &*ItemsHolder).Find<SpinDetailItemController>();
    LastRow->Setup(look, label, std::move(value));
}

} // namespace Kwex::Valdor
