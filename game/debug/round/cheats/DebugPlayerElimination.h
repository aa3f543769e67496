#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ButtonController;

/// Asks the server to eliminate those whom this client plays. Its verdict comes as any other does.
class DebugPlayerElimination final : public Component {
public:
    static void Describe(TypeBuilder<DebugPlayerElimination>& type);

    void EliminateBots();
    void EliminatePlayer();

private:
    void OnCreated() override;

    ObjectRef<ButtonController> DebugEliminateLocalBotsButton;
    ObjectRef<ButtonController> DebugEliminateLocalPlayerButton;
};

} // namespace Kwex::Valdor
