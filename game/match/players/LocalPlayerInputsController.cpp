/*
 * Supplies the server output with the state of a pawn played on this client; each getter goes
 * through GetNetworkPawnKey, which takes a new snapshot on every call.
 */
#include "game/match/players/LocalPlayerInputsController.h"

#include "engine/objects/SceneObject.h"
#include "game/pawns/movement/NetworkPawnMovement.h"

namespace Kwex::Valdor {

void LocalPlayerInputsController::Describe(TypeBuilder<LocalPlayerInputsController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Player.LocalPlayerInputsController");
    type.Base<Component>();
}
LIST_TYPE(LocalPlayerInputsController);

LocalPlayerInputsController& LocalPlayerInputsController::Init()
{
    Movement = Owner().Find<NetworkPawnMovement>();
    return *this;
}

const NetworkPawnKey& LocalPlayerInputsController::GetNetworkPawnKey() const
{
    // The copy in LastRead lets the getters go on answering after the movement component is gone.
    // If nothing was ever read, it is a default key.
    if (Movement)
        LastRead = Movement->GetCurrentSnapshot();
    return LastRead;
}

} // namespace Kwex::Valdor
