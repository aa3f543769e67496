/*
 * Holds the fixed vocabularies that reports draw on, and declares for each enumeration the
 * Describe that registers its members. A new member goes in two places: the enumeration here and
 * its Describe in the source file.
 */
#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

// The words of the reports. Events carry the members' names, so renaming one breaks the analysts' queries.

enum class AudioType { Music, Effect };
enum class CurrencyReceivedType { Coins, Gems, LumoPoints, Cards };
enum class CurrencySpentOrigin { Spin, Skin, ChangeName, Chest, CardOffer, CloudDrop };
enum class ExternalNavigationOrigin { News, Discord, Survey, Email, FeaturedVideo, DiscordFriends };
enum class ItemType { Skin, SkinColor, Avatar, Spin, Ability, CloudDrop };
enum class ItemUnlockedOrigin { Spin, Product, EventReward, LumoRoad, MedalBar };
enum class MatchFlowTimeoutType { PartyUpdate, Reward, RoundResult, EndGame, ExitingGame };
enum class NewsSourceElement { AutomaticallyOpened, ClickedNag };
// Unknown comes first, so a value-initialized source is Unknown and not a real one.
enum class PartyJoinSource { Unknown, CodeUsed, PartyInvite, ExternalLink };
enum class ShopOfferSource { CardClickedOnShop };
enum class ShopOfferType { FreeDailySpin, PaidSpin, PaidSkin, Cards, Chest };

enum class ItemEquipSource {
    ProductReceivedScreen,
    ButtonUseOnCustomizationScreen,
    ModalApplyChangesOnCustomizationScreen,
    ChangeAvatarScreen,
    CustomizationScreen,
};

// Enumerations can't have member functions, so unlike GameExtraParamsAbility they are described by
// free functions. These stay in the enumerations' own namespace, where a call with a TypeBuilder
// of one can find them through its argument.
void Describe(TypeBuilder<AudioType>& type);
void Describe(TypeBuilder<CurrencyReceivedType>& type);
void Describe(TypeBuilder<CurrencySpentOrigin>& type);
void Describe(TypeBuilder<ExternalNavigationOrigin>& type);
void Describe(TypeBuilder<ItemEquipSource>& type);
void Describe(TypeBuilder<ItemType>& type);
void Describe(TypeBuilder<ItemUnlockedOrigin>& type);
void Describe(TypeBuilder<MatchFlowTimeoutType>& type);
void Describe(TypeBuilder<NewsSourceElement>& type);
void Describe(TypeBuilder<PartyJoinSource>& type);
void Describe(TypeBuilder<ShopOfferSource>& type);
void Describe(TypeBuilder<ShopOfferType>& type);

} // namespace Kwex::Valdor
