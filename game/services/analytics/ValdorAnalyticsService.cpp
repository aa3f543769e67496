#include "game/services/analytics/ValdorAnalyticsService.h"

#include "engine/base/Console.h"
#include "engine/base/Lists.h"
#include "framework/locale/Country.h"
#include "framework/locale/Language.h"
#include "framework/phone/ports/UsageReports.h"
#include "framework/utilities/TextForms.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/friends/Friendship.h"
#include "game/domain/party/PartyNotices.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/quality/GlobalQualitySettings.h"
#include "game/services/config/IConfigService.h"
#include "game/services/social/ISocialService.h"

#include <fmt/format.h>

#include <cmath>

namespace Kwex::Valdor {

namespace {

/// A parameter of an event, from any of the values that events carry.
struct Parameter : Tamber::UsageReport::Parameter {
    template <class T>
    Parameter(std::string name, const T& value) : Tamber::UsageReport::Parameter{std::move(name), TextOf(value)}
    {
    }

    template <class T>
    static std::string TextOf(const T& value)
    {
        if constexpr (std::is_enum_v<T>)
            return NameOf(value);
        else if constexpr (std::is_same_v<T, bool>)
            return std::string(Tamber::FlagText(value));
        else if constexpr (std::is_same_v<T, Guid>)
            return value.ToString();
        else
            return fmt::to_string(value);
    }
};

void Report(std::string name, std::initializer_list<Parameter> parameters = {})
{
    Guard([&] { Tamber::GetPort<Tamber::IUsageReports>()->Send({std::move(name), {parameters.begin(), parameters.end()}}); });
}

Guid LeaderOf(const PartyUpdate& party)
{
    const Ref<PartySlot>* const leader = FindBy(party.Slots, &PartySlot::Leader, true);
    return leader ? (*leader)->Player->Id : Guid();
}

/// Halves go to the even neighbour.
long Percent(float volume)
{
    return std::lrint(volume * 100);
}

} // namespace

void ValdorAnalyticsService::BootFinished(TimeSpan duration)
{
    Report("boot_finished", {{"loading_duration", duration.TotalMilliseconds()}});
}

void ValdorAnalyticsService::PlayerCreated()
{
    Report("player_created");
}

void ValdorAnalyticsService::PlayerConnected(SocialServiceType socialType)
{
    Report("player_connected", {{"service_connection_name", socialType}});
}

void ValdorAnalyticsService::PlayerChangedNickname(const std::string& newNickname, ProfileUsernameCode reason)
{
    using enum ProfileUsernameCode;
    constexpr ProfileUsernameCode Reported[]
        = {Success, InvalidLength, InvalidCharacter, BlockedWords, NotEnoughCurrency, InvalidContentSameValue};
    if (!Contains(Reported, reason))
        return;
    if (reason == NotEnoughCurrency) {
        const int cost = GetService<IConfigService>()->Config()->Global.NameChangeCost.Value;
        InsufficientCurrency(CurrencySpentOrigin::ChangeName, "", cost, CostType::Coins);
    }
    Report("player_nickname_changed", {{"new_nickname", newNickname}, {"success", reason == Success}, {"fail_reason", reason}});
}

void ValdorAnalyticsService::OnboardingCompleted(const std::string& onboardingName)
{
    Report("onboarding_completed", {{"source_element", onboardingName}});
}

void ValdorAnalyticsService::CurrencyReceived(CurrencyReceivedType currencyType, int amount, const std::string& origin)
{
    Report("currency_received", {{"currency_type", currencyType}, {"amount", amount}, {"item_origin", origin}});
}

void ValdorAnalyticsService::CurrencySpent(const PlayerAbility& playerAbility, int cost)
{
    Report("currency_spent",
        {{"item_type", ItemType::Ability}, {"item_id", playerAbility.AbilityName}, {"amount", cost},
            {"currency_type", CostType::Coins}});
}

void ValdorAnalyticsService::InsufficientCurrency(
    CurrencySpentOrigin source, const std::string& itemId, int amount, CostType currency)
{
    Report(
        "insufficient_currency", {{"item_type", source}, {"item_id", itemId}, {"amount", amount}, {"currency_type", currency}});
}

void ValdorAnalyticsService::ItemEquipped(const std::string& id, ItemType itemType, ItemEquipSource source)
{
    Report("item_equipped", {{"item_type", itemType}, {"item_id", id}, {"equip_source", source}});
}

void ValdorAnalyticsService::SkillLevelUp(AbilityName ability, int newLevel)
{
    Report("skill_level_up", {{"item_id", ability}, {"new_value", newLevel}});
}

void ValdorAnalyticsService::PlayerLevelUp(const PlayerInfoNotification& notification)
{
    Report("player_level_up", {{"new_value", notification.Level->CurrentLevel}});
}

void ValdorAnalyticsService::EventCompleted(const PlayerRanking& playerRanking)
{
    Report("event_completed",
        {{"event_id", playerRanking.Id}, {"position", playerRanking.Position}, {"points", playerRanking.Points}});
}

void ValdorAnalyticsService::ItemUnlocked(
    const std::string& id, ItemType itemType, ItemUnlockedOrigin origin, const std::string& extraJson)
{
    Report("item_unlocked", {{"item_type", itemType}, {"item_id", id}, {"item_origin", origin}, {"extra_params", extraJson}});
}

void ValdorAnalyticsService::PartyJoinSent(PartyJoinSource source)
{
    Report("party_join_sent", {{"party_join_source", source}});
}

void ValdorAnalyticsService::PartyLeaveSent(const PartyUpdate& partyUpdate)
{
    Report("party_leave_sent", {{"party_id", partyUpdate.PartyId}});
}

void ValdorAnalyticsService::PartyKickSent(const PartyUpdate& partyUpdate, Guid kickedPlayerId)
{
    Report("party_kick_sent",
        {{"party_id", partyUpdate.PartyId}, {"party_leader_id", LeaderOf(partyUpdate)}, {"player_id", kickedPlayerId}});
}

void ValdorAnalyticsService::PartyCodeUsed(const PartyUpdate& partyUpdate)
{
    Report("party_code_used", {{"party_id", partyUpdate.PartyId}, {"party_leader_id", LeaderOf(partyUpdate)}});
}

void ValdorAnalyticsService::PartyCodeFailed(const PartyUpdate& partyUpdate, PartyJoinResponseStatus status)
{
    Report("party_code_failed",
        {{"party_id", partyUpdate.PartyId}, {"party_leader_id", LeaderOf(partyUpdate)}, {"party_code_fail_reason", status}});
}

void ValdorAnalyticsService::PartyInviteSent(Guid partyId, Guid playerId)
{
    Report("party_invite_sent", {{"party_id", partyId}, {"player_id", playerId}});
}

void ValdorAnalyticsService::FriendInviteSent(Guid targetId)
{
    Report("friend_invite_sent", {{"player_id", targetId}});
}

void ValdorAnalyticsService::FriendInviteFail(Guid targetId, InvitePlayerStatus status)
{
    Report("friend_invite_fail", {{"player_id", targetId}, {"fail_reason", status}});
}

void ValdorAnalyticsService::FriendInviteAccept(Guid senderId)
{
    Report("friend_invite_accept", {{"player_id", senderId}});
}

void ValdorAnalyticsService::FriendInviteAcceptFail(Guid senderId, AcceptPlayerStatus status)
{
    Report("friend_invite_accept_fail", {{"player_id", senderId}, {"fail_reason", status}});
}

void ValdorAnalyticsService::FriendInviteRefuse(Guid senderId)
{
    Report("friend_invite_refuse", {{"player_id", senderId}});
}

void ValdorAnalyticsService::LanguageChanged(const Tamber::ILanguage& oldLanguage, const Tamber::ILanguage& newLanguage)
{
    Report("language_changed", {{"new_value", newLanguage.Code()}, {"old_value", oldLanguage.Code()}});
}

void ValdorAnalyticsService::CountryChanged(const Tamber::ICountry& oldCountry, const Tamber::ICountry& newCountry)
{
    Report("country_changed", {{"new_value", newCountry.Code()}, {"old_value", oldCountry.Code()}});
}

void ValdorAnalyticsService::VolumeChanged(AudioType audioType, float oldVolume, float newVolume)
{
    Report("volume_changed", {{"new_value", Percent(newVolume)}, {"old_value", Percent(oldVolume)}, {"type", audioType}});
}

void ValdorAnalyticsService::RegisterGlobalQualitySettings(Ref<GlobalQualitySettings> settings)
{
    QualitySettings = settings;
    QualityChanges = settings->OnGlobalQualityChanged.Subscribe([](GlobalQuality oldQuality, GlobalQuality newQuality) {
        Report("quality_changed", {{"new_value", newQuality}, {"old_value", oldQuality}});
    });
}

void ValdorAnalyticsService::LeftHandedChanged(bool useLeftHandedLayout)
{
    Report("left_handed_changed", {{"new_value", useLeftHandedLayout ? "ON" : "OFF"}});
}

void ValdorAnalyticsService::AppExternNavigation(ExternalNavigationOrigin origin, const std::string& url)
{
    Report("app_extern_navigation", {{"source_element", origin}, {"url_destination", url}});
}

} // namespace Kwex::Valdor
