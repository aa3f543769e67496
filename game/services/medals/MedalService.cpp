#include "game/services/medals/MedalService.h"

#include "engine/base/Checked.h"
#include "framework/logging/Log.h"
#include "game/services/Answers.h"
#include "game/wire/match/MiniGameMedalList.h"

namespace Kwex::Valdor {

Task<ServiceResponse> MedalService::LoadMedals()
{
    const auto response = co_await ApiCaller->Call<Wire::MiniGameMedalList>(EndPoints::MiniGameMedal_List);
    if (response.Ok)
        Rules = response.Record->ToDomain();
    co_return response;
}

Ref<IMiniGameMedal> MedalService::GetMedal(const ISessionConnectionInfo& connectionInfo, const IMatchModeConfig& mode) const
{
    const int round = connectionInfo.SessionId;
    const int mostPlayers = round <= 1 ? mode.MaxMatchPlayers : At(mode.Rounds, round - 1).NumberOfPlayersToQualify;
    for (const Ref<MiniGameMedal>& rule : Rules->MiniGameMedals) {
        const bool isForRound = rule->Round == round && Contains(rule->Sessions, connectionInfo.SessionType);
        const bool isForPlayers = rule->MinInGamePlayers <= mode.MinMatchPlayers && rule->MaxInGamePlayers >= mostPlayers;
        if (isForRound && isForPlayers && rule->IsEvent != mode.Permanent)
            return rule;
    }
    if (mode.UseMedal)
        Tamber::Log::E(this,
            NotFoundError(fmt::format("[QA] Medalha não encontradaSession Type: {}\nMatch Mode: {}\nRodada: {}\n",
                NameOf(connectionInfo.SessionType), mode.MatchMode, round)));
    return nullptr;
}

} // namespace Kwex::Valdor
