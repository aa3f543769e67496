#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Event.h"
#include "game/pawns/characters/BaseCharacter.h"

namespace Kwex::Valdor {

/// A character on a screen. It stands on a turntable, which turns back by itself a while after the player has let go.
class BaseCharacterUI : public BaseCharacter {
public:
    static void Describe(TypeBuilder<BaseCharacterUI>& type);

    void Rotate(float degrees);
    void ResetActorParentRotation();

    Event<> OnResetRotation;

protected:
    void OnCreated() override;
    void OnModelShown() override;

private:
    ObjectRef<SceneObject> ActorParent; // the turntable
    Vector3 StartRotation{0};
    Tween Returning;
};

} // namespace Kwex::Valdor
