#pragma once

#include "backend/data/Vocabulary.h"
#include "backend/match/Dice.h"
#include "backend/net/EventLoop.h"

#include <map>

namespace Kwex::Backend {

/// What the switches do to a player's datagrams, each way.
struct NetworkFault {
    int LossPercent = 0;
    int DoublesPercent = 0;
    Milliseconds Delay{};
    Milliseconds Jitter{}; ///< At most so much comes on top of the delay.
    bool IsSilent = false;
    bool IsDenied = false;
    Backend::Dice Dice;

    /// Calls `arrive(delay)` for each copy of one datagram that gets through.
    template <class Arrive>
    void Pass(Arrive arrive)
    {
        if (IsSilent || Dice.Below(100) < LossPercent)
            return;
        for (int copies = Dice.Below(100) < DoublesPercent ? 2 : 1; copies > 0; --copies)
            arrive(Delay + Milliseconds(Dice.Below(Jitter.count() + 1)));
    }
};

class NetworkFaults {
public:
    NetworkFault& Of(const Guid& player) { return ByPlayer.contains(player) ? ByPlayer.at(player) : Common; }

    /// For one player, or for all.
    template <class Change>
    void Set(const std::optional<Guid>& player, Change change)
    {
        if (player)
            return change(ByPlayer.try_emplace(*player, Common).first->second);
        change(Common);
        for (auto& entry : ByPlayer)
            change(entry.second);
    }

private:
    NetworkFault Common;
    std::map<Guid, NetworkFault> ByPlayer;
};

} // namespace Kwex::Backend
