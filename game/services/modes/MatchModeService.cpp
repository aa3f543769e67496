#include "game/services/modes/MatchModeService.h"

#include "engine/base/Lists.h"
#include "framework/storage/DatabaseManager.h"
#include "game/domain/match/MatchModes.h"
#include "game/services/Answers.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/wire/match/MatchModeConfigList.h"

namespace Kwex::Valdor {

Task<ServiceResponse> MatchModeService::LoadMatchModes()
{
    LocalGameModes = DatabaseManager->Load<MatchModes>();
    if (!LocalGameModes) {
        LocalGameModes = MakeRef<MatchModes>();
        DatabaseManager->StoreLater(LocalGameModes);
    }
    co_return co_await UpdateMatchModes();
}

Task<ServiceResponse> MatchModeService::UpdateMatchModes()
{
    const auto response = co_await ApiCaller->Call<Wire::MatchModeConfigList>(EndPoints::GameMode_List);
    if (response.Ok)
        Offered = response.Record->ToDomain();
    CurrentMatchMode.clear();
    co_return response;
}

bool MatchModeService::HasNewMatchGameModes() const
{
    return LocalGameModes->HasNewMatchMode(*Offered);
}

std::vector<Ref<IMatchModeConfig>> MatchModeService::GetNewMatchModes() const
{
    return LocalGameModes->GetNewMatchModes(*Offered);
}

void MatchModeService::UpdateMatchModeViewed()
{
    LocalGameModes->UpdateMatchModes(*Offered);
    DatabaseManager->StoreLater(LocalGameModes);
}

std::vector<Ref<IMatchModeConfig>> MatchModeService::GetMatchModeWithPushNotification() const
{
    return Where(Offered->Configs, &MatchModeConfig::UsePushNotification);
}

bool MatchModeService::InOnboarding() const
{
    return GetService<IOnboardingService>()->ShouldStartFirstMatch();
}

bool MatchModeService::IsChangeGameMode(const std::string& matchMode, bool updateMatchMode)
{
    const bool isFirst = CurrentMatchMode.empty();
    const bool hasChanged = !isFirst && CurrentMatchMode != matchMode;
    if (isFirst || updateMatchMode)
        CurrentMatchMode = matchMode;
    return hasChanged;
}

Ref<IMatchModeConfig> MatchModeService::GetDefaultMatchMode() const
{
    return FirstMarked(&MatchModeConfig::Default, "Match mode padrão não existe. Verificar admin.");
}

Ref<IMatchModeConfig> MatchModeService::GetTutorialMatchMode() const
{
    return FirstMarked(&MatchModeConfig::Tutorial, "Match mode de tutorial não existe. Verificar admin.");
}

Ref<IMatchModeConfig> MatchModeService::FirstMarked(bool MatchModeConfig::* mark, const char* complaint) const
{
    const Ref<IMatchModeConfig>* const mode = FindBy(Offered->Configs, mark, true);
    if (!mode)
        throw NotFoundError(complaint);
    return *mode;
}

} // namespace Kwex::Valdor
