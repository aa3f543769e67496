#include "backend/switches/Switch.h"

#include "backend/Server.h"
#include "engine/base/Errors.h"

#include <fmt/format.h>

namespace Kwex::Backend {

using Orbis::ArgumentError;

Player& Who(Turn& turn)
{
    const std::string who = turn.Command.Word("a player");
    Player* found = nullptr;
    for (Player& player : turn.Server.World.Players()) {
        const bool isNewest = who == "last" && !player.Simulated && (!found || player.Created > found->Created);
        if (isNewest || player.Id.ToString() == who || player.FriendCode == who || player.Name == who)
            found = &player;
    }
    if (!found)
        throw ArgumentError(fmt::format("There is no player \"{}\"; \"players\" lists them.", who));
    return *found;
}

Player& WhichCompanion(Turn& turn)
{
    Player& player = Who(turn);
    if (!player.Simulated)
        throw ArgumentError(fmt::format("{} is no companion.", player.Name));
    return player;
}

} // namespace Kwex::Backend
