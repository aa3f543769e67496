#include "game/services/road/LumoRoadService.h"

#include "game/services/Answers.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/wire/rewards/GameContent.h"
#include "game/wire/road/TrackModel.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<ITrackLevels>>> LumoRoadService::LoadLumoRoadTrack()
{
    const auto response = Mapped(co_await ApiCaller->Call<Wire::TrackModel>(EndPoints::LumoRoad_List));
    if (response.Ok)
        Track = response.Data;
    co_return response;
}

Task<ServiceResponseOf<Ref<IGameContent>>> LumoRoadService::RedeemReward(int level)
{
    const auto body = Tamber::HttpData().AddField("level", level);
    const auto response = Mapped(co_await ApiCaller->Call<Wire::GameContent>(EndPoints::LumoRoad_Redeem, body));
    if (response.Fail())
        co_return response;

    const auto analytics = GetService<IValdorAnalyticsService>();
    for (const std::string& skin : response.Data->SkinUnlockedIds())
        analytics->ItemUnlocked(skin, ItemType::Skin, ItemUnlockedOrigin::LumoRoad, WriteRecord(std::string()));
    if (response.Data->HasCloudDrops())
        analytics->ItemUnlocked(NameOf(ItemType::CloudDrop), ItemType::CloudDrop, ItemUnlockedOrigin::LumoRoad);
    co_return response;
}

bool LumoRoadService::IsOnLastLevel() const
{
    return GetService<IAccountService>()->PlayerLocal()->Level->CurrentLevel == std::ssize(Track->Levels);
}

int LumoRoadService::GetLevelForReward(Feature feature) const
{
    for (const Ref<Level>& level : Track->Levels)
        if (level->Reward->Feature == feature)
            return level->Number + 1;
    throw NotFoundError("No level of the road pays the feature " + NameOf(feature) + ".");
}

} // namespace Kwex::Valdor
