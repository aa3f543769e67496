#include "game/screens/ranking/RankingPodium.h"

#include "engine/base/Require.h"
#include "engine/canvas/Image.h"
#include "framework/design/elements/DsImageSolid.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/ranking/RankingEventTheme.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void RankingPodium::Describe(TypeBuilder<RankingPodium>& type)
{
    type.Name("Kwex.Valdor.RankingPodium");
    type.Base<Component>();
    type.Required("Ground", &RankingPodium::Ground);
    type.Required("Glow", &RankingPodium::Glow);
    type.Member("CurrencyIcons", &RankingPodium::CurrencyIcons);
    type.Required("GoldPoints", &RankingPodium::GoldPoints);
    type.Required("SilverPoints", &RankingPodium::SilverPoints);
    type.Required("BronzePoints", &RankingPodium::BronzePoints);
    type.Member("PodiumPrizes", &RankingPodium::PodiumPrizes);
    type.Member("PodiumButtons", &RankingPodium::PodiumButtons);
    type.Member("PodiumPivots", &RankingPodium::PodiumPivots);
}
LIST_TYPE(RankingPodium);

void RankingPodium::Init(const RankingEventTheme& theme, const std::vector<MedalItem>& medalPoints,
    const std::function<void(int place, Vector3 worldPosition)>& showPrize)
{
    ConfigureTheme(theme);
    SetMedalPointsLabel(medalPoints);
    for (int i = 0; i < std::ssize(PodiumButtons); i++)
        PodiumButtons[i]->SetClick([this, i, showPrize] { showPrize(i + 1, PodiumPivots.at(i)->Position()); });
}

void RankingPodium::ConfigureTheme(const RankingEventTheme& theme)
{
    Ground->SetColor(theme.SolidHeader);
    Ground->UpdateDesign();
    Glow->SetColour(theme.ColorPrimary);
    for (const ObjectRef<Image>& icon : CurrencyIcons)
        icon->SetSprite(theme.IconCurrency.Get());
    for (int i = 0; i < std::ssize(PodiumPrizes); i++)
        PodiumPrizes[i]->SetSprite(theme.IconOfPlace(i + 1).Get());
}

void RankingPodium::SetMedalPointsLabel(const std::vector<MedalItem>& medalPoints)
{
    for (const MedalItem& medal : medalPoints) {
        const std::string points = fmt::format("+{}", medal.Stars);
        switch (medal.MedalType) {
        case MedalType::None:
            break;
        case MedalType::Bronze:
            BronzePoints->SetText(points);
            break;
        case MedalType::Silver:
            SilverPoints->SetText(points);
            break;
        case MedalType::Gold:
            GoldPoints->SetText(points);
            break;
        default:
            Require::ThrowOutOfRange("MedalType");
        }
    }
}

} // namespace Kwex::Valdor
