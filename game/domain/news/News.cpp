/*
 * Describes the news feed and works out what the player has yet to see. AllNews holds the items
 * and counts the unseen ones, with videos apart from the rest. A freshly fetched feed gets its
 * seen marks from the stored one through UpdateAllSeenNews, so that has to run before the counts
 * or the important news are asked for.
 */
#include "game/domain/news/News.h"

#include "engine/base/Lists.h"
#include "engine/base/Type.h"
#include "engine/tasks/Clock.h"
#include "framework/utilities/GuidExtensions.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/rewards/GameContent.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Describe(TypeBuilder<NewsAction>& type)
{
    type.Name("Kwex.Valdor.NewsAction");
    type.Value<NewsAction::None>();
    type.Value<NewsAction::ExternalLink>();
    // RewardCollect is 3 in the header, not 2, so the place in this list doesn't give the value.
    type.Value<NewsAction::RewardCollect>();
}

void Describe(TypeBuilder<NewsCategory>& type)
{
    type.Name("Kwex.Valdor.NewsCategory");
    type.Value<NewsCategory::Unknown>();
    type.Value<NewsCategory::Updates>();
    type.Value<NewsCategory::TechnicalIssues>();
    type.Value<NewsCategory::Events>();
    type.Value<NewsCategory::Community>();
    type.Value<NewsCategory::Giveaway>();
}

void NewsExtension::Describe(TypeBuilder<NewsExtension>& type)
{
    type.Name("Kwex.Valdor.Domain.News.NewsExtension");
    type.Member("Coins", &NewsExtension::Coins);
    type.Member("Gems", &NewsExtension::Gems);
    type.Member("ChannelVideo", &NewsExtension::ChannelVideo);
    type.Member("Video", &NewsExtension::Video);
    type.Member("RewardCollected", &NewsExtension::RewardCollected);
}

void NewsImage::Describe(TypeBuilder<NewsImage>& type)
{
    type.Name("Kwex.Valdor.Domain.News.NewsImage");
    type.Member("Url", &NewsImage::Url);
    type.Member("Width", &NewsImage::Width);
    type.Member("Height", &NewsImage::Height);
}

void News::Describe(TypeBuilder<News>& type)
{
    type.Name("Kwex.Valdor.Domain.News.News");
    type.Member("Extension", &News::Extension);
    type.Member("Identificador", &News::Identificador);
    type.Member("Id", &News::Id);
    type.Member("Action", &News::Action);
    type.Member("ActionParameters", &News::ActionParameters);
    type.Member("Active", &News::Active);
    type.Member("Category", &News::Category);
    type.Member("Image", &News::Image);
    type.Member("Important", &News::Important);
    type.Member("Body", &News::Body);
    type.Member("Title", &News::Title);
    type.Member("ReleaseDate", &News::ReleaseDate);
    // The seen mark is described with the item, so it is part of the stored feed that
    // UpdateAllSeenNews later reads from.
    type.Member("HasSeen", &News::HasSeen);
}
LIST_TYPE(News);

void News::CheckCategory() const
{
    // One coin or one gem is enough to pass. Other categories are not tested, whatever their
    // extension holds.
    if (Category == NewsCategory::Giveaway && Extension.Coins < 1 && Extension.Gems < 1)
        throw InvalidOperationError(
            fmt::format(R"(News "{}" is "{}" and does not have reward.)", Id.ToString(), NameOf(Category)));
}

int News::GetDaysSinceCreation() const
{
    // Counts from the release date, whatever the name says. The clock is UTC, so ReleaseDate has
    // to be in UTC too.
    return (Clock::UtcNow() - ReleaseDate).Days();
}

void AllNews::Describe(TypeBuilder<AllNews>& type)
{
    type.Name("Kwex.Valdor.Domain.News.AllNews");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &AllNews::Id);
    type.Member("News", &AllNews::News);
}
LIST_TYPE(AllNews);

AllNews::AllNews() : BaseRoot(Tamber::GuidExtensions::One) {}

AllNews::AllNews(std::vector<Ref<Valdor::News>> news) : News(std::move(news)) {}

int AllNews::UnseenNews() const
{
    // Sums true as 1, which makes it a count. The video test is the opposite of the one in
    // UnseenVideos, so AllUnseen can add both without counting an item twice.
    return Sum(News, [](const auto& item) { return !item->HasSeen && !item->Extension.Video; });
}

int AllNews::UnseenVideos() const
{
    return Sum(News, [](const auto& item) { return !item->HasSeen && item->Extension.Video; });
}

bool AllNews::ShouldShowImportantNews() const
{
    return std::ranges::any_of(News, [](const auto& item) { return item->IsImportantNow(); });
}

void AllNews::UpdateAllSeenNews(const std::vector<Ref<Valdor::News>>& localNews, const PlayerLocal& localPlayer)
{
    for (const auto& item : News) {
        // Null when the stored list has no item with this Id, as for news that has just come out;
        // hence the test before it is read.
        const auto* const stored = FindBy(localNews, &Valdor::News::Id, item->Id);
        // Strictly older than the account: an item released at the very moment the account was
        // created stays unseen unless the stored copy was seen. Marks are only added here, never
        // cleared.
        if (localPlayer.CreatedDate > item->ReleaseDate || (stored && (*stored)->HasSeen))
            item->SetSeen();
    }
}

NewsReward::NewsReward(Ref<Valdor::GameContent> gameContent, Ref<Valdor::PlayerBank> playerBank)
    : GameContent(std::move(gameContent)), PlayerBank(std::move(playerBank))
{
}

} // namespace Kwex::Valdor
