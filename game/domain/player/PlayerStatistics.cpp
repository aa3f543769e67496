/*
 * Names the counters of PlayerStatistics, and the Id that it inherits, for the type description. A
 * counter added to the class needs a Member line here to be described.
 */
#include "game/domain/player/PlayerStatistics.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void PlayerStatistics::Describe(TypeBuilder<PlayerStatistics>& type)
{
    type.Name("Kwex.Valdor.Domain.Analytics.PlayerStatistics");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &PlayerStatistics::Id);
    type.Member("Gameplays", &PlayerStatistics::Gameplays);
    type.Member("Rounds", &PlayerStatistics::Rounds);
    type.Member("PindoCorrectAnswers", &PlayerStatistics::PindoCorrectAnswers);
}
LIST_TYPE(PlayerStatistics);

} // namespace Kwex::Valdor
