#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Valdor {

class ButtonController;

/// A developer's button that gives one side a point.
class DebugScoreButtonController final : public Component {
public:
    static void Describe(TypeBuilder<DebugScoreButtonController>& type);

    /// The action gets the server id of the pawn that is to score; 0 where there is none.
    void Init(std::function<void(std::uint32_t)> sendScoreCommand);
    void AddPoints();

private:
    ObjectRef<ButtonController> Button;
    bool ScoreLocalPlayerTeam = false;
    std::function<void(std::uint32_t)> AddPointsAction;
};

} // namespace Kwex::Valdor
