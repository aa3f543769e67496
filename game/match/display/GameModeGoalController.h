/*
 * Declares a component that takes the mode's config in Init and holds two references for its
 * widget, a text controller and a layout changer.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class GameModeConfig;
class TextController;

/// The round's goal in one line.
class GameModeGoalController final : public Component {
public:
    static void Describe(TypeBuilder<GameModeGoalController>& type);

    void Init(const GameModeConfig& gameModeConfig);

private:
    ObjectRef<TextController> TextGameGoal;
    ObjectRef<DsLayoutChanger> GameTypeLayout;
};

} // namespace Kwex::Valdor
