#pragma once
#include "game/Valdor.h"

// What the player touched to open a screen. Reports carry the members' names.
namespace Kwex::Valdor {

enum class PartyAnalyticsSourceElement { PartyNavigation, AddButton, AddButtonOnBar };
enum class ProfileAnalyticsSourceElement { ProfileNavigation, PartyCard, Ranking, PartyBar, NewsLink };
enum class ShopAnalyticsSourceElement { ShopNavigation, AddCoins, AddGems, MoreSkins, SeeOnShop };

void Describe(TypeBuilder<PartyAnalyticsSourceElement>& type);
void Describe(TypeBuilder<ProfileAnalyticsSourceElement>& type);
void Describe(TypeBuilder<ShopAnalyticsSourceElement>& type);

} // namespace Kwex::Valdor
