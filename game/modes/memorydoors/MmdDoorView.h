#pragma once
#include "game/modes/memorydoors/DoorType.h"
#include "game/pawns/bots/IDynamicAnswer.h"

namespace Kwex::Valdor {

class Vfx;

/// One door of a wall. Open and shut ones look alike.
class MmdDoorView final : public IDynamicAnswer {
public:
    static void Describe(TypeBuilder<MmdDoorView>& type);

    /// Shut, and without a sweet.
    void Prepare();
    void SetSymbol(DoorType symbol);
    void SetAsCorrect();

    bool IsCorrectAnswer() const override;
    Vector3 GetPosition() const override;

private:
    std::array<ObjectRef<SceneObject>, 4> Symbols() const { return {Lollipop, Donut, CandyCane, IceCream}; }

    ObjectRef<SceneObject> Lollipop;
    ObjectRef<SceneObject> Donut;
    ObjectRef<SceneObject> CandyCane;
    ObjectRef<SceneObject> IceCream;
    ObjectRef<SceneObject> ColliderCorrect;
    ObjectRef<SceneObject> ColliderWrong;
};

/// The opening of the right door: its leaf swings aside for whoever passes. That is no body, as none can hang on a moving one.
class MmdDoorCorrectCollider final : public Component {
public:
    static void Describe(TypeBuilder<MmdDoorCorrectCollider>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnStep() override;

    ObjectRef<SceneObject> Spinner;
    float SpinForce = 0; // degrees a second about its x axis
    ObjectRef<Vfx> VfxCorrect;
    float Angle = 0;
    float Spin = 0;
};

} // namespace Kwex::Valdor
