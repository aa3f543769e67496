#include "backend/api/Api.h"
#include "engine/base/Text.h"

namespace Kwex::Backend {

namespace {

// The game reads a profile whatever the status, so nobody is an empty one.
json::object Summary(const World& world, const Player* player)
{
    if (!player)
        return {{"LevelNumber", 0}, {"Player", Guid().ToString()}, {"Username", ""}, {"AvatarUrl", ""}};
    return {
        {"LevelNumber", player->Level},
        {"Player", player->Id.ToString()},
        {"Username", player->Name},
        {"AvatarUrl", world.AvatarUrl(player->Avatar)},
    };
}

json::value Result(Call& call, const char* status, const Player* other)
{
    return {{"Status", status}, {"FriendshipProfile", Summary(call.World, other)}};
}

Player* Other(Call& call)
{
    return call.World.Find(call.Fields.Id("player"));
}

bool HasFullList(Call& call, const Player& player)
{
    return !player.Simulated && std::ssize(player.Friends) >= call.Economy.MaxFriends;
}

json::value MakeFriends(Call& call, Player& player, Player& inviter)
{
    if (!Contains(player.Friends, inviter.Id)) {
        if (HasFullList(call, player))
            return Result(call, HasFullList(call, inviter) ? "BothFull" : "PlayerListFull", &inviter);
        if (HasFullList(call, inviter))
            return Result(call, "InviterListFull", &inviter);
    }
    call.World.Befriend(player, inviter);
    return Result(call, "Success", &inviter);
}

json::value ListFriends(Call& call, Player& player)
{
    const auto describe = [&](const Guid& id) { return Summary(call.World, call.World.Find(id)); };
    return {{"Friendships", ArrayOf(call.World.Present(player.Friends), describe)},
        {"Invites", ArrayOf(call.World.Present(player.Invites), describe)}};
}

json::value Get(Call& call, Player&)
{
    const Player* const other = Other(call);
    return Result(call, other ? "Success" : "NotFound", other);
}

json::value GetByCode(Call& call, Player&)
{
    const Player* const other
        = call.World.FindWith(&Player::FriendCode, Orbis::ToUpperAscii(Orbis::Trim(call.Fields.Text("friendCode"))));
    return Result(call, other ? "Success" : "NotFound", other);
}

json::value Invite(Call& call, Player& player)
{
    Player* const other = Other(call);
    if (!other)
        return Result(call, "NotFound", other);
    if (other == &player)
        return Result(call, "TryAddYourself", other);
    if (Contains(player.Friends, other->Id))
        return Result(call, "AreAlreadyFriends", other);
    if (Contains(other->Invites, player.Id))
        return Result(call, "PendingInvitation", other);
    if (std::ssize(other->Invites) >= call.Economy.MaxInvites)
        return Result(call, "Full", other);
    other->Invites.push_back(player.Id);
    call.World.Changed(*other, "friendship");
    call.World.Changed(player, "friendship");
    return Result(call, "Success", other);
}

json::value Accept(Call& call, Player& player)
{
    Player* const other = Other(call);
    if (!other || (!Contains(player.Invites, other->Id) && !Contains(player.Friends, other->Id)))
        return Result(call, "NotFound", other);
    return MakeFriends(call, player, *other);
}

// The link is the invitation.
json::value AcceptByLink(Call& call, Player& player)
{
    Player* const other = Other(call);
    return other && other != &player ? MakeFriends(call, player, *other) : Result(call, "NotFound", other);
}

json::value Decline(Call& call, Player& player)
{
    const bool invited = std::erase(player.Invites, call.Fields.Id("player")) > 0;
    call.World.Changed(player, "friendship");
    return Result(call, invited ? "Success" : "NotFound", Other(call));
}

json::value Remove(Call& call, Player& player)
{
    Player* const other = Other(call);
    const bool wereFriends = std::erase(player.Friends, call.Fields.Id("player")) > 0;
    call.World.Changed(player, "friendship");
    if (other && std::erase(other->Friends, player.Id) > 0)
        call.World.Changed(*other, "friendship");
    return Result(call, wereFriends ? "Success" : "NotFound", other);
}

} // namespace

void AddFriendshipCalls(Api& api)
{
    api.Add("friendship/list", ListFriends);
    api.Add("friendship/get", Get);
    api.Add("friendship/getbycode", GetByCode);
    api.Add("friendship/invite", Invite);
    api.Add("friendship/accept", Accept);
    api.Add("friendship/acceptbylink", AcceptByLink);
    api.Add("friendship/decline", Decline);
    api.Add("friendship/remove", Remove);
}

} // namespace Kwex::Backend
