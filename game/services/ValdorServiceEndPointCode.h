/*
 * Ties each backend call to a service code and a path, as constants that services can name. The
 * code identifies the call in its outcome, while the path says where the request goes. Codes are
 * not unique, because several entries share one. Downloads are kept apart in ValdorServiceUriCode,
 * which joins a fixed code to an address known only at run time.
 */
#pragma once
#include "framework/http/ServiceCode.h"
#include "game/services/ValdorServiceCode.h"

namespace Kwex::Valdor {

/// Every call that the game's services make to the backend.
struct ValdorServiceEndPointCode {
    using EndPoint = Tamber::ServiceEndPointCode;
    using enum ValdorServiceCode;

    // The underscores matter: the enumerators are brought into this same scope, so an entry spelt
    // exactly like its code would not compile. Paths carry neither a host nor a leading slash.
    static constexpr EndPoint Player_Login{PlayerLogin, "player/login"};
    static constexpr EndPoint Player_Register{PlayerRegister, "player/register"};
    static constexpr EndPoint Player_Erase_Data{PlayerEraseData, "player/erasedata"};
    static constexpr EndPoint Player_Recover{PlayerRecover, "player/recover"};

    static constexpr EndPoint Config_Get{ConfigGet, "config/get"};

    static constexpr EndPoint Profile_Get{ProfileGet, "profile/get"};
    static constexpr EndPoint Profile_Update{ProfileUpdate, "profile/update"};

    // The text of the consent is not among these calls; it is downloaded through Text_Consent
    // below.
    static constexpr EndPoint Consent_Get{ConsentGet, "consent/get"};
    static constexpr EndPoint Consent_Accept{ConsentAccept, "consent/accept"};

    static constexpr EndPoint Avatar_List{AvatarList, "avatar/list"};
    static constexpr EndPoint Avatar_Update{AvatarUpdate, "avatar/update"};

    static constexpr EndPoint Character_Skin_List{CharacterSkinList, "characterskin/list"};
    static constexpr EndPoint Character_Skin_Equip{CharacterSkinEquip, "characterskin/equip"};

    static constexpr EndPoint Character_Skin_Color_List{CharacterSkinColorList, "characterskincolor/list"};
    static constexpr EndPoint Character_Skin_Color_Equip{CharacterSkinColorEquip, "characterskincolor/equip"};

    static constexpr EndPoint Game_Currency_Shop_List{GameCurrencyShopList, "gamecurrencyshop/list"};
    static constexpr EndPoint Game_Currency_Shop_Purchase{GameCurrencyShopPurchase, "gamecurrencyshop/purchase"};
    static constexpr EndPoint Game_Currency_Shop_List_Chests{GameCurrencyShopListChests, "gamecurrencyshop/listchests"};
    // The path is singular although the code's name is plural. The path is what the backend sees,
    // so it can't be derived from the code.
    static constexpr EndPoint Game_Currency_Shop_Purchase_Chest{GameCurrencyShopPurchaseChests, "gamecurrencyshop/purchasechest"};
    static constexpr EndPoint Game_Currency_Shop_Get_Daily_Card_Offer{
        GameCurrencyShopGetDailyCardOffer, "gamecurrencyshop/getdailycardoffer"};
    // The constant ends in a small "offer", unlike its neighbours, and callers have to spell it
    // so.
    static constexpr EndPoint Game_Currency_Shop_Purchase_Card_offer{
        GameCurrencyShopPurchaseCardOffer, "gamecurrencyshop/purchasecardoffer"};

    // The timed, plain and two bonus redemptions each have a code of their own, so their outcomes
    // can be told apart by it.
    static constexpr EndPoint Timed_Reward_Redeem{TimedRewardRedeem, "timedreward/redeem"};
    static constexpr EndPoint Reward_Redeem{RewardRedeem, "reward/redeem"};
    static constexpr EndPoint Reward_Redeem_CloudDropBonus{RewardRedeemCloudDropBonus, "reward/redeemclouddropbonus"};
    static constexpr EndPoint Reward_Redeem_BonusProgress{RewardRedeemBonusProgress, "reward/redeembonusprogress"};

    // The capital G stands out among the paths that are called. Paths can be case-sensitive, so
    // keep it when tidying.
    static constexpr EndPoint Social_Link_Google{SocialLinkGoogle, "social/linkGoogle"};

    static constexpr EndPoint Ranking_Get{RankingGet, "ranking/get"};
    static constexpr EndPoint Ranking_Join{RankingJoin, "ranking/join"};
    static constexpr EndPoint Ranking_List{RankingList, "ranking/list"};
    static constexpr EndPoint Ranking_Result{RankingResult, "ranking/result"};

    static constexpr EndPoint GameMode_List{GameModeList, "gamemode/list"};

    // The entry and its path say feed, while the code is NewsList.
    static constexpr EndPoint News_Feed{NewsList, "news/feed"};
    static constexpr EndPoint News_Collect{NewsCollect, "news/collect"};

    // The backend's path says level where the game's names say LumoRoad, so a search for one won't
    // find the other.
    static constexpr EndPoint LumoRoad_List{LumoRoadList, "level/list"};
    // Carries the same code as the list above. Whatever looks at the code alone can't tell a
    // redemption from a listing; the path is what differs.
    static constexpr EndPoint LumoRoad_Redeem{LumoRoadList, "level/redeem"};

    static constexpr EndPoint MiniGameMedal_List{MiniGameMedalList, "minigamemedal/list"};

    static constexpr EndPoint Friendship_Invite{FriendshipInvite, "friendship/invite"};
    static constexpr EndPoint Friendship_GetByCode{FriendshipGetByCode, "friendship/getbycode"};
    static constexpr EndPoint Friendship_List{FriendshipList, "friendship/list"};
    static constexpr EndPoint Friendship_Accept{FriendshipAccept, "friendship/accept"};
    static constexpr EndPoint Friendship_Decline{FriendshipDecline, "friendship/decline"};
    static constexpr EndPoint Friendship_Remove{FriendshipRemove, "friendship/remove"};
    static constexpr EndPoint Friendship_Get{FriendshipGet, "friendship/get"};
    static constexpr EndPoint Friendship_AcceptByLink{FriendshipAcceptByLink, "friendship/acceptbylink"};

    static constexpr EndPoint Ability_List{AbilityList, "ability/list"};
    static constexpr EndPoint Ability_LevelUp{AbilityLevelUp, "ability/levelup"};
    static constexpr EndPoint Ability_Equip{AbilityEquip, "ability/equip"};
    static constexpr EndPoint Ability_GiveMeCards{AbilityGiveMeCards, "ability/givemecards"};
    static constexpr EndPoint Ability_SetLevel{AbilitySetLevel, "ability/setlevel"};
    // Both debug entries borrow AbilityEquip, so by code their outcomes look like those of an
    // equip call.
    static constexpr EndPoint Debug_UnlockSecondSlot{AbilityEquip, "ability/unlocksecondslot"};
    static constexpr EndPoint Debug_LockSecondSlot{AbilityEquip, "ability/locksecondslot"};

    // These make no call: they label responses that a service builds itself.
    static constexpr EndPoint Party_Wait_First_Update{PartyWaitFirstUpdate, ""};
    static constexpr EndPoint Account_Wait_First_Update{AccountWaitFirstUpdate, ""};
    // The path isn't empty here, yet the entry is a label like its neighbours.
    static constexpr EndPoint Firebase_Init{FirebaseInit, "firebase/"};
    // The text is Portuguese for "has no API", a note to the reader and not a path.
    static constexpr EndPoint Social_PlayGames_Login{SocialPlayGamesLogin, "Nao_tem_API"};
    // Reports under the same code as the Play Games login, so the two sign-ins can't be told apart
    // by it.
    static constexpr EndPoint Social_Keychain_Login{SocialPlayGamesLogin, "Nao_tem_API"};
    static constexpr EndPoint Party_Invite_Generate_Link{PartyInviteGenerateLink, ""};
};

/// The game's plain downloads.
struct ValdorServiceUriCode {
    // A function and not a constant, because the address arrives at run time. It is taken by value
    // and moved on, which spares a copy when the caller gives up its string.
    static Tamber::UriCode Text_Consent(std::string url)
    {
        return Tamber::ServiceUriCode(ValdorServiceCode::ConsentText, std::move(url));
    }
    static Tamber::UriCode Profile_Avatar(std::string url)
    {
        // Only the code sets this apart from Text_Consent, so it is what identifies the kind of
        // download.
        return Tamber::ServiceUriCode(ValdorServiceCode::ProfileAvatar, std::move(url));
    }
};

} // namespace Kwex::Valdor
