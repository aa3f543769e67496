#include "game/match/GameCanvasEssentials.h"

#include "game/match/CanvasManager.h"
#include "game/match/scene/UnstableConnectionOverlayController.h"

namespace Kwex::Valdor {

void GameCanvasEssentials::Describe(TypeBuilder<GameCanvasEssentials>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameCanvasEssentials");
    type.Base<Component>();
    type.Member("CanvasManager", &GameCanvasEssentials::CanvasManager);
    type.Member("UnstableConnectionOverlay", &GameCanvasEssentials::UnstableConnectionOverlay);
}
LIST_TYPE(GameCanvasEssentials);

void GameCanvasEssentials::OnCreated()
{
    Essentials = *this;
}

} // namespace Kwex::Valdor
