#include "game/services/ValdorServiceCode.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(Orbis::TypeBuilder<ValdorServiceCode>& type)
{
    using enum ValdorServiceCode;
    type.Name("Kwex.Valdor.Service.ValdorServiceCode");
    type.Value("Unknown", Unknown);
    type.Value("PlayerLogin", PlayerLogin);
    type.Value("PlayerRegister", PlayerRegister);
    type.Value("PlayerEraseData", PlayerEraseData);
    type.Value("PlayerRefresh", PlayerRefresh);
    type.Value("PlayerRecover", PlayerRecover);
    type.Value("SessionConnect", SessionConnect);
    type.Value("SessionReconnect", SessionReconnect);
    type.Value("ConfigGet", ConfigGet);
    type.Value("ProfileGet", ProfileGet);
    type.Value("ProfileUpdate", ProfileUpdate);
    type.Value("ProfileAvatar", ProfileAvatar);
    type.Value("ConsentText", ConsentText);
    type.Value("ConsentGet", ConsentGet);
    type.Value("ConsentAccept", ConsentAccept);
    type.Value("AvatarList", AvatarList);
    type.Value("AvatarUpdate", AvatarUpdate);
    type.Value("CharacterSkinList", CharacterSkinList);
    type.Value("CharacterSkinEquip", CharacterSkinEquip);
    type.Value("CharacterSkinColorList", CharacterSkinColorList);
    type.Value("CharacterSkinColorEquip", CharacterSkinColorEquip);
    type.Value("GameCurrencyShopList", GameCurrencyShopList);
    type.Value("GameCurrencyShopPurchase", GameCurrencyShopPurchase);
    type.Value("GameCurrencyShopListChests", GameCurrencyShopListChests);
    type.Value("GameCurrencyShopPurchaseChests", GameCurrencyShopPurchaseChests);
    type.Value("GameCurrencyShopGetDailyCardOffer", GameCurrencyShopGetDailyCardOffer);
    type.Value("GameCurrencyShopPurchaseCardOffer", GameCurrencyShopPurchaseCardOffer);
    type.Value("AddressablesInit", AddressablesInit);
    type.Value("AddressablesPreDownloadAssets", AddressablesPreDownloadAssets);
    type.Value("TimedRewardRedeem", TimedRewardRedeem);
    type.Value("RewardRedeem", RewardRedeem);
    type.Value("RewardRedeemCloudDropBonus", RewardRedeemCloudDropBonus);
    type.Value("RewardRedeemBonusProgress", RewardRedeemBonusProgress);
    type.Value("PartyWaitFirstUpdate", PartyWaitFirstUpdate);
    type.Value("AccountWaitFirstUpdate", AccountWaitFirstUpdate);
    type.Value("FirebaseInit", FirebaseInit);
    type.Value("SocialPlayGamesLogin", SocialPlayGamesLogin);
    type.Value("SocialLinkGoogle", SocialLinkGoogle);
    type.Value("RankingGet", RankingGet);
    type.Value("RankingJoin", RankingJoin);
    type.Value("RankingList", RankingList);
    type.Value("RankingResult", RankingResult);
    type.Value("GameModeList", GameModeList);
    type.Value("NewsList", NewsList);
    type.Value("NewsCollect", NewsCollect);
    type.Value("LumoRoadList", LumoRoadList);
    type.Value("MiniGameMedalList", MiniGameMedalList);
    type.Value("PartyInviteGenerateLink", PartyInviteGenerateLink);
    type.Value("FriendshipInvite", FriendshipInvite);
    type.Value("FriendshipGetByCode", FriendshipGetByCode);
    type.Value("FriendshipList", FriendshipList);
    type.Value("FriendshipAccept", FriendshipAccept);
    type.Value("FriendshipDecline", FriendshipDecline);
    type.Value("FriendshipRemove", FriendshipRemove);
    type.Value("FriendshipGet", FriendshipGet);
    type.Value("FriendshipAcceptByLink", FriendshipAcceptByLink);
    type.Value("AbilityList", AbilityList);
    type.Value("AbilityGiveMeCards", AbilityGiveMeCards);
    type.Value("AbilityLevelUp", AbilityLevelUp);
    type.Value("AbilityEquip", AbilityEquip);
    type.Value("AbilitySetLevel", AbilitySetLevel);
}

} // namespace Kwex::Valdor
