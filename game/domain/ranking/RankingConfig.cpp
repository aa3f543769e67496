/*
 * Decides by the game's UTC clock whether the ranking event runs and may still be joined.
 */
#include "game/domain/ranking/RankingConfig.h"

#include "game/domain/DateTimeProvider.h"

namespace Kwex::Valdor {

bool RankingConfig::RankingActive() const
{
    const DateTime now = DateTimeProvider::UtcNow();
    // The moment of Start belongs to the event, that of End doesn't.
    return Enabled && Start <= now && now < End;
}

bool RankingConfig::CanJoin() const
{
    // Joining is still possible at JoinLimit itself.
    return RankingActive() && DateTimeProvider::UtcNow() <= JoinLimit;
}

} // namespace Kwex::Valdor
