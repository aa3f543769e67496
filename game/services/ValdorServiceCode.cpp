/*
 * Registers the values of ValdorServiceCode with the type system under a fixed name. These are the
 * codes that ValdorServiceEndPointCode and ValdorServiceUriCode attach to calls, downloads and
 * responses made on the device.
 */
#include "game/services/ValdorServiceCode.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(Orbis::TypeBuilder<ValdorServiceCode>& type)
{
    using enum ValdorServiceCode;
    // A plain string, not derived from the namespace: renaming the C++ type leaves it as it is.
    type.Name("Kwex.Valdor.Service.ValdorServiceCode");
    // Values are template arguments, so a removed enumerator stops the build, but a new one has to
    // be added here by hand.
    type.Value<Unknown>();
    type.Value<PlayerLogin>();
    type.Value<PlayerRegister>();
    type.Value<PlayerEraseData>();
    // Has no entry in ValdorServiceEndPointCode, and neither do the two session codes below.
    type.Value<PlayerRefresh>();
    type.Value<PlayerRecover>();
    type.Value<SessionConnect>();
    type.Value<SessionReconnect>();
    type.Value<ConfigGet>();
    type.Value<ProfileGet>();
    type.Value<ProfileUpdate>();
    // Used with ConsentText for downloads, whose address is given at run time.
    type.Value<ProfileAvatar>();
    type.Value<ConsentText>();
    type.Value<ConsentGet>();
    type.Value<ConsentAccept>();
    type.Value<AvatarList>();
    type.Value<AvatarUpdate>();
    type.Value<CharacterSkinList>();
    type.Value<CharacterSkinEquip>();
    type.Value<CharacterSkinColorList>();
    type.Value<CharacterSkinColorEquip>();
    type.Value<GameCurrencyShopList>();
    type.Value<GameCurrencyShopPurchase>();
    type.Value<GameCurrencyShopListChests>();
    type.Value<GameCurrencyShopPurchaseChests>();
    type.Value<GameCurrencyShopGetDailyCardOffer>();
    type.Value<GameCurrencyShopPurchaseCardOffer>();
    type.Value<AddressablesInit>();
    type.Value<AddressablesPreDownloadAssets>();
    type.Value<TimedRewardRedeem>();
    type.Value<RewardRedeem>();
    type.Value<RewardRedeemCloudDropBonus>();
    type.Value<RewardRedeemBonusProgress>();
    type.Value<PartyWaitFirstUpdate>();
    type.Value<AccountWaitFirstUpdate>();
    type.Value<FirebaseInit>();
    type.Value<SocialPlayGamesLogin>();
    type.Value<SocialLinkGoogle>();
    type.Value<RankingGet>();
    type.Value<RankingJoin>();
    type.Value<RankingList>();
    type.Value<RankingResult>();
    type.Value<GameModeList>();
    type.Value<NewsList>();
    type.Value<NewsCollect>();
    // Shared by the entries for level/list and level/redeem.
    type.Value<LumoRoadList>();
    type.Value<MiniGameMedalList>();
    type.Value<PartyInviteGenerateLink>();
    type.Value<FriendshipInvite>();
    type.Value<FriendshipGetByCode>();
    type.Value<FriendshipList>();
    type.Value<FriendshipAccept>();
    type.Value<FriendshipDecline>();
    type.Value<FriendshipRemove>();
    type.Value<FriendshipGet>();
    type.Value<FriendshipAcceptByLink>();
    type.Value<AbilityList>();
    type.Value<AbilityGiveMeCards>();
    type.Value<AbilityLevelUp>();
    // Also carried by the two debug entries that lock and unlock the second slot.
    type.Value<AbilityEquip>();
    type.Value<AbilitySetLevel>();
}

} // namespace Kwex::Valdor
