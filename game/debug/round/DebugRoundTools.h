#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class BaseMultiplayerGameScene;
class GameWorldEssentials;

/// Brings the tools into each round. It exists only with the tools on, so no round, pawn or playfield has to know of them.
class DebugRoundTools final : public Component {
public:
    static void Describe(TypeBuilder<DebugRoundTools>& type);

private:
    void OnStarted() override;
    void OnUpdate() override;
    Routine Equip(ObjectRef<GameWorldEssentials> world);

    Template Panel;
    ObjectRef<GameWorldEssentials> EquippedWorld;
    ObjectRef<BaseMultiplayerGameScene> RoundScene;
};

} // namespace Kwex::Valdor
