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
enum class PartyJoinSource { Unknown, CodeUsed, PartyInvite, ExternalLink };

enum class ItemEquipSource {
    ProductReceivedScreen,
    ButtonUseOnCustomizationScreen,
    ModalApplyChangesOnCustomizationScreen,
    ChangeAvatarScreen,
    CustomizationScreen,
};

void Describe(TypeBuilder<AudioType>& type);
void Describe(TypeBuilder<CurrencyReceivedType>& type);
void Describe(TypeBuilder<CurrencySpentOrigin>& type);
void Describe(TypeBuilder<ExternalNavigationOrigin>& type);
void Describe(TypeBuilder<ItemEquipSource>& type);
void Describe(TypeBuilder<ItemType>& type);
void Describe(TypeBuilder<ItemUnlockedOrigin>& type);
void Describe(TypeBuilder<PartyJoinSource>& type);

} // namespace Kwex::Valdor
