#include "game/match/GameWorldEssentials.h"

#include "game/match/GameStateManager.h"
#include "game/match/PawnManager.h"
#include "game/match/abilities/AbilitiesManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/input/InputManager.h"
#include "game/match/pools/PoolManager.h"
#include "game/match/scene/EnvironmentLoader.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Kwex::Valdor {

void GameWorldEssentials::Describe(TypeBuilder<GameWorldEssentials>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameWorldEssentials");
    type.Base<Component>();
    type.Member("CameraManager", &GameWorldEssentials::CameraManager);
    type.Member("PawnManager", &GameWorldEssentials::PawnManager);
    type.Member("InputManager", &GameWorldEssentials::InputManager);
    type.Member("GameStateManager", &GameWorldEssentials::GameStateManager);
    type.Member("AbilitiesManager", &GameWorldEssentials::AbilitiesManager);
    type.Member("TimelineCinematicController", &GameWorldEssentials::TimelineCinematicController);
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
