#pragma once

#include "backend/match/RoundClient.h"

namespace Kwex::Backend {

/// Which client drives each bot.
class BotHosts {
public:
    BotHosts(Backend::Round& round, std::span<RoundClient> clients);

    /// Shares all out evenly until the intro. Afterwards it moves only the undecided bots of a host that fails them.
    void Update();
    void MoveAllTo(RoundClient& host);

    RoundClient* HostOf(EntityId bot) const;
    /// A host's last commands for a bot may arrive after the bot has moved on.
    bool HasHosted(const RoundClient& client, EntityId bot) const;
    void ListBotsOf(const RoundClient& host, std::vector<EntityId>& bots) const;

private:
    struct Hosted {
        const RoundPlayer* Bot = nullptr;
        RoundClient* Host = nullptr;
        std::vector<const RoundClient*> AllHosts;
    };

    void ShareEvenly();
    void Move(Hosted& hosted, RoundClient& host);
    bool IsPresent(const RoundClient& client) const;
    bool IsTicking(const RoundClient& client) const;
    bool Fails(const RoundClient* host) const;
    RoundClient* FindSuccessor(const RoundClient* host) const;

    const Backend::Round& Round;
    std::span<RoundClient> Clients;
    std::vector<Hosted> Bots;
};

} // namespace Kwex::Backend
