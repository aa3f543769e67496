/*
 * Declares the reports that the rest of the game can make. At boot Prepare, InitializeFirebase and
 * EnableAnalyticsAndSetUserId come in that order; the reports themselves are plain calls that
 * return nothing to wait for or check. Callers hand over domain objects or loose values, and
 * measure durations themselves. Some reports lean on earlier calls: those inside a round use the
 * last party update, and OnRoundComplete takes up what SetRoundCompleteExtraParams left.
 * Neighbouring parameters often share a type, so the compiler won't catch every swap.
 */
#pragma once
#include "game/domain/SourceScene.h"
#include "game/services/Service.h"
#include "game/services/analytics/ExtraParams.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/share/ShareType.h"

namespace Kwex::Tamber {
// Declared only, as the signatures below take them by reference; an implementation that reads one
// needs its header.
class ICountry;
class ILanguage;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class CardOffer;
class ChestItem;
class CloudDropContent;
class GameContent;
class GameCurrencyProduct;
class GlobalQualitySettings;
class IGameSession;
class News;
class PartyUpdate;
class PlayerAbility;
class PlayerAds;
class PlayerInfoNotification;
class PlayerMatchResult;
class PlayerRanking;
class RoundResult;
class SessionConnectionInfo;
// Declared this way, a scoped enumeration rests on int, so its definition can't name another
// underlying type. The declaration is enough to pass a value on; naming a member needs the
// definition.
enum class AbilityName;
enum class AcceptPlayerStatus;
enum class CostType;
enum class GlobalQuality;
enum class InvitePlayerStatus;
enum class LinkType;
enum class PartyJoinResponseStatus;
enum class ProfileUsernameCode;
enum class RecordType;
enum class SessionType;
enum class SocialServiceType;
enum class SpinType;

/// Where the whole game reports what happens. A report that can't be delivered is logged, and never fails its caller.
class IValdorAnalyticsService : public virtual Tamber::IService {
public:
    // The boot's steps. Until the last of them, events only wait in memory.
    virtual void Prepare() = 0;
    // The one call here that returns a task: await it before EnableAnalyticsAndSetUserId, which
    // ends the boot's sequence.
    virtual Task<> InitializeFirebase() = 0;
    virtual void EnableAnalyticsAndSetUserId() = 0;

    /// Each change of the quality is reported from now on.
    virtual void RegisterGlobalQualitySettings(Ref<GlobalQualitySettings> settings) = 0;

    // The start, and the account.
    virtual void BootFinished(TimeSpan duration) = 0;
    virtual void PushSessionBegin(const std::string& id) = 0;
    virtual void LinkSessionBegin(LinkType linkType) = 0;
    virtual void PlayerCreated() = 0;
    virtual void PlayerConnected(SocialServiceType socialType) = 0;
    virtual void PlayerChangedNickname(const std::string& newNickname, ProfileUsernameCode reason) = 0;
    virtual void AccountConflictResolved(Guid servicePlayerId, bool retrievedOldAccount) = 0;

    // Matches and rounds. Nothing is sent about a round where the update has no connection info.
    virtual void GameModeSelected(const std::string& gameMode, int partySize) = 0;
    virtual void MatchmakingBegin(const PartyUpdate& partyUpdate) = 0;
    // The caller keeps the clock: MatchmakingBegin takes no time, so whoever started the search
    // has to remember when, and pass the difference here or to MatchmakingComplete.
    virtual void MatchmakingCancel(const PartyUpdate& partyUpdate, TimeSpan elapsed) = 0;
    virtual void MatchmakingComplete(const PartyUpdate& partyUpdate, TimeSpan elapsed) = 0;
    virtual void GameplayOpen(const PartyUpdate& partyUpdate) = 0;
    virtual void GameplayRejoined(const PartyUpdate& partyUpdate) = 0;
    virtual void MiniGameLoadingBegin(const PartyUpdate& partyUpdate) = 0;
    // The time here is that of loading, while RoundAbandon and OnRoundComplete take the time until
    // the round ended.
    virtual void RoundOpen(const PartyUpdate& partyUpdate, TimeSpan timeToLoad, const IGameSession& gameSession) = 0;
    virtual void RoundAbandon(const PartyUpdate& partyUpdate, TimeSpan timeToComplete, const IGameSession& gameSession) = 0;
    // Set the mode's extra parameters before this call; set afterwards, they go to the round that
    // follows.
    virtual void OnRoundComplete(
        const PartyUpdate& partyUpdate, const RoundResult& roundResult, TimeSpan timeToComplete, const IGameSession& gameSession)
        = 0;
    virtual void MatchFlowTimeout(MatchFlowTimeoutType type) = 0;

    /// Either result may be null.
    virtual void OnGameplayComplete(const PartyUpdate& partyUpdate, const Ref<RoundResult>& roundResult,
        const Ref<PlayerMatchResult>& matchResult, TimeSpan elapsed)
        = 0;

    /// What the mode has to add to the next OnRoundComplete.
    virtual void SetRoundCompleteExtraParams(const ExtraParams& record) = 0;

    // Inside the round of the last party update. Without one nothing is sent.
    virtual void BotAssignment(int index) = 0;
    virtual void MiniGameRenderTime(int renderTime) = 0;
    // The argument's type picks the overload. A bare int is a count, so a time of 42 seconds has
    // to come as a TimeSpan, or it is reported as the number 42.
    virtual void NewMiniGameRecord(TimeSpan record, RecordType recordType) = 0;
    virtual void NewMiniGameRecord(int record, RecordType recordType) = 0;
    // Null means that there is nothing to add. ToJson isn't virtual, so through this pointer only
    // the base's trivia_used is written; the derived types add no field, and one that did would
    // lose it here.
    virtual void SectionCompleted(int section, TimeSpan elapsed, const ISectionCompletedExtraParams* extra = nullptr) = 0;
    virtual void TriviaAnswer(int section, TimeSpan elapsed, const std::string& trivia, const std::string& answer, bool correct)
        = 0;
    // The section comes after the time here, but before it in SectionCompleted and TriviaAnswer.
    virtual void PlayerKnockout(TimeSpan elapsed, int section, float x, float y, float z, const std::string& knockoutType) = 0;

    // The word game.
    virtual void PindoOpen(
        const std::string& letter, const std::vector<std::string>& categories, const SessionConnectionInfo& connectionInfo)
        = 0;
    virtual void PindoLetterDiscard(
        const std::string& letter, const std::vector<std::string>& categories, const SessionConnectionInfo& connectionInfo)
        = 0;
    // The category comes first and the letter second, the reverse of PindoOpen. All three texts
    // have one type, so a swap compiles and spoils the report.
    virtual void PindoAnswered(const std::string& category, const std::string& letter, const std::string& answer, bool correct,
        const SessionConnectionInfo& connectionInfo)
        = 0;

    // The tutorials.
    virtual void OnboardingLoadingBegin(SessionType minigame) = 0;
    virtual void OnboardingRoundOpen(SessionType minigame, TimeSpan elapsed) = 0;
    virtual void OnboardingRoundComplete(SessionType minigame, TimeSpan elapsed) = 0;
    virtual void OnboardingSectionCompleted(SessionType minigame, TimeSpan elapsed, int section) = 0;
    virtual void OnboardingFinalSectionCompleted(SessionType minigame, TimeSpan elapsed) = 0;
    // The time comes before the section here, while TriviaAnswer has them the other way round.
    virtual void OnboardingTriviaAnswer(
        SessionType minigame, TimeSpan elapsed, int section, const std::string& trivia, const std::string& answer, bool accepted)
        = 0;
    // The knockout type stands before the section, unlike in PlayerKnockout, which also takes a
    // position.
    virtual void OnboardingPlayerKnockout(SessionType minigame, TimeSpan elapsed, const std::string& knockoutType, int section)
        = 0;
    virtual void OnboardingCompleted(const std::string& onboardingName) = 0;

    // Currencies, items and progress.
    virtual void CurrencyReceived(CurrencyReceivedType currencyType, int amount, const std::string& origin) = 0;
    virtual void CurrencySpent(const ChestItem& chestItem) = 0;
    virtual void CurrencySpent(const CardOffer& cardOffer) = 0;
    virtual void CurrencySpent(const CloudDropContent& cloudDropContent) = 0;
    // The one overload where the price comes beside the object, so the caller has to know it; the
    // others get the object alone.
    virtual void CurrencySpent(const PlayerAbility& playerAbility, int cost) = 0;
    virtual void CurrencySpent(const GameCurrencyProduct& currencyProduct) = 0;
    // EventJoined has the currency before the amount, but a scoped enumeration and an int don't
    // convert to each other, so a mix-up doesn't compile.
    virtual void InsufficientCurrency(CurrencySpentOrigin source, const std::string& itemId, int amount, CostType currency) = 0;
    virtual void ItemEquipped(const std::string& id, ItemType itemType, ItemEquipSource source) = 0;
    virtual void SkillLevelUp(AbilityName ability, int newLevel) = 0;
    virtual void PlayerLevelUp(const PlayerInfoNotification& notification) = 0;
    virtual void EventJoined(const std::string& id, CostType currencyType, int amount) = 0;
    virtual void EventCompleted(const PlayerRanking& playerRanking) = 0;
    virtual void WatchedRewardedAd(const PlayerAds& playerAds) = 0;

    /// The product may be null.
    virtual void ShopOffer(const Ref<GameCurrencyProduct>& product, ShopOfferType offerType, ShopOfferSource offerSource) = 0;

    /// `extraJson` is empty where there is nothing more to tell.
    virtual void ItemUnlocked(
        const std::string& id, ItemType itemType, ItemUnlockedOrigin origin, const std::string& extraJson = {})
        = 0;

    /// Sends nothing at present.
    virtual void PrizeDrawSpin(SpinType spinType, const Ref<GameContent>& content) = 0;

    // The party. One without a leader is reported with the empty id.
    virtual void PartyJoinSent(PartyJoinSource source) = 0;
    virtual void PartyLeaveSent(const PartyUpdate& partyUpdate) = 0;
    virtual void PartyKickSent(const PartyUpdate& partyUpdate, Guid kickedPlayerId) = 0;
    virtual void PartyCodeUsed(const PartyUpdate& partyUpdate) = 0;
    virtual void PartyCodeFailed(const PartyUpdate& partyUpdate, PartyJoinResponseStatus status) = 0;
    // Both are Guids: the party first, then the invited player. Swapped, they compile and each is
    // reported as the other.
    virtual void PartyInviteSent(Guid partyId, Guid playerId) = 0;
    // The answers name the player who sent the invitation, not the party, which PartyInviteSent
    // does name.
    virtual void PartyInviteAccept(Guid senderId) = 0;
    virtual void PartyInviteRefuse(Guid senderId) = 0;

    // Friends.
    virtual void FriendInviteSent(Guid targetId) = 0;
    // The Guid is the other side's: the target when the local player invites, the sender when
    // answering an invitation.
    virtual void FriendInviteFail(Guid targetId, InvitePlayerStatus status) = 0;
    virtual void FriendInviteAccept(Guid senderId) = 0;
    virtual void FriendInviteAcceptFail(Guid senderId, AcceptPlayerStatus status) = 0;
    virtual void FriendInviteRefuse(Guid senderId) = 0;
    virtual void GameShare(ShareType shareType) = 0;

    // Screens. A source element is the name of what the player touched to get there.
    virtual void NavScreenHomeOpened() = 0;
    virtual void NavScreenSettingsOpened() = 0;
    virtual void NavScreenCustomizeOpened(const std::string& sourceElement, SourceScene previousScreen) = 0;
    virtual void NavScreenPartyOpened(const std::string& sourceElement, SourceScene previousScreen) = 0;
    virtual void NavScreenProfileOpened(
        Guid playerId, const std::string& sourceElement, SourceScene previousScreen, bool newRecords)
        = 0;
    virtual void NavScreenShopOpened(
        const std::string& sourceElement, SourceScene previousScreen, const NavScreenShopOpenedExtraParams& extra)
        = 0;
    // Takes no source element or previous screen, unlike the shop's report. The extra parameters
    // are made from the number of invitations and keep it as text: 3 goes out as "3" under
    // highlight_tag.
    virtual void NavScreenFriendsOpened(const NavScreenFriendsOpenedExtraParams& extra) = 0;
    virtual void NavScreenLumoRoadOpened(SourceScene previousScreen) = 0;
    virtual void NavScreenPrivacyPolicyOpened() = 0;
    virtual void NavScreenTermsOfUseOpened() = 0;
    virtual void NavScreenFaqOpened() = 0;
    virtual void NavScreenContactUsOpened() = 0;

    // Modals.
    virtual void NavModalProductOpened() = 0;
    virtual void NavModalDataManagementOpened() = 0;
    virtual void NavModalRateUsOpened() = 0;
    virtual void RateUsAnswered(bool havingFun) = 0;
    virtual void NavModalAccountConflictOpened(Guid servicePlayerId) = 0;
    virtual void NavModalEventOpened(const std::string& id) = 0;
    virtual void NavModalGameModeInfo(const std::string& gameMode) = 0;
    virtual void NavModalNewsOpened(NewsSourceElement sourceElement) = 0;
    virtual void NewsOpened(const News& news) = 0;
    virtual void NavModalIdfaAccepted() = 0;
    virtual void NavModalIdfaDeclined() = 0;

    // Settings, and ways out of the game.
    virtual void LanguageChanged(const Tamber::ILanguage& oldLanguage, const Tamber::ILanguage& newLanguage) = 0;
    // The old value comes first in these pairs. Both have one type, so the reverse compiles and
    // reports the change backwards.
    virtual void CountryChanged(const Tamber::ICountry& oldCountry, const Tamber::ICountry& newCountry) = 0;
    virtual void QualityChanged(GlobalQuality oldQuality, GlobalQuality newQuality) = 0;
    // Both volumes are needed, so read the old one before the setting is overwritten.
    virtual void VolumeChanged(AudioType audioType, float oldVolume, float newVolume) = 0;
    virtual void LeftHandedChanged(bool useLeftHandedLayout) = 0;
    virtual void AppExternNavigation(ExternalNavigationOrigin origin, const std::string& url) = 0;
};

} // namespace Kwex::Valdor
