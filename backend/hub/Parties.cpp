#include "backend/hub/Parties.h"

#include "backend/world/Wire.h"
#include "engine/base/Text.h"

namespace Kwex::Backend {

constexpr std::size_t PartySize = 6;
constexpr int PartyCodeLength = 6;

static const char* NameStateOf(const Party& party)
{
    if (party.IsInGame())
        return "InGame";
    return party.IsFindingMatch() ? "FindingMatch" : "Forming";
}

Parties::Parties(Backend::World& world, Backend::Hub& hub) : World(world), Hub(hub)
{
    AddMethods();
}

void Parties::AddMethods()
{
    const auto on = [this](const char* name, std::function<void(const Guid&, const Fields&)> handle) {
        Hub.On(name, [handle](HubConnection& connection, Player& player, const Fields& message) {
            connection.AskedForParty = true;
            handle(player.Id, message);
            return nullptr;
        });
    };
    on("PartyUpdateRequest",
        [this](const Guid& player, const Fields&) { Hub.Push(player, "PartyUpdate", Describe(FindOrFound(player))); });
    on("PartyPlayerReady", [this](const Guid& player, const Fields&) { SetReady(player, true); });
    on("PartyPlayerNotReady", [this](const Guid& player, const Fields&) { SetReady(player, false); });
    on("PartySetMatchMode", [this](const Guid& player, const Fields& message) { SetMode(player, message.Text("matchMode")); });
    on("PartyPlayerLeave", [this](const Guid& player, const Fields&) { Leave(player); });
    on("PartyPlayerJoin", [this](const Guid& player, const Fields& message) {
        Join(player, message.Text("code"),
            [&](const char* status) { Hub.Push(player, "PartyPlayerJoinResponse", json::object{{"status", status}}); });
    });
    on("PartyPlayerKick", [this](const Guid& player, const Fields& message) {
        const Party& party = FindOrFound(player);
        const Guid kicked = message.Id("kickedPlayerId");
        if (party.Members.front() != player || kicked == player || !Contains(party.Members, kicked))
            throw Refusal("Only the leader kicks, and only other members.");
        if (party.IsInGame())
            throw Refusal("Nobody is kicked out of a match.");
        Kick(kicked);
    });
}

Party* Parties::Find(const Guid& player)
{
    return FindBy(All, [&](const Party& party) { return Contains(party.Members, player); }, true);
}

Party& Parties::FindOrFound(const Guid& player)
{
    if (Party* const party = Find(player))
        return *party;
    std::string code;
    while (code.empty() || FindBy(All, &Party::Code, code))
        code = RandomCode(PartyCodeLength);
    Party& party = All.emplace_back(Party{Guid::New(), code, World.Content.DefaultMode().Name, {player}});
    party.LastUpdate = Describe(party);
    return party;
}

void Parties::Join(const Guid& player, const std::string& code, const std::function<void(const char*)>& answer)
{
    Party* const party = FindBy(All, &Party::Code, Orbis::ToUpperAscii(Orbis::Trim(code)));
    const char* const status = JudgeJoin(player, party);
    answer(status);
    if (status != std::string_view("Ok"))
        return;
    if (!Contains(party->Members, player)) {
        Remove(player);
        party->Members.push_back(player);
    }
    // A companion who leads waits only for the players.
    if (IsSimulated(party->Members.front()))
        party->Ready.insert(party->Members.front());
    Announce(*party);
}

const char* Parties::JudgeJoin(const Guid& player, const Party* party)
{
    if (!party)
        return "NotFound";
    if (Contains(party->Members, player))
        return "Ok";
    if (const Party* const present = Find(player); !party->IsForming() || (present && present->IsInGame()))
        return "InGame";
    if (party->Members.size() >= PartySize)
        return "Full";
    const auto own = Hub.ConnectionsOf(player);
    const auto leaders = Hub.ConnectionsOf(party->Members.front());
    if (own.empty() || leaders.empty())
        return "Ok";
    if (own.back()->AppVersion != leaders.back()->AppVersion)
        return "VersionMismatch";
    return own.back()->Language == leaders.back()->Language ? "Ok" : "LanguageMismatch";
}

void Parties::Remove(const Guid& player)
{
    Party* const party = Find(player);
    if (!party)
        return;
    if (party->IsInGame())
        OnLeavingMatch(player);
    std::erase(party->Members, player);
    party->Ready.erase(player);
    const auto heir = std::ranges::find_if(party->Members, [this](const Guid& member) { return !IsSimulated(member); });
    if (heir == party->Members.end()) {
        All.remove_if([party](const Party& each) { return &each == party; });
        return;
    }
    std::rotate(party->Members.begin(), heir, heir + 1);
    if (party->IsInGame())
        return Announce(*party);
    // Those who stay didn't agree to start without the one who left.
    Regroup(party->Members.front());
}

void Parties::Leave(const Guid& player)
{
    const std::string mode = FindOrFound(player).Mode;
    Remove(player);
    Party& own = FindOrFound(player);
    own.Mode = mode;
    Announce(own);
}

void Parties::EnterRound(const Guid& id, const json::object& connectionInfo)
{
    if (Party* const party = FindById(id)) {
        party->ConnectionInfo = connectionInfo;
        Announce(*party);
    }
}

void Parties::LeaveMatch(const Guid& id)
{
    if (Party* const party = FindById(id)) {
        party->ConnectionInfo = nullptr;
        Regroup(party->Members.front());
    }
}

void Parties::SetReady(const Guid& player, bool ready)
{
    Party& party = FindOrFound(player);
    if (party.IsInGame())
        return;
    if (ready)
        party.Ready.insert(player);
    else
        party.Ready.erase(player);
    Announce(party);
}

void Parties::Kick(const Guid& player)
{
    Remove(player);
    if (IsSimulated(player))
        return;
    Hub.Push(player, "KickNotification", json::object());
    Announce(FindOrFound(player));
}

void Parties::Regroup(const Guid& player)
{
    if (Party* const party = Find(player)) {
        std::erase_if(party->Ready, [this](const Guid& member) { return !IsSimulated(member); });
        Announce(*party);
    }
}

void Parties::Refresh(const Guid& player)
{
    Party* const party = Find(player);
    // Nobody looks at the party during a match, and the next update brings all.
    if (!party || party->IsInGame())
        return;
    if (!IsSimulated(player) && !Hub.IsConnected(player))
        party->Ready.erase(player);
    if (Describe(*party) != party->LastUpdate)
        Announce(*party);
}

// Always answered, also when nothing changes: the game waits for the update that follows.
void Parties::SetMode(const Guid& player, const std::string& mode)
{
    Party& party = FindOrFound(player);
    if (party.Members.front() == player && party.IsForming() && FindBy(World.Content.Playlist.Modes, &Mode::Name, mode))
        party.Mode = mode;
    Announce(party);
}

bool Parties::IsSimulated(const Guid& player) const
{
    const Player* const found = World.Find(player);
    return found && found->Simulated;
}

json::object Parties::Describe(const Party& party) const
{
    json::array slots;
    for (const Guid& id : party.Members) {
        const Player* const member = World.Find(id);
        if (!member)
            continue;
        slots.push_back(json::object{
            {"playerId", id.ToString()},
            {"host", id == party.Members.front()},
            {"ready", party.Ready.contains(id)},
            {"online", member->Simulated || Hub.IsConnected(id)},
            {"custom", {{"skinId", member->Skin}, {"skinColorId", member->Colour}}},
            {"power", json::object{{"powerValue", Wire::Power(World.Economy, *member)}}},
            {"profile", {{"username", member->Name}, {"avatarUrl", World.AvatarUrl(member->Avatar)}}},
            {"level", json::object{{"levelNumber", member->Level}}},
        });
    }
    return {
        {"partyId", party.Id.ToString()},
        {"matchMode", party.Mode},
        {"code", party.Code},
        {"state", NameStateOf(party)},
        {"slots", slots},
        {"connectionInfo", party.ConnectionInfo},
    };
}

void Parties::Announce(Party& party)
{
    party.LastUpdate = Describe(party);
    for (const Guid& member : party.Members)
        Hub.Push(member, "PartyUpdate", party.LastUpdate);
    OnAnnounced(party);
}

} // namespace Kwex::Backend
