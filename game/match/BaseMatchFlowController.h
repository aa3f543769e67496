#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class IGameSession;

/// What a round tells whoever leads the player through the match. Rounds find it as the persistent object that is registered
/// under this class.
class BaseMatchFlowController : public Component {
public:
    static void Describe(TypeBuilder<BaseMatchFlowController>& type)
    {
        type.Name("Kwex.Valdor.Controller.BaseMatchFlowController");
        type.Base<Component>();
    }

    /// The round's scene has appeared.
    virtual void OnLoadEnded() = 0;

    /// Its outro is over.
    virtual void OnEndedGame() = 0;

    virtual void OnClosedConnection(Ref<IGameSession> gameSession) = 0;
    virtual void OnAbortedConnection(Ref<IGameSession> gameSession) = 0;
    virtual void OnClickExitMatch() = 0;
};

} // namespace Kwex::Valdor
