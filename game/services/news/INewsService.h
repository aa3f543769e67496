#pragma once
#include "game/domain/news/News.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The feed, and what the player has seen of it.
class INewsService : public virtual Tamber::IService {
public:
    /// Null until a load has succeeded.
    virtual Ref<IAllNews> AllNews() const = 0;
    virtual Task<ServiceResponse> LoadAllNews() = 0;

    /// Marks nothing: call OnRewardCollected after a success.
    virtual Task<ServiceResponseOf<Ref<NewsReward>>> CollectReward(Ref<INews> news) = 0;
    virtual bool ShouldShowImportantNews() const = 0;

    // These throw InvalidOperationError for an item that is not in the feed.
    virtual void OnNewsSeen(Guid newsId) = 0;
    virtual void OnRewardCollected(Guid newsId) = 0;

    virtual void OnOpenedNewsTab() = 0;
    virtual void OnOpenedVideoTab() = 0;
};

} // namespace Kwex::Valdor
