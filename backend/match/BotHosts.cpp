#include "backend/match/BotHosts.h"

namespace Kwex::Backend {

BotHosts::BotHosts(Backend::Round& round, std::span<RoundClient> clients) : Round(round), Clients(clients)
{
    for (const RoundPlayer& player : round.Players()) {
        if (player.Who.IsBot)
            Bots.push_back({&player});
    }
}

void BotHosts::Update()
{
    if (Round.State() == RoundState::Connecting)
        return ShareEvenly();
    for (Hosted& hosted : Bots) {
        if (!hosted.Bot->IsRunning() || !Fails(hosted.Host))
            continue;
        if (RoundClient* const successor = FindSuccessor(hosted.Host))
            Move(hosted, *successor);
    }
}

void BotHosts::MoveAllTo(RoundClient& host)
{
    for (Hosted& hosted : Bots) {
        if (hosted.Bot->IsRunning())
            Move(hosted, host);
    }
}

RoundClient* BotHosts::HostOf(EntityId bot) const
{
    const Hosted* const hosted = FindBy(Bots, [](const Hosted& each) { return each.Bot->Entity; }, bot);
    return hosted ? hosted->Host : nullptr;
}

bool BotHosts::HasHosted(const RoundClient& client, EntityId bot) const
{
    return std::ranges::any_of(
        Bots, [&](const Hosted& each) { return each.Bot->Entity == bot && Contains(each.AllHosts, &client); });
}

void BotHosts::ListBotsOf(const RoundClient& host, std::vector<EntityId>& bots) const
{
    bots.clear();
    for (const Hosted& hosted : Bots) {
        if (hosted.Host == &host)
            bots.push_back(hosted.Bot->Entity);
    }
}

void BotHosts::ShareEvenly()
{
    std::vector<RoundClient*> welcomed;
    for (RoundClient& client : Clients) {
        if (client.IsWelcomed())
            welcomed.push_back(&client);
    }
    for (std::size_t index = 0; index < Bots.size() && !welcomed.empty(); ++index)
        Move(Bots[index], *welcomed[index % welcomed.size()]);
}

void BotHosts::Move(Hosted& hosted, RoundClient& host)
{
    hosted.Host = &host;
    host.GotBotsAt = Round.Now();
    if (!Contains(hosted.AllHosts, &host))
        hosted.AllHosts.push_back(&host);
}

bool BotHosts::IsPresent(const RoundClient& client) const
{
    return client.Address && Round.Now() - client.AnsweredAt < Round.Setup.Settings.Presence;
}

bool BotHosts::IsTicking(const RoundClient& client) const
{
    return client.FrameAt && Round.Now() - *client.FrameAt < Round.Setup.Settings.SilentHost;
}

// A spectator sends no frames before it has bots, so a new host gets its time to begin.
bool BotHosts::Fails(const RoundClient* host) const
{
    return !host || !IsPresent(*host) || (!IsTicking(*host) && Round.Now() - host->GotBotsAt >= Round.Setup.Settings.SilentHost);
}

RoundClient* BotHosts::FindSuccessor(const RoundClient* host) const
{
    const auto burden = [this](const RoundClient& client) {
        const auto drives = [&](const Hosted& each) { return each.Host == &client && each.Bot->IsRunning(); };
        return std::pair(!IsTicking(client), Orbis::Sum(Bots, drives));
    };
    RoundClient* best = nullptr;
    for (RoundClient& client : Clients) {
        if (&client != host && client.IsWelcomed() && IsPresent(client) && (!best || burden(client) < burden(*best)))
            best = &client;
    }
    return best;
}

} // namespace Kwex::Backend
