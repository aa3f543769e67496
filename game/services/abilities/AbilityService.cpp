#include "game/services/abilities/AbilityService.h"

#include "engine/base/Lists.h"
#include "framework/settings/DeveloperTools.h"
#include "game/services/Answers.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/wire/abilities/AbilityConfig.h"

namespace Kwex::Valdor {

Task<ServiceResponse> AbilityService::LoadAbilities()
{
    const auto response = co_await ApiCaller->Call<Wire::AbilityConfig>(EndPoints::Ability_List);
    if (response.Ok)
        Catalogue = response.Record->ToDomain();
    co_return BareOutcome(response, EndPoints::Ability_List);
}

Task<ServiceResponseOf<Ref<AbilityLevelUpResult>>> AbilityService::AbilityLevelUp(Ref<IPlayerAbility> playerAbility)
{
    // The level tells the next upgrade from the repetition of one whose answer got lost.
    const auto body = Tamber::HttpData()
                          .AddField("ability", NameOf(playerAbility->AbilityName))
                          .AddHeader("From-Level", fmt::to_string(playerAbility->Level));
    const auto response = Mapped(co_await ApiCaller->Call<Wire::AbilityLevelUpResult>(EndPoints::Ability_LevelUp, body));
    if (response.Ok && response.Data->State == LevelUpState::Success)
        ReportLevelUp(*playerAbility);
    co_return response;
}

void AbilityService::ReportLevelUp(const IPlayerAbility& before) const
{
    const auto analytics = GetService<IValdorAnalyticsService>();
    analytics->SkillLevelUp(before.AbilityName, before.Level + 1);

    // The backend may know levels that our catalogue doesn't. The player has paid all the same, and must hear of the success.
    const Ref<Ability> ability = Catalogue->GetAbility(before.AbilityName);
    if (const LevelCard* const card = ability ? FindBy(ability->LevelCards, &LevelCard::LevelNumber, before.Level) : nullptr)
        analytics->CurrencySpent(before, card->Cost);
}

Task<ServiceResponse> AbilityService::EquipActiveAbility(AbilityName ability, int slot)
{
    const auto body = Tamber::HttpData().AddField("ability", NameOf(ability)).AddField("slot", slot);
    const Tamber::ApiResponse response = co_await ApiCaller->Call(EndPoints::Ability_Equip, body);
    if (response.Ok)
        GetService<IValdorAnalyticsService>()->ItemEquipped(
            NameOf(ability), ItemType::Ability, ItemEquipSource::CustomizationScreen);
    co_return BareOutcome(response, EndPoints::Ability_Equip);
}

Task<ServiceResponse> AbilityService::DebugGiveMeCards(AbilityName ability, int quantity)
{
    return Cheat(
        EndPoints::Ability_GiveMeCards, Tamber::HttpData().AddField("ability", NameOf(ability)).AddField("quantity", quantity));
}

Task<ServiceResponse> AbilityService::DebugSetCardLevel(AbilityName ability, int level)
{
    return Cheat(EndPoints::Ability_SetLevel, Tamber::HttpData().AddField("ability", NameOf(ability)).AddField("level", level));
}

void AbilityService::DebugUnlockSecondSlot()
{
    Cheat(EndPoints::Debug_UnlockSecondSlot, {}).Forget();
}

void AbilityService::DebugLockSecondSlot()
{
    Cheat(EndPoints::Debug_LockSecondSlot, {}).Forget();
}

Task<ServiceResponse> AbilityService::Cheat(Tamber::ServiceEndPointCode endPoint, Tamber::HttpData body)
{
    if (!Tamber::DeveloperTools::AreOn())
        co_return ServiceResponse::CreateSuccessEmptyServiceResponse(endPoint);
    co_return BareOutcome(co_await ApiCaller->Call(endPoint, body), endPoint);
}

} // namespace Kwex::Valdor
