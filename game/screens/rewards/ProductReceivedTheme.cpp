#include "game/screens/rewards/ProductReceivedTheme.h"

#include "engine/graphics/Sprite.h"
#include "engine/sound/AudioClip.h"
#include "game/domain/skins/Rarities.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ProductReceivedThemeType>& type)
{
    using enum ProductReceivedThemeType;
    type.Name("Kwex.Valdor.Controller.ProductReceivedThemeType");
    type.Value("None", None);
    type.Value("AbilityUpgrade", AbilityUpgrade);
    type.Value("CurrencyCoin", CurrencyCoin);
    type.Value("CurrencyGem", CurrencyGem);
    type.Value("Default", Default);
    type.Value("RarityCommon", RarityCommon);
    type.Value("RarityEpic", RarityEpic);
    type.Value("RarityLegendary", RarityLegendary);
    type.Value("RarityRare", RarityRare);
    type.Value("RaritySpecial", RaritySpecial);
    type.Value("RarityUncommon", RarityUncommon);
}

void ProductReceivedTheme::Describe(TypeBuilder<ProductReceivedTheme>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedTheme");
    type.Required("Id", &ProductReceivedTheme::Id);
    type.Required("ColorBackground", &ProductReceivedTheme::ColorBackground);
    type.Required("ColorGradient", &ProductReceivedTheme::ColorGradient);
    type.Required("ColorFocus", &ProductReceivedTheme::ColorFocus);
    type.Required("ColorHalo", &ProductReceivedTheme::ColorHalo);
    type.Required("ColorTextOutline", &ProductReceivedTheme::ColorTextOutline);
    type.Required("ColorParticle", &ProductReceivedTheme::ColorParticle);
    type.Required("SpriteTheme", &ProductReceivedTheme::SpriteTheme);
    type.Required("SfxReward", &ProductReceivedTheme::SfxReward);
}

void ProductReceivedThemeConfig::Describe(TypeBuilder<ProductReceivedThemeConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedThemeConfig");
    type.Member("Themes", &ProductReceivedThemeConfig::Themes);
}

const ProductReceivedTheme& ProductReceivedThemeConfig::GetTheme(ProductReceivedThemeType id) const
{
    const auto found = std::ranges::find(Themes, id, &ProductReceivedTheme::Id);
    if (found == Themes.end())
        throw NotFoundError("There is no reveal theme " + NameOf(id) + ".");
    return *found;
}

const ProductReceivedTheme& ProductReceivedThemeConfig::GetSkinTheme(CharacterSkinRarity rarity) const
{
    using enum ProductReceivedThemeType;
    return GetTheme(PickByRarity(rarity, {RarityCommon, RarityUncommon, RarityRare, RarityEpic, RarityLegendary, RaritySpecial}));
}

const ProductReceivedTheme& ProductReceivedThemeConfig::GetCardTheme(AbilityRarity rarity) const
{
    return GetSkinTheme(AsSkinRarity(rarity));
}

const ProductReceivedTheme& ProductReceivedThemeConfig::GetChestTheme(ChestRarity rarity) const
{
    return GetSkinTheme(AsSkinRarity(rarity));
}

const ProductReceivedTheme& ProductReceivedThemeConfig::GetCloudDropRarity(CloudDropRarity rarity) const
{
    const CharacterSkinRarity look = AsSkinRarity(rarity);
    return look == CharacterSkinRarity::Unknown ? GetTheme(ProductReceivedThemeType::None) : GetSkinTheme(look);
}

} // namespace Kwex::Valdor
