#include "backend/api/Api.h"

#include "engine/base/Console.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

Api::Api(Backend::World& world) : World(world)
{
    for (const auto add : {AddAbilityCalls, AddAccountCalls, AddAnalyticsCalls, AddConfigurationCalls, AddFriendshipCalls,
             AddModeCalls, AddNewsCalls, AddProfileCalls, AddRankingCalls, AddRewardCalls, AddShopCalls})
        add(*this);
}

void Api::Add(const std::string& name, OpenCall answer)
{
    Calls[Orbis::ToLowerAscii(name)] = answer;
}

void Api::Add(const std::string& name, PlayerCall answer)
{
    Calls[Orbis::ToLowerAscii(name)] = [answer](Call& call) {
        if (!call.Caller)
            throw Refusal("The token is missing or unknown.", Status::AuthenticationError);
        return answer(call, *call.Caller);
    };
}

/// Where one change of a player is to be heard and the other isn't, the player hears of it.
static void Merge(World::Changes& changes, const World::Changes& more)
{
    for (const auto& [player, source] : more) {
        std::optional<std::string>& known = changes[player];
        if (!known)
            known = source;
    }
}

Api::Answered Api::Answer(const std::string& name, const Request& request)
{
    if (!Has(name))
        return {{.Status = 404}};
    if (request.Method != "POST")
        return {{.Status = 405}};
    const std::string key = request.Header("idempotency-key");
    Response response;
    std::optional<Player> before;
    Guid caller;
    World::Changes newDay;
    try {
        Call call = Read(request);
        newDay = World.Commit(); // which isn't the call's doing
        if (call.Caller) {
            before = *call.Caller;
            const auto done = Done.find(before->Id);
            if (done != Done.end() && done->second.Key == key && done->second.Matches == before->Stats.Matches)
                return {done->second.Response, std::move(newDay)};
        }
        response = Envelope(Status::Ok, Calls[name](call));
        caller = before ? before->Id : call.Caller ? call.Caller->Id : Guid();
    } catch (const Refusal& refusal) {
        Orbis::Console::Information(fmt::format("{} was refused: {}", name, refusal.what()));
        response = Envelope(refusal.Answer);
    }
    World::Changes changes = World.Commit();
    if (World.TakeBack(caller, before)) {
        Merge(changes, World.Commit());
        changes.erase(caller);
        response = {.Status = 500};
    } else if (before && !key.empty() && changes.contains(caller)) {
        Done[caller] = {key, before->Stats.Matches, changes, response};
        Done[caller].Others.erase(caller);
    }
    std::erase_if(Done, [&](const auto& done) {
        const auto isChanged = [&](const Guid& other) { return changes.contains(other); };
        return done.first != caller && std::ranges::any_of(std::views::keys(done.second.Others), isChanged);
    });
    Merge(changes, newDay);
    return {std::move(response), std::move(changes)};
}

Response Api::Envelope(Status status, json::value record, const std::string& message)
{
    const json::object envelope{
        {"Ok", status == Status::Ok},
        {"Status", static_cast<int>(status)},
        {"Msg", message},
        {"Record", std::move(record)},
    };
    return {.ContentType = "application/json; charset=utf-8", .Body = json::serialize(envelope)};
}

Call Api::Read(const Request& request)
{
    Call call{World, World.Economy, Fields::Parse(request.Body), "en", nullptr, *request.From};
    const std::string language = call.Fields.TextOr("lang", "");
    if (World.Content.Locales.at("Languages").as_object().contains(language))
        call.Language = language;
    call.Caller = World.FindWith(&Player::Token, Guid::Parse(call.Fields.TextOr("token", "")).value_or(Guid()));
    if (call.Caller) {
        World.CatchUp(*call.Caller);
        call.From.PlayerId = call.Caller->Id;
    }
    return call;
}

} // namespace Kwex::Backend
