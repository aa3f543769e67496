#pragma once

#include "backend/world/World.h"

namespace Kwex::Backend {

/// The ranking of one week. There always is one, and the themes take turns.
class RankingEvent {
public:
    struct Entry {
        const Player* Who;
        int Points;
    };

    RankingEvent(Backend::World& world, DateTime anyMoment);

    std::string Identifier() const;
    const RankingTheme& Theme() const;
    Price EntryPrice() const { return World.Switched.RankingPrice.value_or(World.Economy.Ranking.Join); }
    int MaxPlayers() const { return World.Switched.RankingSize.value_or(World.Economy.Ranking.MaxPlayers); }
    DateTime JoinLimit() const;

    /// Best first: the companions, whose points grow through the week, and the players who joined.
    std::vector<Entry> Board(const Player& viewer) const;
    /// From 1; 0 for who hasn't joined.
    int PositionOf(const Player& player) const;
    const Prize* PrizeFor(int position) const;

    const DateTime Start;
    const DateTime End;

private:
    Backend::World& World;
};

} // namespace Kwex::Backend
