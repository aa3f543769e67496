#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class SupGameManager;
class SupGate;

/// The wall on one edge between two tiles. It waits inside the board.
class SupWall final : public Component {
public:
    static void Describe(TypeBuilder<SupWall>& type);

    void Init();
    void Show();
    void Hide();

private:
    void MoveTo(float height);

    Tween Move;
};

/// One way of dividing the board: the walls and gates below it, and the teleporters that go with them.
class SupWallLayout final : public Component {
public:
    static void Describe(TypeBuilder<SupWallLayout>& type);

    void Init(SupGameManager& manager);
    void ShowSections();

    /// It is switched off once they have sunk.
    void HideSections();
    void OpenGates();
    void DeactivateGates();

    std::vector<int> ActiveTeleporters;
    std::vector<ObjectRef<SupGate>> Gates; ///< by their ids, which go by the order of the tree

private:
    std::vector<ObjectRef<SupWall>> WallSection;
    RoutineHandle DelayedDeactivation;
};

} // namespace Kwex::Valdor
