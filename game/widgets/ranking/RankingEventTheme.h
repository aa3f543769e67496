#pragma once
#include "engine/animation/Gradient.h"
#include "engine/assets/AssetRef.h"
#include "engine/effects/ParticleColour.h"
#include "engine/graphics/Sprite.h"
#include "framework/design/presets/DsComponents.h"
#include "game/Valdor.h"
#include "game/domain/ranking/RankingTheme.h"
#include "game/services/texts/TextKey.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

/// The look of one kind of ranking event.
struct RankingEventTheme {
    static void Describe(TypeBuilder<RankingEventTheme>& type);

    /// The prize of a place that has one, from 1.
    const AssetRef<Sprite>& IconOfPlace(int position) const;

    RankingTheme Theme = RankingTheme::Unknown;
    AssetRef<Sprite> IconCurrency; // of its points
    AssetRef<Sprite> IconReward1;
    AssetRef<Sprite> IconReward2;
    AssetRef<Sprite> IconReward3;
    AssetRef<Sprite> IconRewardOther;
    AssetRef<Sprite> Symbol;
    DsColorComponent SolidHeader;
    DsColorComponent SolidBackground;
    Colour ColorPrimary;
    Colour ColorHighlight;
    Colour EntryGlow;
    std::vector<Colour> CloudColors; // used in turn; without any, ColorPrimary
    Gradient GradientParticle;
    AssetRef<Sprite> CustomBackdrop; // of the entry modal; may be left out
    TextKey EntryDescription = TextKey::unknown;
    TextKey Description = TextKey::unknown;
};

/// The layout of a place that has a prize: "1st", "2nd", "3rd" or "Top".
std::string_view LayoutOfPrizePlace(int position);

/// The asset settings/RankingThemes.json.
class RankingEventThemeManager final : public Shared {
public:
    static void Describe(TypeBuilder<RankingEventThemeManager>& type);

    /// Star stands in for one that is missing.
    const RankingEventTheme& GetTheme(RankingTheme theme) const;

    std::vector<RankingEventTheme> RankingThemes;
};

} // namespace Kwex::Valdor
