#include "game/domain/ranking/RankingTheme.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<RankingTheme>& type)
{
    type.Name("Kwex.Valdor.RankingTheme");
    type.Value("Unknown", RankingTheme::Unknown);
    type.Value("Star", RankingTheme::Star);
    type.Value("Moon", RankingTheme::Moon);
    type.Value("Cloud", RankingTheme::Cloud);
    type.Value("Donut", RankingTheme::Donut);
    type.Value("Duck", RankingTheme::Duck);
}

} // namespace Kwex::Valdor
