#pragma once
#include "engine/base/Colour.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Orbis {
class Collider;
class WorldLabel;
} // namespace Orbis

namespace Kwex::Tamber {
class Kinomator;
}

namespace Kwex::Valdor {

class Vfx;

/// A cell of a board. Whichever pawn steps on it reveals it, also another client's: that is all that keeps the clients' floors
/// alike. A right one holds, and hides again once it has been left alone; a wrong one falls.
class WlfLetterBlock final : public Component {
public:
    static void Describe(TypeBuilder<WlfLetterBlock>& type);

    void Init(char16_t letter, bool isCorrect);
    void EnableLetterRendering(bool enable);
    void EnableObstacle(bool value);

    bool IsCorrect() const { return Correct; }
    bool IsRevealed() const { return Revealed; }

    Event<bool> OnBlockRevealed; ///< with whether it is right

private:
    void OnCreated() override;
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;
    void Reveal();
    void Respawn();
    void ShowAsCorrect(bool isShown);

    ObjectRef<WorldLabel> Letter;
    Colour CorrectLetterColour;
    ObjectRef<Collider> RigidCollider;
    float ResetTimeCorrect = 5; // 0 is never, for both
    float ResetTimeWrong = 0;
    ObjectRef<Tamber::Kinomator> Kinomator;
    ObjectRef<SceneObject> MeshBase;
    ObjectRef<SceneObject> MeshCorrect;
    ObjectRef<SceneObject> Obstacle;
    ObjectRef<SceneObject> Buoy;
    ObjectRef<SceneObject> Walkable;
    ObjectRef<Vfx> VfxCorrect;
    ObjectRef<Vfx> VfxWrong;
    bool RandomRotateAtStart = false;

    Colour BaseLetterColour;
    std::vector<ObjectRef<SceneObject>> Contacts;
    RoutineHandle Respawning;
    bool Correct = false;
    bool Revealed = false;
};

} // namespace Kwex::Valdor
