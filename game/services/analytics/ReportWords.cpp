/*
 * Registers the enumerations of the reports with the type system, so that their members have names
 * at run time. Each Describe gives the type's full name and then its members in the header's
 * order. A member is passed as a template argument with no text beside it, so its name comes from
 * its spelling in code. Text in the event catalogue and ExtraParams send members by name. A member
 * added in the header needs its line here too, and the compiler doesn't ask for it.
 */
#include "game/services/analytics/ReportWords.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<AudioType>& type)
{
    // The full name is a text of its own: renaming the enumeration or its namespace in code
    // doesn't change it.
    type.Name("Kwex.Valdor.AudioType");
    type.Value<AudioType::Music>();
    type.Value<AudioType::Effect>();
}

void Describe(TypeBuilder<CurrencyReceivedType>& type)
{
    type.Name("Kwex.Valdor.CurrencyReceivedType");
    type.Value<CurrencyReceivedType::Coins>();
    type.Value<CurrencyReceivedType::Gems>();
    type.Value<CurrencyReceivedType::LumoPoints>();
    type.Value<CurrencyReceivedType::Cards>();
}

void Describe(TypeBuilder<CurrencySpentOrigin>& type)
{
    type.Name("Kwex.Valdor.CurrencySpentOrigin");
    // Spin, Skin and CloudDrop are members of ItemType too. Scoped enumerations keep them apart in
    // code, but as text they read the same, so only the parameter's key tells them apart.
    type.Value<CurrencySpentOrigin::Spin>();
    type.Value<CurrencySpentOrigin::Skin>();
    type.Value<CurrencySpentOrigin::ChangeName>();
    type.Value<CurrencySpentOrigin::Chest>();
    type.Value<CurrencySpentOrigin::CardOffer>();
    type.Value<CurrencySpentOrigin::CloudDrop>();
}

void Describe(TypeBuilder<ExternalNavigationOrigin>& type)
{
    type.Name("Kwex.Valdor.ExternalNavigationOrigin");
    type.Value<ExternalNavigationOrigin::News>();
    type.Value<ExternalNavigationOrigin::Discord>();
    type.Value<ExternalNavigationOrigin::Survey>();
    type.Value<ExternalNavigationOrigin::Email>();
    type.Value<ExternalNavigationOrigin::FeaturedVideo>();
    type.Value<ExternalNavigationOrigin::DiscordFriends>();
}

void Describe(TypeBuilder<ItemEquipSource>& type)
{
    type.Name("Kwex.Valdor.ItemEquipSource");
    type.Value<ItemEquipSource::ProductReceivedScreen>();
    type.Value<ItemEquipSource::ButtonUseOnCustomizationScreen>();
    type.Value<ItemEquipSource::ModalApplyChangesOnCustomizationScreen>();
    type.Value<ItemEquipSource::ChangeAvatarScreen>();
    type.Value<ItemEquipSource::CustomizationScreen>();
}

void Describe(TypeBuilder<ItemType>& type)
{
    type.Name("Kwex.Valdor.ItemType");
    type.Value<ItemType::Skin>();
    type.Value<ItemType::SkinColor>();
    type.Value<ItemType::Avatar>();
    type.Value<ItemType::Spin>();
    type.Value<ItemType::Ability>();
    type.Value<ItemType::CloudDrop>();
}

void Describe(TypeBuilder<ItemUnlockedOrigin>& type)
{
    type.Name("Kwex.Valdor.ItemUnlockedOrigin");
    // Spin here is where an item came from, while in ItemType it is the item itself; ItemUnlocked
    // takes both.
    type.Value<ItemUnlockedOrigin::Spin>();
    type.Value<ItemUnlockedOrigin::Product>();
    type.Value<ItemUnlockedOrigin::EventReward>();
    type.Value<ItemUnlockedOrigin::LumoRoad>();
    type.Value<ItemUnlockedOrigin::MedalBar>();
}

void Describe(TypeBuilder<PartyJoinSource>& type)
{
    type.Name("Kwex.Valdor.PartyJoinSource");
    // Unknown is registered like the rest, so a join without a known source still has a name to
    // report.
    type.Value<PartyJoinSource::Unknown>();
    type.Value<PartyJoinSource::CodeUsed>();
    type.Value<PartyJoinSource::PartyInvite>();
    type.Value<PartyJoinSource::ExternalLink>();
}

void Describe(TypeBuilder<MatchFlowTimeoutType>& type)
{
    type.Name("Kwex.Valdor.MatchFlowTimeoutType");
    // PartyUpdate and RoundResult are also classes of the game; the qualified form is what picks
    // the member here.
    type.Value<MatchFlowTimeoutType::PartyUpdate>();
    type.Value<MatchFlowTimeoutType::Reward>();
    type.Value<MatchFlowTimeoutType::RoundResult>();
    type.Value<MatchFlowTimeoutType::EndGame>();
    type.Value<MatchFlowTimeoutType::ExitingGame>();
}

void Describe(TypeBuilder<NewsSourceElement>& type)
{
    type.Name("Kwex.Valdor.NewsSourceElement");
    type.Value<NewsSourceElement::AutomaticallyOpened>();
    type.Value<NewsSourceElement::ClickedNag>();
}

void Describe(TypeBuilder<ShopOfferSource>& type)
{
    type.Name("Kwex.Valdor.ShopOfferSource");
    // The only member there is, so each ShopOffer report names this source.
    type.Value<ShopOfferSource::CardClickedOnShop>();
}

void Describe(TypeBuilder<ShopOfferType>& type)
{
    type.Name("Kwex.Valdor.ShopOfferType");
    type.Value<ShopOfferType::FreeDailySpin>();
    type.Value<ShopOfferType::PaidSpin>();
    type.Value<ShopOfferType::PaidSkin>();
    type.Value<ShopOfferType::Cards>();
    type.Value<ShopOfferType::Chest>();
}

} // namespace Kwex::Valdor
