/*
 * Lists the ranking themes by name for the type description; a theme added to the enum needs its
 * own line here.
 */
#include "game/domain/ranking/RankingTheme.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<RankingTheme>& type)
{
    type.Name("Kwex.Valdor.RankingTheme");
    type.Value<RankingTheme::Unknown>();
    type.Value<RankingTheme::Star>();
    type.Value<RankingTheme::Moon>();
    type.Value<RankingTheme::Cloud>();
    type.Value<RankingTheme::Donut>();
    type.Value<RankingTheme::Duck>();
}

} // namespace Kwex::Valdor
