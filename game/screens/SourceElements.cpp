#include "game/screens/SourceElements.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<PartyAnalyticsSourceElement>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyAnalyticsSourceElement");
    type.Value("PartyNavigation", PartyAnalyticsSourceElement::PartyNavigation);
    type.Value("AddButton", PartyAnalyticsSourceElement::AddButton);
    type.Value("AddButtonOnBar", PartyAnalyticsSourceElement::AddButtonOnBar);
}

void Describe(TypeBuilder<ProfileAnalyticsSourceElement>& type)
{
    type.Name("Kwex.Valdor.Controller.ProfileAnalyticsSourceElement");
    type.Value("ProfileNavigation", ProfileAnalyticsSourceElement::ProfileNavigation);
    type.Value("PartyCard", ProfileAnalyticsSourceElement::PartyCard);
    type.Value("Ranking", ProfileAnalyticsSourceElement::Ranking);
    type.Value("PartyBar", ProfileAnalyticsSourceElement::PartyBar);
    type.Value("NewsLink", ProfileAnalyticsSourceElement::NewsLink);
}

void Describe(TypeBuilder<ShopAnalyticsSourceElement>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopAnalyticsSourceElement");
    type.Value("ShopNavigation", ShopAnalyticsSourceElement::ShopNavigation);
    type.Value("AddCoins", ShopAnalyticsSourceElement::AddCoins);
    type.Value("AddGems", ShopAnalyticsSourceElement::AddGems);
    type.Value("MoreSkins", ShopAnalyticsSourceElement::MoreSkins);
    type.Value("SeeOnShop", ShopAnalyticsSourceElement::SeeOnShop);
}

} // namespace Kwex::Valdor
