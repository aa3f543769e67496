/*
 * Reads the looks of ranking events from an asset and picks the one for an event, along with the
 * icon and layout for a prize place. GetTheme returns a reference into RankingThemes, so it holds
 * only while the manager lives and the list stays unchanged.
 */
#include "game/widgets/ranking/RankingEventTheme.h"

namespace Kwex::Valdor {

void RankingEventTheme::Describe(TypeBuilder<RankingEventTheme>& type)
{
    type.Name("Kwex.Valdor.Controller.RankingEventTheme");
    type.Required("IconCurrency", &RankingEventTheme::IconCurrency);
    type.Required("IconReward1", &RankingEventTheme::IconReward1);
    type.Required("IconReward2", &RankingEventTheme::IconReward2);
    type.Required("IconReward3", &RankingEventTheme::IconReward3);
    type.Required("IconRewardOther", &RankingEventTheme::IconRewardOther);
    type.Required("Symbol", &RankingEventTheme::Symbol);
    type.Member("Theme", &RankingEventTheme::Theme);
    type.Member("SolidHeader", &RankingEventTheme::SolidHeader);
    type.Member("SolidBackground", &RankingEventTheme::SolidBackground);
    type.Member("ColorPrimary", &RankingEventTheme::ColorPrimary);
    type.Member("ColorHighlight", &RankingEventTheme::ColorHighlight);
    type.Member("EntryGlow", &RankingEventTheme::EntryGlow);
    type.Member("CloudColors", &RankingEventTheme::CloudColors);
    type.Member("GradientParticle", &RankingEventTheme::GradientParticle);
    type.Member("CustomBackdrop", &RankingEventTheme::CustomBackdrop);
    type.Member("EntryDescription", &RankingEventTheme::EntryDescription);
    type.Member("Description", &RankingEventTheme::Description);
}

// Places 1 to 3 have their own icon and the rest share one: 4 and 50 both give IconRewardOther. So
// would 0, as the range isn't checked.
const AssetRef<Sprite>& RankingEventTheme::IconOfPlace(int position) const
{
    return position == 1 ? IconReward1 : position == 2 ? IconReward2 : position == 3 ? IconReward3 : IconRewardOther;
}

// Splits the places just as IconOfPlace does, so icon and layout agree. The views point to string
// literals and stay valid.
std::string_view LayoutOfPrizePlace(int position)
{
    return position == 1 ? "1st" : position == 2 ? "2nd" : position == 3 ? "3rd" : "Top";
}

void RankingEventThemeManager::Describe(TypeBuilder<RankingEventThemeManager>& type)
{
    type.Name("Kwex.Valdor.Controller.RankingEventThemeManager");
    type.Member("RankingThemes", &RankingEventThemeManager::RankingThemes);
}

const RankingEventTheme& RankingEventThemeManager::GetTheme(RankingTheme theme) const
{
    // The wanted theme is tried first and Star second, so the exception comes only when both are
    // missing. Among duplicates the first entry wins.
    for (const RankingTheme wanted : {theme, RankingTheme::Star})
        if (const auto found = std::ranges::find(RankingThemes, wanted, &RankingEventTheme::Theme); found != RankingThemes.end())
            return *found;
    throw NotFoundError("The ranking themes must include Star.");
}

} // namespace Kwex::Valdor
