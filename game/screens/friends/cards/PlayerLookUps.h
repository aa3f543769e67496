#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/friends/Friendship.h"

#include <set>

namespace Kwex::Valdor {

/// Asks the backend who is behind the ids of a list, and never for one twice at a time.
class PlayerLookUps final : public Shared {
public:
    /// Null where the player isn't found, or is being looked up already.
    Task<Ref<IPlayerSummary>> Find(Guid playerId);

private:
    std::set<Guid> Running;
};

} // namespace Kwex::Valdor
