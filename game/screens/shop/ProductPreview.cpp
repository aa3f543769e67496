/*
 * Gathers the pictures that stand for one skin, for the skins of a rarity, or for the prizes of a
 * spin. The skin variants go through LoadSkinPictures, which makes one load per skin and awaits
 * them together; PreviewOfSpin joins the previews of several rarities and adds coin and gem. A
 * failed skin load makes the whole preview a failure, with no partial result.
 */
#include "game/screens/shop/ProductPreview.h"

#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/assets/AddressablesManager.h"
#include "framework/logging/Log.h"
#include "game/domain/shop/Spin.h"
#include "game/screens/shop/ShopUtils.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/SkinDefinition.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// A limit on rarities, not on pictures: one rarity can bring several skins.
static constexpr std::size_t RaritiesToShow = 3;
static constexpr const char* PreviewCoin = "toys/coin";
static constexpr const char* PreviewGem = "toys/gem";

static Task<ProductPreview> LoadSkinPictures(std::vector<Ref<SkinDefinition>> skins, std::string failure)
{
    const Ref<IAddressablesManager> loader = GetService<ICharacterAssetsLoadingService>()->AddressablesManager();
    std::vector<Task<AddressablesResponseOf<Ref<Sprite>>>> loads;
    for (const Ref<SkinDefinition>& skin : skins)
        loads.push_back(loader->LoadAsset(skin->SpriteAssetReference));

    ProductPreview preview;
    for (const auto& loaded : co_await WhenAll(std::move(loads))) {
        if (loaded.Fail()) {
            Log::I(failure);
            co_return ProductPreview(loaded.Exception);
        }
        // A failure returns at once, so Data.size() is the index of the current result: at the
        // third there are two entries, which gives skins[2].
        preview.Data.push_back({loaded.Data, skins[preview.Data.size()]->Rarity, loaded.OperationHandle});
    }
    co_return preview;
}

Task<ProductPreview> PreviewOfSkin(int skinNumber, std::string failure)
{
    return LoadSkinPictures({GetService<ICharacterAssetsLoadingService>()->GetSkinDefinition(skinNumber)}, std::move(failure));
}

Task<ProductPreview> PreviewOfRarity(CharacterSkinRarity rarity)
{
    return LoadSkinPictures(GetService<ICharacterAssetsLoadingService>()->GetSkinsByRarity(rarity), "Falha ao carregar sprites");
}

Task<ProductPreview> PreviewOfSpin(Ref<Spin> spin)
{
    ProductPreview preview;
    // Five skin items give 3 rows, two give 2, and a spin without skins gives 0 and never has
    // Skins() read.
    const std::size_t rows = spin->HasSkins() ? std::min(RaritiesToShow, spin->Skins()->Items.size()) : 0;
    for (std::size_t row = 0; row < rows; row++) {
        const ProductPreview skins
            = co_await PreviewOfRarity(ShopUtils::GetSkinRarityFromItemType(spin->Skins()->Items[row].ItemType));
        if (skins.Fail())
            co_return skins;
        preview.Data.insert(preview.Data.end(), skins.Data.begin(), skins.Data.end());
    }
    // Coin and gem come after the skins and carry only a sprite; their other fields keep the
    // defaults.
    if (spin->HasCoins())
        preview.Data.push_back({.Sprite = AssetRef<Sprite>(PreviewCoin).Get()});
    if (spin->HasGems())
        preview.Data.push_back({.Sprite = AssetRef<Sprite>(PreviewGem).Get()});
    co_return preview;
}

} // namespace Kwex::Valdor
