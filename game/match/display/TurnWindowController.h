#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class GameModeConfig;
class TextController;

/// Which turn it is, in rounds of a fixed number of them.
class TurnWindowController final : public Component {
public:
    static void Describe(TypeBuilder<TurnWindowController>& type);

    void Init(const GameModeConfig& gameModeConfig);
    void UpdateTurn(int turn, int turnsTotal);

private:
    ObjectRef<TextController> TextClassifiedPlayerCount;
};

} // namespace Kwex::Valdor
