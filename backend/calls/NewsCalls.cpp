#include "backend/api/Api.h"
#include "backend/world/Grant.h"
#include "backend/world/Wire.h"
#include "engine/base/Text.h"

namespace Kwex::Backend {

namespace {

enum class Action { None = 0, ExternalLink = 1, RewardCollect = 3 };

Guid NewsId(const NewsItem& item)
{
    return IdOf("news", item.Name);
}

Action ActionOf(const NewsItem& item)
{
    if (item.Coins > 0 || item.Gems > 0)
        return Action::RewardCollect;
    return item.Link.empty() ? Action::None : Action::ExternalLink;
}

std::string BodyOf(Call& call, const NewsItem& item)
{
    std::string body = Orbis::ReplaceAll(item.Body.In(call.Language), "~/", call.World.BaseUrl + "/");
    for (const Companion& companion : call.World.Content.People.Companions)
        body = Orbis::ReplaceAll(body, "=@" + companion.Name + ">", "=" + IdOf("companion", companion.Name).ToString() + ">");
    return body;
}

json::object Describe(Call& call, const Player& player, const NewsItem& item)
{
    const Picture& picture = call.World.Content.Pictures.at(item.Picture);
    json::object parameters;
    if (!item.Link.empty())
        parameters["ExternalLink"] = Wire::Localised(call.World, json::value(item.Link), call.Language);
    return {
        {"Extension",
            {
                {"Coins", item.Coins},
                {"Gems", item.Gems},
                {"ChannelVideo", item.VideoChannel},
                {"Video", !item.VideoChannel.empty()},
                {"RewardCollected", Contains(player.CollectedNews, item.Name)},
            }},
        {"Identificador", item.Name},
        {"Id", NewsId(item).ToString()},
        {"Action", static_cast<int>(ActionOf(item))},
        {"ActionParameters", parameters},
        {"Active", true},
        {"Category", item.Category},
        {"Image", {{"Url", call.World.PictureUrl(item.Picture)}, {"Width", picture.Width}, {"Height", picture.Height}}},
        {"Important", item.Important || item.Name == call.World.Switched.ImportantNews},
        {"Body", BodyOf(call, item)},
        {"Title", item.Title.In(call.Language)},
        {"ReleaseDate", (player.Created - TimeSpan::FromDays(item.DaysOld)).ToString()},
    };
}

json::value Feed(Call& call, Player& player)
{
    return json::object{
        {"News", ArrayOf(call.World.Content.News, [&](const NewsItem& item) { return Describe(call, player, item); })}};
}

json::value Collect(Call& call, Player& player)
{
    const NewsItem* const item = FindBy(call.World.Content.News, NewsId, call.Fields.Id("news"));
    if (!item || ActionOf(*item) != Action::RewardCollect || Contains(player.CollectedNews, item->Name))
        throw Refusal("There is no such gift, or it was collected before.");
    player.CollectedNews.push_back(item->Name);
    const json::object content
        = Grant(call.World, player, "news").Add({.Coins = item->Coins, .Gems = item->Gems}).ToGameContent();
    return {{"GameContent", content}, {"PlayerBank", {{"Coins", player.Coins}, {"Gems", player.Gems}}}};
}

} // namespace

void AddNewsCalls(Api& api)
{
    api.Add("news/feed", Feed);
    api.Add("news/collect", Collect);
}

} // namespace Kwex::Backend
