#include "game/services/analytics/ReportWords.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<AudioType>& type)
{
    type.Name("Kwex.Valdor.AudioType");
    type.Value("Music", AudioType::Music);
    type.Value("Effect", AudioType::Effect);
}

void Describe(TypeBuilder<CurrencyReceivedType>& type)
{
    type.Name("Kwex.Valdor.CurrencyReceivedType");
    type.Value("Coins", CurrencyReceivedType::Coins);
    type.Value("Gems", CurrencyReceivedType::Gems);
    type.Value("LumoPoints", CurrencyReceivedType::LumoPoints);
    type.Value("Cards", CurrencyReceivedType::Cards);
}

void Describe(TypeBuilder<CurrencySpentOrigin>& type)
{
    type.Name("Kwex.Valdor.CurrencySpentOrigin");
    type.Value("Spin", CurrencySpentOrigin::Spin);
    type.Value("Skin", CurrencySpentOrigin::Skin);
    type.Value("ChangeName", CurrencySpentOrigin::ChangeName);
    type.Value("Chest", CurrencySpentOrigin::Chest);
    type.Value("CardOffer", CurrencySpentOrigin::CardOffer);
    type.Value("CloudDrop", CurrencySpentOrigin::CloudDrop);
}

void Describe(TypeBuilder<ExternalNavigationOrigin>& type)
{
    type.Name("Kwex.Valdor.ExternalNavigationOrigin");
    type.Value("News", ExternalNavigationOrigin::News);
    type.Value("Discord", ExternalNavigationOrigin::Discord);
    type.Value("Survey", ExternalNavigationOrigin::Survey);
    type.Value("Email", ExternalNavigationOrigin::Email);
    type.Value("FeaturedVideo", ExternalNavigationOrigin::FeaturedVideo);
    type.Value("DiscordFriends", ExternalNavigationOrigin::DiscordFriends);
}

void Describe(TypeBuilder<ItemEquipSource>& type)
{
    type.Name("Kwex.Valdor.ItemEquipSource");
    type.Value("ProductReceivedScreen", ItemEquipSource::ProductReceivedScreen);
    type.Value("ButtonUseOnCustomizationScreen", ItemEquipSource::ButtonUseOnCustomizationScreen);
    type.Value("ModalApplyChangesOnCustomizationScreen", ItemEquipSource::ModalApplyChangesOnCustomizationScreen);
    type.Value("ChangeAvatarScreen", ItemEquipSource::ChangeAvatarScreen);
    type.Value("CustomizationScreen", ItemEquipSource::CustomizationScreen);
}

void Describe(TypeBuilder<ItemType>& type)
{
    type.Name("Kwex.Valdor.ItemType");
    type.Value("Skin", ItemType::Skin);
    type.Value("SkinColor", ItemType::SkinColor);
    type.Value("Avatar", ItemType::Avatar);
    type.Value("Spin", ItemType::Spin);
    type.Value("Ability", ItemType::Ability);
    type.Value("CloudDrop", ItemType::CloudDrop);
}

void Describe(TypeBuilder<ItemUnlockedOrigin>& type)
{
    type.Name("Kwex.Valdor.ItemUnlockedOrigin");
    type.Value("Spin", ItemUnlockedOrigin::Spin);
    type.Value("Product", ItemUnlockedOrigin::Product);
    type.Value("EventReward", ItemUnlockedOrigin::EventReward);
    type.Value("LumoRoad", ItemUnlockedOrigin::LumoRoad);
    type.Value("MedalBar", ItemUnlockedOrigin::MedalBar);
}

void Describe(TypeBuilder<PartyJoinSource>& type)
{
    type.Name("Kwex.Valdor.PartyJoinSource");
    type.Value("Unknown", PartyJoinSource::Unknown);
    type.Value("CodeUsed", PartyJoinSource::CodeUsed);
    type.Value("PartyInvite", PartyJoinSource::PartyInvite);
    type.Value("ExternalLink", PartyJoinSource::ExternalLink);
}

void Describe(TypeBuilder<MatchFlowTimeoutType>& type)
{
    type.Name("Kwex.Valdor.MatchFlowTimeoutType");
    type.Value("PartyUpdate", MatchFlowTimeoutType::PartyUpdate);
    type.Value("Reward", MatchFlowTimeoutType::Reward);
    type.Value("RoundResult", MatchFlowTimeoutType::RoundResult);
    type.Value("EndGame", MatchFlowTimeoutType::EndGame);
    type.Value("ExitingGame", MatchFlowTimeoutType::ExitingGame);
}

void Describe(TypeBuilder<NewsSourceElement>& type)
{
    type.Name("Kwex.Valdor.NewsSourceElement");
    type.Value("AutomaticallyOpened", NewsSourceElement::AutomaticallyOpened);
    type.Value("ClickedNag", NewsSourceElement::ClickedNag);
}

void Describe(TypeBuilder<ShopOfferSource>& type)
{
    type.Name("Kwex.Valdor.ShopOfferSource");
    type.Value("CardClickedOnShop", ShopOfferSource::CardClickedOnShop);
}

void Describe(TypeBuilder<ShopOfferType>& type)
{
    type.Name("Kwex.Valdor.ShopOfferType");
    type.Value("FreeDailySpin", ShopOfferType::FreeDailySpin);
    type.Value("PaidSpin", ShopOfferType::PaidSpin);
    type.Value("PaidSkin", ShopOfferType::PaidSkin);
    type.Value("Cards", ShopOfferType::Cards);
    type.Value("Chest", ShopOfferType::Chest);
}

} // namespace Kwex::Valdor
