#include "game/services/profile/AvatarService.h"

#include "engine/base/Lists.h"
#include "engine/tasks/Tasks.h"
#include "game/services/Answers.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/profile/IImageFetcherService.h"
#include "game/wire/skins/Skins.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<AvatarList>>> AvatarService::List()
{
    using Response = ServiceResponseOf<Ref<AvatarList>>;
    const auto response = co_await ApiCaller->Call<Wire::AvatarList>(EndPoints::Avatar_List);
    if (response.Fail())
        co_return Response(nullptr, response);

    const auto fetch = [&](const std::string& url) { return GetService<IImageFetcherService>()->FetchProfileAvatar(url); };
    std::vector<Ref<Sprite>> pictures;
    for (const auto& picture : co_await WhenAll(Select(response.Record->AvatarUrls(), fetch))) {
        if (picture.Fail())
            co_return Response(nullptr, picture);
        pictures.push_back(picture.Data);
    }
    co_return Response(response.Record->ToDomain(pictures), response);
}

Task<ServiceResponse> AvatarService::Update(Ref<Avatar> avatar)
{
    const auto body = Tamber::HttpData().AddField("request", Wire::AvatarRequest{avatar->Id});
    const Tamber::ApiResponse response = co_await ApiCaller->Call(EndPoints::Avatar_Update, body);
    if (response.Ok)
        GetService<IValdorAnalyticsService>()->ItemEquipped(
            avatar->Identificador, ItemType::Avatar, ItemEquipSource::ChangeAvatarScreen);
    co_return response;
}

} // namespace Kwex::Valdor
