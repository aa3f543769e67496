/*
 * Starts the analytics back ends and turns account, shop, party, friend, navigation and settings
 * actions into catalogue events. The constructor makes sure a statistics record exists; later
 * steps load the events, initialise Firebase, and finally set the user id and enable sending. Most
 * methods then only reorder or convert their arguments and pass them to Report, without keeping
 * state. The quality settings are the exception: once registered, they are held, their changes are
 * reported through a subscription, and their current level is attached to several other events.
 */
#include "game/services/analytics/ValdorAnalyticsService.h"

#include "engine/base/Lists.h"
#include "framework/analytics/AnalyticsService.h"
#include "framework/locale/Country.h"
#include "framework/locale/Language.h"
#include "framework/logging/Log.h"
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "framework/phone/firebase/FirebaseManager.h"
#include "framework/storage/DatabaseManager.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/ads/PlayerAds.h"
#include "game/domain/friends/Friendship.h"
#include "game/domain/party/PartyNotices.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerStatistics.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/domain/shop/Products.h"
#include "game/quality/GlobalQualitySettings.h"
#include "game/services/account/IAccountService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/links/AppsFlyerMetadata.h"
#include "game/services/news/INewsService.h"
#include "game/services/notifications/INotificationService.h"
#include "game/services/social/ISocialService.h"

#include <cmath>

namespace Kwex::Valdor {

namespace {

// Returns the player id of the first slot marked as leader, or a default Guid if no slot is. The
// leader's slot must have a Player, as it is read without a test.
Guid LeaderOf(const PartyUpdate& party)
{
    const Ref<PartySlot>* const leader = FindBy(party.Slots, &PartySlot::Leader, true);
    return leader ? (*leader)->Player->Id : Guid();
}

/// Halves go to the even neighbour.
std::string Percent(float volume)
{
    // Rounding follows the current floating-point mode, to nearest even by default: 0.125 becomes
    // 12.5 and then "12", while 0.375 becomes 37.5 and then "38". Nothing is clamped, so 1.5 would
    // give "150".
    return std::to_string(std::lrint(volume * 100));
}

// Wraps the tag in a JSON object with the single key highlight_tag, the form in which the profile
// and news events carry their highlight.
std::string Highlight(const std::string& tag)
{
    return ExtraParams{{"highlight_tag", tag}}.ToJson();
}

} // namespace

// The base class is built before the members, so the load in the initialiser list already runs on
// a complete GameService.
ValdorAnalyticsService::ValdorAnalyticsService(const Tamber::ServiceUtils& utils)
    : GameService(utils), Statistics(DatabaseManager->Load<PlayerStatistics>())
{
    if (Statistics)
        return;
    // With nothing stored yet, a new record is made and queued for saving. From here on Statistics
    // is not null, which the counting methods rely on when they dereference it without a test.
    Statistics = MakeRef<PlayerStatistics>();
    DatabaseManager->StoreLater(Statistics);
}

void ValdorAnalyticsService::Prepare()
{
    // This is the same service that Report sends through.
    GetService<IAnalyticsEventsService>()->LoadAnalytics();
}

Task<> ValdorAnalyticsService::InitializeFirebase()
{
    // A failed start is logged and swallowed, so whoever awaits this task carries on without
    // Firebase. Only Error and types derived from it are caught; anything else still reaches the
    // awaiter.
    try {
        co_await GetPluginManager<Tamber::IFirebaseManager>()->Initialize();
    } catch (const Error&) {
        Tamber::Log::E(this, std::current_exception());
    }
}

void ValdorAnalyticsService::EnableAnalyticsAndSetUserId()
{
    // The local player must exist before this is called. One id is used for both Firebase and
    // AppsFlyer, so that their data can be matched by user.
    const std::string userId = GetService<IAccountService>()->PlayerLocal()->Id.ToString();
    const Ref<INotificationService> notifications = GetService<INotificationService>();
    const auto attribution = GetPluginManager<Tamber::IAppsFlyerManager>();
    GetPluginManager<Tamber::IFirebaseManager>()->SetUserId(userId);
    attribution->InitAndStart(userId);
    // Hands over the push ids as they are at this moment; an id that the notification service
    // obtains later is not passed on from here.
    attribution->RegisterAppsFlyerUninstallMeasurement(notifications->PushId(), notifications->FirebasePushId());
    // Enabling comes last, once both back ends have the user id, so that sending does not start
    // before the user is known to them.
    GetService<Tamber::IAnalyticsService>()->Enable();
}

void ValdorAnalyticsService::RegisterGlobalQualitySettings(Ref<GlobalQualitySettings> settings)
{
    QualitySettings = settings;
    // The handler captures this, so the subscription is kept in a member that lives as long as the
    // service. Registering again replaces both the held settings and the subscription.
    QualityChanges = settings->OnGlobalQualityChanged.Subscribe(
        [this](GlobalQuality oldQuality, GlobalQuality newQuality) { QualityChanged(oldQuality, newQuality); });
}

std::string ValdorAnalyticsService::GraphicQuality() const
{
    // Before any settings are registered the answer is Low, so an early event cannot be told from
    // one sent by a device really set to Low.
    return NameOf(QualitySettings ? QualitySettings->GetGlobalQuality() : GlobalQuality::Low);
}

// The count must be the value just after a change. The test is for equality and nothing remembers
// what was sent, so a second call with the same count reports again, and a count that jumps from 4
// to 6 misses a milestone at 5.
void ValdorAnalyticsService::ReportMilestone(std::initializer_list<Milestone> milestones, int count) const
{
    if (const Milestone* const reached = FindBy(milestones, &Milestone::Count, count))
        Report(reached->Event);
}

void ValdorAnalyticsService::BootFinished(TimeSpan duration)
{
    Report(Events::boot_finished, duration);
}

void ValdorAnalyticsService::PushSessionBegin(const std::string& id)
{
    Report(Events::push_session_begin, id);
}

void ValdorAnalyticsService::LinkSessionBegin(LinkType linkType)
{
    Report(Events::link_session_begin, linkType);
}

void ValdorAnalyticsService::PlayerCreated()
{
    Report(Events::player_created);
}

void ValdorAnalyticsService::PlayerConnected(SocialServiceType socialType)
{
    Report(Events::player_connected, socialType);
}

void ValdorAnalyticsService::PlayerChangedNickname(const std::string& newNickname, ProfileUsernameCode reason)
{
    using enum ProfileUsernameCode;
    // Only these outcomes are reported. Any other code leaves the method at the test below without
    // an event, so a new code has to be added here to be seen.
    constexpr ProfileUsernameCode Reported[]
        = {Success, InvalidLength, InvalidCharacter, BlockedWords, NotEnoughCurrency, InvalidContentSameValue};
    if (!Contains(Reported, reason))
        return;
    // Too little money produces two events: first insufficient_currency with the price from the
    // current config, in coins and with no item id, then the nickname event marked as failed.
    if (reason == NotEnoughCurrency) {
        const int cost = GetService<IConfigService>()->Config()->Global.NameChangeCost.Value;
        InsufficientCurrency(CurrencySpentOrigin::ChangeName, "", cost, CostType::Coins);
    }
    // The name sent is the one the player asked for, even if it was refused: InvalidLength gives
    // that name, false and the reason.
    Report(Events::player_nickname_changed, newNickname, reason == Success, reason);
}

void ValdorAnalyticsService::AccountConflictResolved(Guid servicePlayerId, bool retrievedOldAccount)
{
    // The social network's name is asked for when the event is sent, not taken from the conflict
    // itself, so this has to be called while that connection is still the current one.
    Report(Events::account_conflict_resolved, GetService<ISocialService>()->GetConnectionName(), servicePlayerId,
        retrievedOldAccount);
}

void ValdorAnalyticsService::CurrencyReceived(CurrencyReceivedType currencyType, int amount, const std::string& origin)
{
    Report(Events::currency_received, currencyType, amount, origin);
}

// Every CurrencySpent overload fills the same four values: source, item, amount and currency. A
// chest has no id of its own here and is named by its rarity behind the prefix "Chest_", with the
// price taken as gems.
void ValdorAnalyticsService::CurrencySpent(const ChestItem& chestItem)
{
    Report(Events::currency_spent, CurrencySpentOrigin::Chest, "Chest_" + NameOf(chestItem.Rarity), chestItem.GemsCost,
        CostType::Gems);
}

void ValdorAnalyticsService::CurrencySpent(const CardOffer& cardOffer)
{
    Report(Events::currency_spent, CurrencySpentOrigin::CardOffer, cardOffer.Card, cardOffer.GemsCost, CostType::Gems);
}

void ValdorAnalyticsService::CurrencySpent(const CloudDropContent& cloudDropContent)
{
    // A drop without a bonus is still reported, at a cost of 0. Its name is built from the rarity,
    // as for chests but with another prefix.
    Report(Events::currency_spent, CurrencySpentOrigin::CloudDrop, "CloudDropBonus_" + NameOf(cloudDropContent.Rarity()),
        cloudDropContent.Bonus ? cloudDropContent.Bonus->Cost : 0, CostType::Gems);
}

// The price comes from the caller, not from the ability, and is always reported as coins.
void ValdorAnalyticsService::CurrencySpent(const PlayerAbility& playerAbility, int cost)
{
    Report(Events::currency_spent, ItemType::Ability, playerAbility.AbilityName, cost, CostType::Coins);
}

void ValdorAnalyticsService::CurrencySpent(const GameCurrencyProduct& currencyProduct)
{
    // The source is derived from the contents: a product with at least one spin counts as Spin,
    // and any other as Skin. Amount and currency both come from the product's own cost.
    Report(Events::currency_spent, currencyProduct.Spins.empty() ? CurrencySpentOrigin::Skin : CurrencySpentOrigin::Spin,
        currencyProduct.InternalName, currencyProduct.Cost.Value, currencyProduct.Cost.Type);
}

void ValdorAnalyticsService::InsufficientCurrency(
    CurrencySpentOrigin source, const std::string& itemId, int amount, CostType currency)
{
    Report(Events::insufficient_currency, source, itemId, amount, currency);
}

void ValdorAnalyticsService::ItemEquipped(const std::string& id, ItemType itemType, ItemEquipSource source)
{
    Report(Events::item_equipped, itemType, id, source);
}

// The extra text is passed on unchanged, so the caller must supply finished JSON.
void ValdorAnalyticsService::ItemUnlocked(
    const std::string& id, ItemType itemType, ItemUnlockedOrigin origin, const std::string& extraJson)
{
    Report(Events::item_unlocked, itemType, id, origin, extraJson);
}

void ValdorAnalyticsService::ShopOffer(
    const Ref<GameCurrencyProduct>& product, ShopOfferType offerType, ShopOfferSource offerSource)
{
    // A null product is allowed and gives a blank id, so the offer itself is still reported.
    Report(Events::shop_offer, product ? product->Id.ToString() : "", offerType, offerSource);
}

void ValdorAnalyticsService::SkillLevelUp(AbilityName ability, int newLevel)
{
    Report(Events::skill_level_up, ability, newLevel);
}

void ValdorAnalyticsService::PlayerLevelUp(const PlayerInfoNotification& notification)
{
    // The notification must have its Level set. The level is sent as text, not as a number.
    Report(Events::player_level_up, std::to_string(notification.Level->CurrentLevel));
}

void ValdorAnalyticsService::EventJoined(const std::string& id, CostType currencyType, int amount)
{
    Report(Events::event_joined, id, currencyType, amount);
}

void ValdorAnalyticsService::EventCompleted(const PlayerRanking& playerRanking)
{
    Report(Events::event_completed, playerRanking.Id, playerRanking.Position, playerRanking.Points);
}

// Sends nothing for an ordinary ad, only at 5, 10 and 15. The count is the one held in PlayerAds,
// not in Statistics, so it must already include the ad just watched.
void ValdorAnalyticsService::WatchedRewardedAd(const PlayerAds& playerAds)
{
    ReportMilestone({{5, Events::rwd_5}, {10, Events::rwd_10}, {15, Events::rwd_15}}, playerAds.RewardedAdsWatched);
}

void ValdorAnalyticsService::PrizeDrawSpin(SpinType, const Ref<GameContent>&) {}

void ValdorAnalyticsService::PartyJoinSent(PartyJoinSource source)
{
    Report(Events::party_join_sent, source);
}

void ValdorAnalyticsService::PartyLeaveSent(const PartyUpdate& partyUpdate)
{
    Report(Events::party_leave_sent, partyUpdate.PartyId);
}

void ValdorAnalyticsService::PartyKickSent(const PartyUpdate& partyUpdate, Guid kickedPlayerId)
{
    // The second id is the party's leader as found in the slots, and the third is the player
    // removed. Without a leader the event still goes out, with a default Guid.
    Report(Events::party_kick_sent, partyUpdate.PartyId, LeaderOf(partyUpdate), kickedPlayerId);
}

void ValdorAnalyticsService::PartyCodeUsed(const PartyUpdate& partyUpdate)
{
    Report(Events::party_code_used, partyUpdate.PartyId, LeaderOf(partyUpdate));
}

void ValdorAnalyticsService::PartyCodeFailed(const PartyUpdate& partyUpdate, PartyJoinResponseStatus status)
{
    Report(Events::party_code_failed, partyUpdate.PartyId, LeaderOf(partyUpdate), status);
}

void ValdorAnalyticsService::PartyInviteSent(Guid partyId, Guid playerId)
{
    Report(Events::party_invite_sent, partyId, playerId);
}

void ValdorAnalyticsService::PartyInviteAccept(Guid senderId)
{
    Report(Events::party_invite_accept, senderId);
}

void ValdorAnalyticsService::PartyInviteRefuse(Guid senderId)
{
    Report(Events::party_invite_refuse, senderId);
}

void ValdorAnalyticsService::FriendInviteSent(Guid targetId)
{
    Report(Events::friend_invite_sent, targetId);
}

void ValdorAnalyticsService::FriendInviteFail(Guid targetId, InvitePlayerStatus status)
{
    Report(Events::friend_invite_fail, targetId, status);
}

void ValdorAnalyticsService::FriendInviteAccept(Guid senderId)
{
    Report(Events::friend_invite_accept, senderId);
}

void ValdorAnalyticsService::FriendInviteAcceptFail(Guid senderId, AcceptPlayerStatus status)
{
    Report(Events::friend_invite_accept_fail, senderId, status);
}

void ValdorAnalyticsService::FriendInviteRefuse(Guid senderId)
{
    Report(Events::friend_invite_refuse, senderId);
}

void ValdorAnalyticsService::GameShare(ShareType shareType)
{
    Report(Events::game_share, shareType);
}

void ValdorAnalyticsService::NavScreenHomeOpened()
{
    // The quality level goes along here, so each opening of the home screen also records the
    // current setting.
    Report(Events::nav_screen_home_opened, GraphicQuality());
}

void ValdorAnalyticsService::NavScreenSettingsOpened()
{
    Report(Events::nav_screen_settings_opened);
}

void ValdorAnalyticsService::NavScreenCustomizeOpened(const std::string& sourceElement, SourceScene previousScreen)
{
    Report(Events::nav_screen_customize_opened, sourceElement, previousScreen);
}

void ValdorAnalyticsService::NavScreenPartyOpened(const std::string& sourceElement, SourceScene previousScreen)
{
    Report(Events::nav_screen_party_opened, sourceElement, previousScreen);
}

void ValdorAnalyticsService::NavScreenProfileOpened(
    Guid playerId, const std::string& sourceElement, SourceScene previousScreen, bool newRecords)
{
    // The highlight is JSON only when there are new records; otherwise the value is blank text and
    // not an empty object.
    Report(Events::nav_screen_profile_opened, playerId.ToString(), sourceElement, previousScreen,
        newRecords ? Highlight("NewRecord") : "");
}

void ValdorAnalyticsService::NavScreenShopOpened(
    const std::string& sourceElement, SourceScene previousScreen, const NavScreenShopOpenedExtraParams& extra)
{
    Report(Events::nav_screen_shop_opened, sourceElement, previousScreen, extra.ToJson());
}

void ValdorAnalyticsService::NavScreenFriendsOpened(const NavScreenFriendsOpenedExtraParams& extra)
{
    Report(Events::nav_screen_friends_opened, extra.ToJson());
}

void ValdorAnalyticsService::NavScreenLumoRoadOpened(SourceScene previousScreen)
{
    Report(Events::nav_screen_lumo_road_opened, previousScreen);
}

void ValdorAnalyticsService::NavScreenPrivacyPolicyOpened()
{
    Report(Events::nav_screen_privacy_policy_opened);
}

void ValdorAnalyticsService::NavScreenTermsOfUseOpened()
{
    Report(Events::nav_screen_terms_of_use_opened);
}

void ValdorAnalyticsService::NavScreenFaqOpened()
{
    Report(Events::nav_screen_faq_opened);
}

void ValdorAnalyticsService::NavScreenContactUsOpened()
{
    Report(Events::nav_screen_contact_us_opened);
}

void ValdorAnalyticsService::NavModalProductOpened()
{
    Report(Events::nav_modal_product_opened);
}

void ValdorAnalyticsService::NavModalDataManagementOpened()
{
    Report(Events::nav_modal_data_management_opened);
}

void ValdorAnalyticsService::NavModalRateUsOpened()
{
    Report(Events::nav_modal_rate_us_opened);
}

void ValdorAnalyticsService::RateUsAnswered(bool havingFun)
{
    Report(Events::rate_us_answered, havingFun);
}

void ValdorAnalyticsService::NavModalAccountConflictOpened(Guid servicePlayerId)
{
    // Carries the same network name and player id as account_conflict_resolved, so that the
    // question and its answer can be paired.
    Report(Events::nav_modal_account_conflict_opened, GetService<ISocialService>()->GetConnectionName(), servicePlayerId);
}

void ValdorAnalyticsService::NavModalEventOpened(const std::string& id)
{
    Report(Events::nav_modal_event_opened, id);
}

void ValdorAnalyticsService::NavModalGameModeInfo(const std::string& gameMode)
{
    Report(Events::nav_modal_game_mode_info, gameMode);
}

void ValdorAnalyticsService::NavModalNewsOpened(NewsSourceElement sourceElement)
{
    const Ref<AllNews> feed = GetService<INewsService>()->AllNews();
    // A feed that is not there counts as no unseen news. The number goes into the tag as text, so
    // three unseen items give a highlight_tag of "3".
    Report(Events::nav_modal_news_opened, sourceElement, Highlight(std::to_string(feed ? feed->AllUnseen() : 0)));
}

void ValdorAnalyticsService::NewsOpened(const News& news)
{
    Report(Events::news_opened, news.Identificador, news.Category);
}

void ValdorAnalyticsService::NavModalIdfaAccepted()
{
    Report(Events::nav_modal_idfa_accepted);
}

void ValdorAnalyticsService::NavModalIdfaDeclined()
{
    Report(Events::nav_modal_idfa_declined);
}

void ValdorAnalyticsService::LanguageChanged(const Tamber::ILanguage& oldLanguage, const Tamber::ILanguage& newLanguage)
{
    // The new code is sent first although the parameters start with the old one. The country,
    // quality and volume events turn the order round in the same way; since both values have the
    // same type, a mix-up would compile unnoticed.
    Report(Events::language_changed, newLanguage.Code(), oldLanguage.Code());
}

void ValdorAnalyticsService::CountryChanged(const Tamber::ICountry& oldCountry, const Tamber::ICountry& newCountry)
{
    Report(Events::country_changed, newCountry.Code(), oldCountry.Code());
}

// Runs as the handler of the subscription made in RegisterGlobalQualitySettings, so calling it by
// hand for a change made through those settings would report it twice.
void ValdorAnalyticsService::QualityChanged(GlobalQuality oldQuality, GlobalQuality newQuality)
{
    Report(Events::quality_changed, newQuality, oldQuality);
}

void ValdorAnalyticsService::VolumeChanged(AudioType audioType, float oldVolume, float newVolume)
{
    // Volumes are fractions turned into percentages: a change from 0.5 to 0.75 is sent as "75" and
    // then "50".
    Report(Events::volume_changed, Percent(newVolume), Percent(oldVolume), audioType);
}

void ValdorAnalyticsService::LeftHandedChanged(bool useLeftHandedLayout)
{
    // Sent as the text ON or OFF, not as a boolean like the flags of other events.
    Report(Events::left_handed_changed, useLeftHandedLayout ? "ON" : "OFF");
}

void ValdorAnalyticsService::AppExternNavigation(ExternalNavigationOrigin origin, const std::string& url)
{
    Report(Events::app_extern_navigation, origin, url);
}

} // namespace Kwex::Valdor
