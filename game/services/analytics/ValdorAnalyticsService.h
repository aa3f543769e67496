#pragma once
#include "engine/objects/Event.h"
#include "game/services/GameService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

class ValdorAnalyticsService final : public GameService, public IValdorAnalyticsService {
public:
    using GameService::GameService;

    void BootFinished(TimeSpan duration) override;
    void PlayerCreated() override;
    void PlayerConnected(SocialServiceType socialType) override;
    void PlayerChangedNickname(const std::string& newNickname, ProfileUsernameCode reason) override;
    void OnboardingCompleted(const std::string& onboardingName) override;

    void CurrencyReceived(CurrencyReceivedType currencyType, int amount, const std::string& origin) override;
    void CurrencySpent(const PlayerAbility& playerAbility, int cost) override;
    void InsufficientCurrency(CurrencySpentOrigin source, const std::string& itemId, int amount, CostType currency) override;
    void ItemEquipped(const std::string& id, ItemType itemType, ItemEquipSource source) override;
    void SkillLevelUp(AbilityName ability, int newLevel) override;
    void PlayerLevelUp(const PlayerInfoNotification& notification) override;
    void EventCompleted(const PlayerRanking& playerRanking) override;
    void ItemUnlocked(const std::string& id, ItemType itemType, ItemUnlockedOrigin origin, const std::string& extraJson) override;

    void PartyJoinSent(PartyJoinSource source) override;
    void PartyLeaveSent(const PartyUpdate& partyUpdate) override;
    void PartyKickSent(const PartyUpdate& partyUpdate, Guid kickedPlayerId) override;
    void PartyCodeUsed(const PartyUpdate& partyUpdate) override;
    void PartyCodeFailed(const PartyUpdate& partyUpdate, PartyJoinResponseStatus status) override;
    void PartyInviteSent(Guid partyId, Guid playerId) override;

    void FriendInviteSent(Guid targetId) override;
    void FriendInviteFail(Guid targetId, InvitePlayerStatus status) override;
    void FriendInviteAccept(Guid senderId) override;
    void FriendInviteAcceptFail(Guid senderId, AcceptPlayerStatus status) override;
    void FriendInviteRefuse(Guid senderId) override;

    void LanguageChanged(const Tamber::ILanguage& oldLanguage, const Tamber::ILanguage& newLanguage) override;
    void CountryChanged(const Tamber::ICountry& oldCountry, const Tamber::ICountry& newCountry) override;
    void VolumeChanged(AudioType audioType, float oldVolume, float newVolume) override;
    void LeftHandedChanged(bool useLeftHandedLayout) override;
    void AppExternNavigation(ExternalNavigationOrigin origin, const std::string& url) override;
    void RegisterGlobalQualitySettings(Ref<GlobalQualitySettings> settings) override;

private:
    Ref<Shared> QualitySettings; // held, so that later screens get the same ones
    Subscription QualityChanges;
};

} // namespace Kwex::Valdor
