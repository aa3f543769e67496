#pragma once
#include "engine/animation/Curve.h"
#include "engine/objects/Component.h"
#include "game/match/playfield/Movers.h"
#include "game/modes/snakes/MvwGrid.h"

namespace Kwex::Valdor {

class MvwSnakeController;
class MvwSnakeDoorController;

/// Shakes the doors and sends the snakes out. Durations are seconds, and progress is how much of them has passed already.
class MvwSnakesController final : public Component, public IMover {
public:
    static void Describe(TypeBuilder<MvwSnakesController>& type);

    void Show(float progress, float duration, const SnakeLengths& snakes);
    void Feint(float progress, float duration, const SnakeLengths& feints);

    MvwSnakeDoorController& Door(int snakeNumber) const;
    /// For the content checker: throws unless each of the sixteen doors lists its lane of these tiles.
    void Validate(const SceneObject& tiles) const;

private:
    void OnCreated() override;

    Routine Strike(ObjectRef<MvwSnakeDoorController> door, float progress, float duration, int length, int maxBlocks);
    Routine Travel(ObjectRef<MvwSnakeController> snake, float progress, float travelTime, int length) const;
    Routine Pretend(ObjectRef<MvwSnakeDoorController> door, float seconds) const;

    ObjectRef<SceneObject> SnakesHolderTransform; // a child for each side, and in that a door for each lane
    std::string SnakeUid;
    Curve SnakeCurve;                       // how far out it is, over its time
    float MaxTimeInAnimationCurvePoint = 0; // where that peaks: from then on it bites no more
};

} // namespace Kwex::Valdor
