#pragma once
#include "game/services/GameService.h"
#include "game/services/news/INewsService.h"

namespace Kwex::Valdor {

class NewsService final : public GameService, public INewsService {
public:
    using GameService::GameService;

    Ref<IAllNews> AllNews() const override { return Feed; }
    Task<ServiceResponse> LoadAllNews() override;
    Task<ServiceResponseOf<Ref<NewsReward>>> CollectReward(Ref<INews> news) override;
    bool ShouldShowImportantNews() const override { return Feed->ShouldShowImportantNews(); }
    void OnNewsSeen(Guid newsId) override;
    void OnRewardCollected(Guid newsId) override;
    void OnOpenedNewsTab() override { SeeAll(/*videos=*/false); }
    void OnOpenedVideoTab() override { SeeAll(/*videos=*/true); }

private:
    News& Item(Guid newsId) const;
    void SeeAll(bool videos);

    Ref<IAllNews> Feed;
};

} // namespace Kwex::Valdor
