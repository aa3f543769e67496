#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/pawns/PossessorMode.h"

namespace Kwex::Valdor {

/// On a developer's switch: while that is on, snakes pass through the pawns of one kind of driver.
class DebugToggleInvincibility final : public Component {
public:
    static void Describe(TypeBuilder<DebugToggleInvincibility>& type);

    PossessorMode Possessor = PossessorMode::LocalPlayer;

private:
    void OnStarted() override;
    void SetInvincible(bool isInvincible);
};

} // namespace Kwex::Valdor
