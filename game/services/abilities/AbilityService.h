#pragma once
#include "framework/http/HttpData.h"
#include "framework/http/ServiceCode.h"
#include "game/services/GameService.h"
#include "game/services/abilities/IAbilityService.h"

namespace Kwex::Valdor {

class AbilityService final : public GameService, public IAbilityService {
public:
    using GameService::GameService;

    Ref<IAbilitiesConfig> Config() const override { return Catalogue; }
    Task<ServiceResponse> LoadAbilities() override;
    Task<ServiceResponseOf<Ref<AbilityLevelUpResult>>> AbilityLevelUp(Ref<IPlayerAbility> playerAbility) override;
    Task<ServiceResponse> EquipActiveAbility(AbilityName ability, int slot) override;

    Task<ServiceResponse> DebugGiveMeCards(AbilityName ability, int quantity) override;
    Task<ServiceResponse> DebugSetCardLevel(AbilityName ability, int level) override;
    void DebugUnlockSecondSlot() override;
    void DebugLockSecondSlot() override;

private:
    Task<ServiceResponse> Cheat(Tamber::ServiceEndPointCode endPoint, Tamber::HttpData body);
    void ReportLevelUp(const IPlayerAbility& before) const;

    Ref<IAbilitiesConfig> Catalogue;
};

} // namespace Kwex::Valdor
