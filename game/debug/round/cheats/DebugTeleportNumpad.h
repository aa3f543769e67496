#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/pawns/PossessorMode.h"

namespace Orbis {
class Button;
class Collider;
} // namespace Orbis

namespace Kwex::Valdor {

class RunnerBotController;

/// Rows of buttons that send the pawns of one driver to the teleport points 1 to 9, and a tenth that sends them into the goal.
/// A button without a point hides.
class DebugTeleportNumpad final : public Component {
public:
    static void Describe(TypeBuilder<DebugTeleportNumpad>& type);

    void OnButtonClick(int key) const;

    /// Puts the bots into the largest goal, one after the other.
    void OnEliminatedClick();
    void ReturnBots();

private:
    void OnStarted() override;
    void SetUp(Button& button, int key);
    static Routine Qualify(ObjectRef<Collider> goal, std::vector<ObjectRef<RunnerBotController>> bots);

    Valdor::PossessorMode PossessorMode = Valdor::PossessorMode::LocalPlayer;
};

} // namespace Kwex::Valdor
