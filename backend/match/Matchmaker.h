#pragma once

#include "backend/match/Matches.h"

namespace Kwex::Backend {

/// Gathers ready parties of one mode and language, never splitting one, until the field is full or the first has waited enough.
class Matchmaker {
public:
    Matchmaker(EventLoop& loop, Backend::World& world, Backend::Hub& hub, Backend::Parties& parties, Backend::Matches& matches);

    /// Takes the player out of any match, and readies their party for one that opens with this round.
    void Order(const Guid& player, const RoundOrder& order);

    /// Short while nobody else is at home, who could still press Play.
    TimeSpan SearchTimeOf(const Party& party) const;

private:
    /// A party's time in the queue.
    struct Ticket {
        Guid Party;
        Guid Id = Guid::New();
        std::optional<RoundOrder> Order;
        bool IsDue = false;
    };

    void Notice(const Party& party);
    void Gather();
    bool TryStart(const Ticket& first);
    bool GoTogether(const Ticket& one, const Ticket& other) const;
    std::string LanguageOf(const Party& party) const;
    int CountHumans(const Party& party) const;

    EventLoop& Loop;
    Backend::World& World;
    Backend::Hub& Hub;
    Backend::Parties& Parties;
    Backend::Matches& Matches;
    std::vector<Ticket> Waiting;
};

} // namespace Kwex::Backend
