#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Colour.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Orbis {
class AudioClip;
class Sprite;
} // namespace Orbis

namespace Kwex::Valdor {

enum class ProductReceivedThemeType {
    None,
    AbilityUpgrade,
    CurrencyCoin,
    CurrencyGem,
    Default,
    RarityCommon,
    RarityEpic,
    RarityLegendary,
    RarityRare,
    RaritySpecial,
    RarityUncommon
};
void Describe(TypeBuilder<ProductReceivedThemeType>& type);

/// The colours, drifting icon and sound of a reveal.
struct ProductReceivedTheme {
    static void Describe(TypeBuilder<ProductReceivedTheme>& type);

    ProductReceivedThemeType Id = ProductReceivedThemeType::None;
    Colour ColorBackground;
    Colour ColorGradient;
    Colour ColorFocus;
    Colour ColorHalo;
    Colour ColorTextOutline;
    Colour ColorParticle;
    AssetRef<Sprite> SpriteTheme;
    AssetRef<AudioClip> SfxReward;
};

/// All themes: the asset "settings/RevealThemes.json". A theme that it lacks is an error, and so is a rarity without one.
class ProductReceivedThemeConfig final : public Shared {
public:
    static void Describe(TypeBuilder<ProductReceivedThemeConfig>& type);

    const ProductReceivedTheme& GetTheme(ProductReceivedThemeType id) const;
    const ProductReceivedTheme& GetCoinTheme() const { return GetTheme(ProductReceivedThemeType::CurrencyCoin); }
    const ProductReceivedTheme& GetGemTheme() const { return GetTheme(ProductReceivedThemeType::CurrencyGem); }
    const ProductReceivedTheme& GetDefaultTheme() const { return GetTheme(ProductReceivedThemeType::Default); }
    const ProductReceivedTheme& GetSkinTheme(CharacterSkinRarity rarity) const;
    const ProductReceivedTheme& GetCardTheme(AbilityRarity rarity) const;
    const ProductReceivedTheme& GetChestTheme(ChestRarity rarity) const;

    /// The theme None for a rarity that has no other.
    const ProductReceivedTheme& GetCloudDropRarity(CloudDropRarity rarity) const;

    std::vector<ProductReceivedTheme> Themes;
};

} // namespace Kwex::Valdor
