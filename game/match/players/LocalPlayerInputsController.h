#pragma once
#include "engine/objects/Component.h"
#include "game/pawns/movement/NetworkPawnKey.h"
#include "game/session/output/IEcsLocalPlayerInputs.h"

namespace Kwex::Valdor {

class NetworkPawnMovement;

/// On each pawn that this client plays: what the server is told of it, as of the last physics step.
class LocalPlayerInputsController final : public Component, public IEcsLocalPlayerInputs {
public:
    static void Describe(TypeBuilder<LocalPlayerInputsController>& type);

    LocalPlayerInputsController& Init();

    /// Once the pawn is gone, the last that was read.
    const NetworkPawnKey& GetNetworkPawnKey() const;

    Vector3 GetLocalPlayerPosition() const override { return GetNetworkPawnKey().Position; }
    Quaternion GetLocalPlayerRotation() const override { return GetNetworkPawnKey().GetRotation(); }
    AnimationType GetLocalPlayerAnimationFlags() const override { return GetNetworkPawnKey().AnimationFlags; }
    EcsVfxType GetLocalPlayerVfxFlags() const override { return GetNetworkPawnKey().VfxTypeFlags; }
    Vector3 GetLocalPlayerVelocity() const override { return GetNetworkPawnKey().Velocity; }
    float GetLocalPlayerHeading() const override { return GetNetworkPawnKey().Heading; }

private:
    ObjectRef<NetworkPawnMovement> Movement;
    mutable NetworkPawnKey LastRead;
};

} // namespace Kwex::Valdor
