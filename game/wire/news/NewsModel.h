#pragma once
#include "game/domain/news/News.h"
#include "game/wire/player/Account.h"
#include "game/wire/rewards/GameContent.h"

#include <map>
#include <optional>

namespace Kwex::Valdor::Wire {

struct ImageModel {
    static void Describe(TypeBuilder<ImageModel>& type);

    NewsImage ToDomain() const;

    std::string Url;
    int Width = 0;
    int Height = 0;
};

struct NewsExtensionModel {
    static void Describe(TypeBuilder<NewsExtensionModel>& type);

    NewsExtension ToDomain() const;

    int Coins = 0;
    int Gems = 0;
    std::string ChannelVideo;
    bool Video = false;
    bool RewardCollected = false;
};

struct NewsModel {
    static void Describe(TypeBuilder<NewsModel>& type);

    Ref<News> ToDomain() const;

    std::optional<NewsExtensionModel> Extension;
    std::string Identificador;
    Guid Id;
    // Action and Category start at None and Unknown, so an item whose fields were not filled
    // claims no particular action or category.
    NewsAction Action = NewsAction::None;
    std::map<std::string, std::string> ActionParameters;
    bool Active = false;
    NewsCategory Category = NewsCategory::Unknown;
    std::optional<ImageModel> Image;
    bool Important = false;
    std::string Body;
    std::string Title;
    DateTime ReleaseDate;
};

struct NewsMessageListModel {
    static void Describe(TypeBuilder<NewsMessageListModel>& type);

    Ref<AllNews> ToDomain() const;

    // Inside this struct the name News means this member and not the domain class.
    ListOrNull<NewsModel> News;
};

struct NewsRewardModel {
    static void Describe(TypeBuilder<NewsRewardModel>& type);

    Ref<NewsReward> ToDomain() const;

    // The Wire:: prefix keeps the type reachable although the member has the same name.
    std::optional<Wire::GameContent> GameContent;
    std::optional<Wire::PlayerBank> PlayerBank;
};

} // namespace Kwex::Valdor::Wire
