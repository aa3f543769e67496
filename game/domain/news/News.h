#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/Record.h"

#include <map>

namespace Kwex::Valdor {

class GameContent;
class PlayerBank;
class PlayerLocal;

/// What tapping an item does.
enum class NewsAction { None = 0, ExternalLink = 1, RewardCollect = 3 };
void Describe(TypeBuilder<NewsAction>& type);

enum class NewsCategory { Unknown, Updates, TechnicalIssues, Events, Community, Giveaway };
void Describe(TypeBuilder<NewsCategory>& type);

/// An item's gift or video.
struct NewsExtension {
    static void Describe(TypeBuilder<NewsExtension>& type);

    void SetRewardCollected() { RewardCollected = true; }

    int Coins = 0;
    int Gems = 0;
    std::string ChannelVideo;
    bool Video = false;
    bool RewardCollected = false;
};

struct NewsImage {
    static void Describe(TypeBuilder<NewsImage>& type);

    std::string Url;
    int Width = 0;
    int Height = 0;
};

class News : public Shared {
public:
    static void Describe(TypeBuilder<News>& type);

    /// Refuses a giveaway that gives nothing.
    void CheckCategory() const;

    void SetSeen() { HasSeen = true; }
    bool IsImportantNow() const { return Important && !HasSeen; }
    int GetDaysSinceCreation() const;

    NewsExtension Extension;
    std::string Identificador;
    Guid Id;
    NewsAction Action = NewsAction::None;
    std::map<std::string, std::string> ActionParameters; // a link stands under "ExternalLink"
    bool Active = false;
    NewsCategory Category = NewsCategory::Unknown;
    NewsImage Image;
    bool Important = false; // shown by itself at the start
    std::string Body;
    std::string Title;
    DateTime ReleaseDate;
    bool HasSeen = false; // known to this device alone
};
using INews = News;

/// The feed, kept on the device for its seen marks.
class AllNews : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<AllNews>& type);

    AllNews();
    explicit AllNews(std::vector<Ref<Valdor::News>> news);

    int AllUnseen() const { return UnseenNews() + UnseenVideos(); }
    int UnseenNews() const;
    int UnseenVideos() const;
    bool ShouldShowImportantNews() const;

    /// Marks what was seen in the stored list, and what is older than the player's account.
    void UpdateAllSeenNews(const std::vector<Ref<Valdor::News>>& localNews, const PlayerLocal& localPlayer);

    std::vector<Ref<Valdor::News>> News;
};
using IAllNews = AllNews;

/// A collected gift.
class NewsReward : public Shared {
public:
    NewsReward(Ref<Valdor::GameContent> gameContent, Ref<Valdor::PlayerBank> playerBank);

    Ref<Valdor::GameContent> GameContent;
    Ref<Valdor::PlayerBank> PlayerBank;
};

} // namespace Kwex::Valdor
