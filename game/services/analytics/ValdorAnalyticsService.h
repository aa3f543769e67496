/*
 * Declares the service through which the game reports what players do, with one method per action
 * and a small private core beneath them. Public methods take game objects, reduce them to values
 * and call Report, directly or by way of ReportRound or ReportMilestone, and Report passes them to
 * the events service. The state kept between calls is the saved counters, the pending extra text
 * of a round, and the quality settings with their subscription. No locking is done around any of
 * it.
 */
#pragma once
#include "engine/objects/Event.h"
#include "game/services/GameService.h"
#include "game/services/analytics/AnalyticsEventsService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

// A forward declaration is enough, as this header names the type only inside a Ref; source files
// that read the counters include its full definition.
class PlayerStatistics;

/// Turns the game's records into the plain values of the catalogue, and counts towards the milestones. What concerns matches
/// and rounds is in RoundReports.cpp.
class ValdorAnalyticsService final : public GameService, public IValdorAnalyticsService {
public:
    // Loads the saved counters, or creates and queues new ones when none are stored.
    explicit ValdorAnalyticsService(const Tamber::ServiceUtils& utils);

    void Prepare() override;
    // Awaiting this does not throw when Firebase fails with an Error; the failure is only logged.
    Task<> InitializeFirebase() override;
    // Call once the local player is known, since the player's id is read straight away.
    void EnableAnalyticsAndSetUserId() override;

    // Until this has been called, events that carry the graphic quality say Low and quality
    // changes go unreported.
    void RegisterGlobalQualitySettings(Ref<GlobalQualitySettings> settings) override;

    void BootFinished(TimeSpan duration) override;
    void PushSessionBegin(const std::string& id) override;
    void LinkSessionBegin(LinkType linkType) override;
    void PlayerCreated() override;
    void PlayerConnected(SocialServiceType socialType) override;
    // Covers refused attempts as well as successful ones, and may send an insufficient_currency
    // event first.
    void PlayerChangedNickname(const std::string& newNickname, ProfileUsernameCode reason) override;
    void AccountConflictResolved(Guid servicePlayerId, bool retrievedOldAccount) override;

    void GameModeSelected(const std::string& gameMode, int partySize) override;
    void MatchmakingBegin(const PartyUpdate& partyUpdate) override;
    void MatchmakingCancel(const PartyUpdate& partyUpdate, TimeSpan elapsed) override;
    void MatchmakingComplete(const PartyUpdate& partyUpdate, TimeSpan elapsed) override;
    void GameplayOpen(const PartyUpdate& partyUpdate) override;
    // Sends nothing if the update has no connection info, unlike GameplayOpen, which then sends a
    // default match id.
    void GameplayRejoined(const PartyUpdate& partyUpdate) override;
    void MiniGameLoadingBegin(const PartyUpdate& partyUpdate) override;
    void RoundOpen(const PartyUpdate& partyUpdate, TimeSpan timeToLoad, const IGameSession& gameSession) override;
    void RoundAbandon(const PartyUpdate& partyUpdate, TimeSpan timeToComplete, const IGameSession& gameSession) override;
    // Call SetRoundCompleteExtraParams first when the round has a record to add; afterwards the
    // stored text is reset.
    void OnRoundComplete(const PartyUpdate& partyUpdate, const RoundResult& roundResult, TimeSpan timeToComplete,
        const IGameSession& gameSession) override;
    void MatchFlowTimeout(MatchFlowTimeoutType type) override;

    // Either result may be null, for a match that ended without one; the values taken from it then
    // become false or zero.
    void OnGameplayComplete(const PartyUpdate& partyUpdate, const Ref<RoundResult>& roundResult,
        const Ref<PlayerMatchResult>& matchResult, TimeSpan elapsed) override;

    // Sends nothing by itself. The record waits for the next OnRoundComplete.
    void SetRoundCompleteExtraParams(const ExtraParams& record) override;

    // From here to PlayerKnockout no party update is passed in: the round is taken from the match
    // service's last update, and a call made outside a round does nothing.
    void BotAssignment(int index) override;
    void MiniGameRenderTime(int renderTime) override;
    // Converts the time to whole milliseconds and goes on to the overload below, so both obey the
    // same checks: Unknown and NoRecord are not reported.
    void NewMiniGameRecord(TimeSpan record, RecordType recordType) override;
    void NewMiniGameRecord(int record, RecordType recordType) override;
    // The extra may be null and is read only during the call.
    void SectionCompleted(int section, TimeSpan elapsed, const ISectionCompletedExtraParams* extra) override;
    void TriviaAnswer(int section, TimeSpan elapsed, const std::string& trivia, const std::string& answer, bool correct) override;
    void PlayerKnockout(TimeSpan elapsed, int section, float x, float y, float z, const std::string& knockoutType) override;

    void PindoOpen(const std::string& letter, const std::vector<std::string>& categories,
        const SessionConnectionInfo& connectionInfo) override;
    void PindoLetterDiscard(const std::string& letter, const std::vector<std::string>& categories,
        const SessionConnectionInfo& connectionInfo) override;
    // A correct answer also raises the saved counter, and the first one sends a milestone ahead of
    // the answer itself.
    void PindoAnswered(const std::string& category, const std::string& letter, const std::string& answer, bool correct,
        const SessionConnectionInfo& connectionInfo) override;

    void OnboardingLoadingBegin(SessionType minigame) override;
    void OnboardingRoundOpen(SessionType minigame, TimeSpan elapsed) override;
    void OnboardingRoundComplete(SessionType minigame, TimeSpan elapsed) override;
    void OnboardingSectionCompleted(SessionType minigame, TimeSpan elapsed, int section) override;
    // Reported as an ordinary section with a reserved number, not as an event of its own.
    void OnboardingFinalSectionCompleted(SessionType minigame, TimeSpan elapsed) override;
    void OnboardingTriviaAnswer(SessionType minigame, TimeSpan elapsed, int section, const std::string& trivia,
        const std::string& answer, bool accepted) override;
    void OnboardingPlayerKnockout(SessionType minigame, TimeSpan elapsed, const std::string& knockoutType, int section) override;
    void OnboardingCompleted(const std::string& onboardingName) override;

    void CurrencyReceived(CurrencyReceivedType currencyType, int amount, const std::string& origin) override;
    // The overloads feed one event and differ in how they find the item's name, price and
    // currency. For an ability the caller has to give the price.
    void CurrencySpent(const ChestItem& chestItem) override;
    void CurrencySpent(const CardOffer& cardOffer) override;
    void CurrencySpent(const CloudDropContent& cloudDropContent) override;
    void CurrencySpent(const PlayerAbility& playerAbility, int cost) override;
    void CurrencySpent(const GameCurrencyProduct& currencyProduct) override;
    void InsufficientCurrency(CurrencySpentOrigin source, const std::string& itemId, int amount, CostType currency) override;
    void ItemEquipped(const std::string& id, ItemType itemType, ItemEquipSource source) override;
    void SkillLevelUp(AbilityName ability, int newLevel) override;
    void PlayerLevelUp(const PlayerInfoNotification& notification) override;
    void EventJoined(const std::string& id, CostType currencyType, int amount) override;
    void EventCompleted(const PlayerRanking& playerRanking) override;
    // Expects the count to have been raised already, and stays silent unless it is exactly on a
    // milestone.
    void WatchedRewardedAd(const PlayerAds& playerAds) override;

    // The product may be null, in which case the offer goes out with a blank id.
    void ShopOffer(const Ref<GameCurrencyProduct>& product, ShopOfferType offerType, ShopOfferSource offerSource) override;

    void ItemUnlocked(const std::string& id, ItemType itemType, ItemUnlockedOrigin origin, const std::string& extraJson) override;

    void PrizeDrawSpin(SpinType spinType, const Ref<GameContent>& content) override;

    void PartyJoinSent(PartyJoinSource source) override;
    void PartyLeaveSent(const PartyUpdate& partyUpdate) override;
    void PartyKickSent(const PartyUpdate& partyUpdate, Guid kickedPlayerId) override;
    void PartyCodeUsed(const PartyUpdate& partyUpdate) override;
    void PartyCodeFailed(const PartyUpdate& partyUpdate, PartyJoinResponseStatus status) override;
    void PartyInviteSent(Guid partyId, Guid playerId) override;
    void PartyInviteAccept(Guid senderId) override;
    void PartyInviteRefuse(Guid senderId) override;

    void FriendInviteSent(Guid targetId) override;
    void FriendInviteFail(Guid targetId, InvitePlayerStatus status) override;
    void FriendInviteAccept(Guid senderId) override;
    void FriendInviteAcceptFail(Guid senderId, AcceptPlayerStatus status) override;
    void FriendInviteRefuse(Guid senderId) override;
    void GameShare(ShareType shareType) override;

    void NavScreenHomeOpened() override;
    void NavScreenSettingsOpened() override;
    void NavScreenCustomizeOpened(const std::string& sourceElement, SourceScene previousScreen) override;
    void NavScreenPartyOpened(const std::string& sourceElement, SourceScene previousScreen) override;
    void NavScreenProfileOpened(
        Guid playerId, const std::string& sourceElement, SourceScene previousScreen, bool newRecords) override;
    void NavScreenShopOpened(
        const std::string& sourceElement, SourceScene previousScreen, const NavScreenShopOpenedExtraParams& extra) override;
    void NavScreenFriendsOpened(const NavScreenFriendsOpenedExtraParams& extra) override;
    void NavScreenLumoRoadOpened(SourceScene previousScreen) override;
    void NavScreenPrivacyPolicyOpened() override;
    void NavScreenTermsOfUseOpened() override;
    void NavScreenFaqOpened() override;
    void NavScreenContactUsOpened() override;

    void NavModalProductOpened() override;
    void NavModalDataManagementOpened() override;
    void NavModalRateUsOpened() override;
    void RateUsAnswered(bool havingFun) override;
    void NavModalAccountConflictOpened(Guid servicePlayerId) override;
    void NavModalEventOpened(const std::string& id) override;
    void NavModalGameModeInfo(const std::string& gameMode) override;
    void NavModalNewsOpened(NewsSourceElement sourceElement) override;
    void NewsOpened(const News& news) override;
    void NavModalIdfaAccepted() override;
    void NavModalIdfaDeclined() override;

    // Takes the old value before the new one, as do the three methods that follow, while the
    // events list the new value first.
    void LanguageChanged(const Tamber::ILanguage& oldLanguage, const Tamber::ILanguage& newLanguage) override;
    void CountryChanged(const Tamber::ICountry& oldCountry, const Tamber::ICountry& newCountry) override;
    void QualityChanged(GlobalQuality oldQuality, GlobalQuality newQuality) override;
    void VolumeChanged(AudioType audioType, float oldVolume, float newVolume) override;
    void LeftHandedChanged(bool useLeftHandedLayout) override;
    void AppExternNavigation(ExternalNavigationOrigin origin, const std::string& url) override;

private:
    // Pairs an exact count with the event to send when it is reached. Declaration<> has no value
    // types, so a milestone event carries nothing beyond itself.
    struct Milestone {
        int Count;
        Events::Declaration<> Event;
    };

    // Defined in the header because both source files of the class call it with their own
    // combinations of types.
    template <class Declaration, class... Values>
    void Report(const Declaration& event, const Values&... values) const
    {
        // The events service is looked up at each call and not kept, so this class holds no
        // reference to it.
        GetService<IAnalyticsEventsService>()->Track(event, values...);
    }

    /// For the events that begin with the round's game, mode, number and ids.
    template <class Declaration, class... Values>
    void ReportRound(const Declaration& event, const PartyUpdate& update, const Values&... values) const;

    /// Reports the one that the count has just reached, if any.
    void ReportMilestone(std::initializer_list<Milestone> milestones, int count) const;

    std::string GraphicQuality() const;
    // The default is the JSON word null as text, not an empty string, so that the parameter is
    // valid JSON even for events without game data.
    std::string GameExtraJson(std::string specificGameParams = "null") const;

    /// The last party update, or null where it names no round.
    Ref<PartyUpdate> CurrentRound() const;

    // Set by the constructor and not null after it. Each change to a counter must be followed by
    // StoreLater, or it stays in memory only.
    Ref<PlayerStatistics> Statistics;
    // Filled by SetRoundCompleteExtraParams and exchanged for an empty JSON string by each
    // OnRoundComplete.
    std::string RoundCompleteExtraParams = "null"; // as JSON
    Ref<GlobalQualitySettings> QualitySettings;    // held, so that later screens get the same ones
    // Declared after the settings it listens to, so it is destroyed before the reference to them
    // is released.
    Subscription QualityChanges;
};

} // namespace Kwex::Valdor
