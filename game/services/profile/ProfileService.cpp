#include "game/services/profile/ProfileService.h"

#include "framework/storage/DatabaseManager.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/PlayerStats.h"
#include "game/services/Answers.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/profile/IImageFetcherService.h"
#include "game/wire/player/Account.h"
#include "game/wire/player/PublicProfile.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<PublicProfile>>> ProfileService::Get(Guid playerId)
{
    using Response = ServiceResponseOf<Ref<PublicProfile>>;
    const auto body = Tamber::HttpData().AddField("playerId", playerId);
    const auto response = co_await ApiCaller->Call<Wire::PublicProfile>(EndPoints::Profile_Get, body);
    if (response.Fail())
        co_return Response(nullptr, response);

    const auto avatar = co_await GetService<IImageFetcherService>()->FetchProfileAvatar(response.Record->AvatarUrl());
    if (avatar.Fail())
        co_return Response(nullptr, avatar);

    const Ref<PublicProfile> profile = response.Record->ToDomain(avatar.Data);
    if (const Ref<GameRecords> records = profile->Stats->GameRecords)
        records->SetAllSeen(); // only the player's own can be new
    co_return Response(profile, avatar);
}

Task<ServiceResponseOf<Ref<PlayerProfileUpdate>>> ProfileService::UpdateNickname(std::string nickname)
{
    const auto body = Tamber::HttpData().AddField("request", Wire::ProfileRequest{nickname});
    const auto response = co_await ApiCaller->Call<Wire::PlayerProfileUpdate>(EndPoints::Profile_Update, body);
    const Ref<PlayerProfileUpdate> update = Mapped(response).Data;
    if (update)
        GetService<IValdorAnalyticsService>()->PlayerChangedNickname(nickname, update->Code);
    co_return ServiceResponseOf(update, BareOutcome(response, EndPoints::Profile_Update));
}

Ref<GameRecords> ProfileService::OwnRecords() const
{
    const Ref<PlayerStats> stats = GetService<IAccountService>()->PlayerLocal()->Stats;
    return stats ? stats->GameRecords : nullptr;
}

void ProfileService::SetAllRecordsSeen()
{
    if (const Ref<GameRecords> records = OwnRecords()) {
        records->SetAllSeen();
        DatabaseManager->StoreLater(records);
    }
}

void ProfileService::SendNewRecordAnalytics(const std::vector<Ref<EndRoundResult>>& matchResultRoundResults)
{
    if (const Ref<GameRecords> records = OwnRecords()) {
        records->UpdateRecords(matchResultRoundResults);
        DatabaseManager->StoreLater(records);
    }
}

void ProfileService::UpdateRemoteStatsWithLocal(const PlayerStats& playerStats)
{
    const Ref<GameRecords> records = playerStats.GameRecords;
    if (!records)
        return;
    Ref<GameRecords> stored = DatabaseManager->Load<GameRecords>();
    if (!stored)
        stored = MakeRef<GameRecords>();
    records->PutNewGamesLast(*stored);
    records->UpdateSeen(*stored);
    records->KeepUnseen(*stored);
    DatabaseManager->StoreLater(records);
}

} // namespace Kwex::Valdor
