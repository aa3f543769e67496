/*
 * Registers three enums with the type system, each under a full name and with its values listed
 * one by one. The values are passed as template arguments without any text, so what reports call
 * them depends on the enumerators themselves, and renaming one changes the reports. An enumerator
 * added in the header needs its own line in the matching function here.
 */
#include "game/screens/SourceElements.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<PartyAnalyticsSourceElement>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyAnalyticsSourceElement");
    type.Value<PartyAnalyticsSourceElement::PartyNavigation>();
    type.Value<PartyAnalyticsSourceElement::AddButton>();
    type.Value<PartyAnalyticsSourceElement::AddButtonOnBar>();
}

void Describe(TypeBuilder<ProfileAnalyticsSourceElement>& type)
{
    type.Name("Kwex.Valdor.Controller.ProfileAnalyticsSourceElement");
    type.Value<ProfileAnalyticsSourceElement::ProfileNavigation>();
    type.Value<ProfileAnalyticsSourceElement::PartyCard>();
    type.Value<ProfileAnalyticsSourceElement::Ranking>();
    type.Value<ProfileAnalyticsSourceElement::PartyBar>();
    type.Value<ProfileAnalyticsSourceElement::NewsLink>();
}

void Describe(TypeBuilder<ShopAnalyticsSourceElement>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopAnalyticsSourceElement");
    type.Value<ShopAnalyticsSourceElement::ShopNavigation>();
    type.Value<ShopAnalyticsSourceElement::AddCoins>();
    type.Value<ShopAnalyticsSourceElement::AddGems>();
    type.Value<ShopAnalyticsSourceElement::MoreSkins>();
    type.Value<ShopAnalyticsSourceElement::SeeOnShop>();
}

} // namespace Kwex::Valdor
