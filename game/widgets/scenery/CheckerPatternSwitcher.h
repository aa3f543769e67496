#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Shows one of two looks by where it stands, so that tiles a metre apart make a chessboard.
class CheckerPatternSwitcher final : public Component {
public:
    static void Describe(TypeBuilder<CheckerPatternSwitcher>& type);

    void ApplyPattern();

private:
    void OnStarted() override { ApplyPattern(); }

    ObjectRef<SceneObject> OddObject; // the one at the origin
    ObjectRef<SceneObject> EvenObject;
};

} // namespace Kwex::Valdor
