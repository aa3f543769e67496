#include "game/match/GameWorldEssentials.h"

#include "game/match/pools/PoolManager.h"
#include "game/match/scene/EnvironmentLoader.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Kwex::Valdor {

void GameWorldEssentials::Describe(TypeBuilder<GameWorldEssentials>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameWorldEssentials");
    type.Base<Component>();
    type.Member("EnvironmentLoader", &GameWorldEssentials::EnvironmentLoader);
    type.Member("PoolManager", &GameWorldEssentials::PoolManager);
    type.Member("QualitySettings", &GameWorldEssentials::QualitySettings);
}
LIST_TYPE(GameWorldEssentials);

void GameWorldEssentials::OnCreated()
{
    Essentials = *this;
}

} // namespace Kwex::Valdor
