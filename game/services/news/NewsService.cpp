#include "game/services/news/NewsService.h"

#include "engine/base/Lists.h"
#include "framework/storage/DatabaseManager.h"
#include "game/services/Answers.h"
#include "game/services/account/IAccountService.h"
#include "game/wire/news/NewsModel.h"

namespace Kwex::Valdor {

Task<ServiceResponse> NewsService::LoadAllNews()
{
    const auto response = Mapped(co_await ApiCaller->Call<Wire::NewsMessageListModel>(EndPoints::News_Feed));
    if (response.Fail())
        co_return response;

    const Ref<IAllNews> stored = DatabaseManager->Load<IAllNews>();
    response.Data->UpdateAllSeenNews(
        stored ? stored->News : std::vector<Ref<News>>(), *GetService<IAccountService>()->PlayerLocal());
    Feed = response.Data;
    DatabaseManager->StoreLater(Feed);
    co_return response;
}

Task<ServiceResponseOf<Ref<NewsReward>>> NewsService::CollectReward(Ref<INews> news)
{
    const auto body = Tamber::HttpData().AddField("news", news->Id);
    co_return Mapped(co_await ApiCaller->Call<Wire::NewsRewardModel>(EndPoints::News_Collect, body));
}

void NewsService::OnNewsSeen(Guid newsId)
{
    Item(newsId).SetSeen();
    DatabaseManager->StoreLater(Feed);
}

void NewsService::OnRewardCollected(Guid newsId)
{
    Item(newsId).Extension.SetRewardCollected();
    DatabaseManager->StoreLater(Feed);
}

void NewsService::SeeAll(bool videos)
{
    for (const Ref<News>& item : Feed->News)
        if (item->Extension.Video == videos)
            item->SetSeen();
    DatabaseManager->StoreLater(Feed);
}

News& NewsService::Item(Guid newsId) const
{
    const Ref<News>* const item = FindBy(Feed->News, &News::Id, newsId);
    if (!item)
        throw InvalidOperationError("The feed has no item " + newsId.ToString() + ".");
    return **item;
}

} // namespace Kwex::Valdor
