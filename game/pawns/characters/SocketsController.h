#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Colour.h"
#include "game/pawns/characters/GameModesAnimatorDefinition.h"
#include "game/pawns/characters/Socket.h"

namespace Kwex::Valdor {

class SkinColorSocket;

/// On the top of each character model: how it is animated, where it holds things and where it takes its colour.
class SocketsController final : public Component {
public:
    static void Describe(TypeBuilder<SocketsController>& type);

    // With the main hand.
    void Grab(SceneObject& itemToGrab, Vector3 angles) { Sockets.MainHand.Attach(itemToGrab, angles); }
    std::vector<ObjectRef<SceneObject>> Drop() { return Sockets.MainHand.DropAll(); }
    void DropAndDestroy();
    void DropAndDestroyFlag();

    /// A model without a colour socket keeps its own.
    void SetSkinColor(Colour colour);

    void SetAnimatorOverride(AnimationMode animationMode);

    ObjectRef<Orbis::Animator> Animator;
    SocketSet Sockets;

private:
    AssetRef<Valdor::GameModesAnimatorDefinition> GameModesAnimatorDefinition;
    ObjectRef<Valdor::SkinColorSocket> SkinColorSocket;
    ObjectRef<SceneObject> PropsHolder;
};

} // namespace Kwex::Valdor
