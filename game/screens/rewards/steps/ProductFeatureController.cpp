#include "game/screens/rewards/steps/ProductFeatureController.h"

#include "game/domain/skins/CharacterSkin.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/ProductReceivedThemeController.h"
#include "game/screens/rewards/steps/ProductStage.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void ProductFeatureController::Describe(TypeBuilder<ProductFeatureController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductFeatureController");
    type.Base<ProductBaseController>();
}
LIST_TYPE(ProductFeatureController);

void ProductFeatureController::Init(Feature feature)
{
    switch (feature) {
    case Feature::GameMode:
        return Set("PartyRoyale", TextKey::product_feature_game_mode);
    case Feature::Ranking:
        return Set("RankingEvent", TextKey::product_feature_ranking_event);
    default:
        throw ArgumentError("There is no reveal for this feature.");
    }
}

void ProductFeatureController::Set(std::string_view layout, TextKey name)
{
    Stage->Set(layout, CharacterSkinRarity::Legendary);
    Stage->NameLabel->SetTextKey(name);
    Stage->Theme->Init(Stage->ThemeConfig->GetDefaultTheme(), /*playSfx=*/true);
}

} // namespace Kwex::Valdor
