#pragma once
#include "game/services/Service.h"
#include "game/services/analytics/ReportWords.h"

namespace Kwex::Tamber {
class ICountry;
class ILanguage;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class GlobalQualitySettings;
class PartyUpdate;
class PlayerAbility;
class PlayerInfoNotification;
class PlayerRanking;
enum class AbilityName;
enum class AcceptPlayerStatus;
enum class CostType;
enum class InvitePlayerStatus;
enum class PartyJoinResponseStatus;
enum class ProfileUsernameCode;
enum class SocialServiceType;

/// Where the whole game reports what happens. A report that can't be delivered is logged, and never fails its caller.
class IValdorAnalyticsService : public virtual Tamber::IService {
public:
    // The account.
    virtual void BootFinished(TimeSpan duration) = 0;
    virtual void PlayerCreated() = 0;
    virtual void PlayerConnected(SocialServiceType socialType) = 0;
    virtual void PlayerChangedNickname(const std::string& newNickname, ProfileUsernameCode reason) = 0;
    virtual void OnboardingCompleted(const std::string& onboardingName) = 0;

    // Currencies, items and progress.
    virtual void CurrencyReceived(CurrencyReceivedType currencyType, int amount, const std::string& origin) = 0;
    virtual void CurrencySpent(const PlayerAbility& playerAbility, int cost) = 0;
    virtual void InsufficientCurrency(CurrencySpentOrigin source, const std::string& itemId, int amount, CostType currency) = 0;
    virtual void ItemEquipped(const std::string& id, ItemType itemType, ItemEquipSource source) = 0;
    virtual void SkillLevelUp(AbilityName ability, int newLevel) = 0;
    virtual void PlayerLevelUp(const PlayerInfoNotification& notification) = 0;
    virtual void EventCompleted(const PlayerRanking& playerRanking) = 0;

    /// `extraJson` is empty where there is nothing more to tell.
    virtual void ItemUnlocked(
        const std::string& id, ItemType itemType, ItemUnlockedOrigin origin, const std::string& extraJson = {})
        = 0;

    // The party. One without a leader is reported with the empty id.
    virtual void PartyJoinSent(PartyJoinSource source) = 0;
    virtual void PartyLeaveSent(const PartyUpdate& partyUpdate) = 0;
    virtual void PartyKickSent(const PartyUpdate& partyUpdate, Guid kickedPlayerId) = 0;
    virtual void PartyCodeUsed(const PartyUpdate& partyUpdate) = 0;
    virtual void PartyCodeFailed(const PartyUpdate& partyUpdate, PartyJoinResponseStatus status) = 0;
    virtual void PartyInviteSent(Guid partyId, Guid playerId) = 0;

    // Friends.
    virtual void FriendInviteSent(Guid targetId) = 0;
    virtual void FriendInviteFail(Guid targetId, InvitePlayerStatus status) = 0;
    virtual void FriendInviteAccept(Guid senderId) = 0;
    virtual void FriendInviteAcceptFail(Guid senderId, AcceptPlayerStatus status) = 0;
    virtual void FriendInviteRefuse(Guid senderId) = 0;

    // Settings, and ways out of the game.
    virtual void LanguageChanged(const Tamber::ILanguage& oldLanguage, const Tamber::ILanguage& newLanguage) = 0;
    virtual void CountryChanged(const Tamber::ICountry& oldCountry, const Tamber::ICountry& newCountry) = 0;
    virtual void VolumeChanged(AudioType audioType, float oldVolume, float newVolume) = 0;
    virtual void LeftHandedChanged(bool useLeftHandedLayout) = 0;
    virtual void AppExternNavigation(ExternalNavigationOrigin origin, const std::string& url) = 0;

    /// Each change of the quality is reported from now on.
    virtual void RegisterGlobalQualitySettings(Ref<GlobalQualitySettings> settings) = 0;
};

} // namespace Kwex::Valdor
