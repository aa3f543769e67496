#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/PlaceWatcher.h"
#include "engine/physics/Pose.h"

#include <optional>

namespace Orbis {

struct BodyProxy;

enum class BodyLocks { None, Rotation, All };
void Describe(TypeBuilder<BodyLocks>& type);

/// Lets the physics move an object, with the colliders on it and below it. During physics steps the object stands where the
/// body is; for the rest of the frame it is drawn between the last two steps. Writing the object's position teleports the
/// body; writing only its rotation turns it, and disturbs nothing else.
class Body final : public Component, private PlaceWatcher {
public:
    static void Describe(TypeBuilder<Body>& type);

    Body();
    ~Body() override;

    // Write them at any moment; the next step reads them.
    float Mass = 1;
    float Drag = 0; // the share of its speed that it loses in a second, roughly
    float AngularDrag = 0.05f;
    BodyLocks Locks = BodyLocks::None;
    bool IsKinematic = false; // goes only where it is moved, and nothing stops it
    bool UsesGravity = true;
    bool Interpolates = true;
    bool FollowsObject = false;        // for a kinematic body that is animated: a write to the object is a move, not a teleport
    bool ReportsFixedContacts = false; // a kinematic body also hears of solid things that aren't dynamic

    Vector3 Position() const;
    Quaternion Rotation() const;

    // Teleports: at once, also in sleep, without a velocity and without a smear in the picture.
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);

    /// For one that follows its object: what was just written there was a jump.
    void SnapToObject();

    // A kinematic body gets there during the next step, at the speed that takes. A dynamic one is shifted now and keeps its
    // velocity. Both are drawn smoothly.
    void MovePosition(Vector3 position);
    void MoveRotation(Quaternion rotation);

    /// A kinematic body has that of its coming move, or else of its last.
    Vector3 Velocity() const;
    Vector3 VelocityAt(Vector3 worldPoint) const;
    Vector3 AngularVelocity() const; // radians a second

    // These wake it, unless they are zero, and do nothing to a kinematic body.
    void SetVelocity(Vector3 velocity);
    void AddVelocity(Vector3 change) { SetVelocity(Velocity() + change); }
    void SetAngularVelocity(Vector3 velocity);
    void AddForce(Vector3 force); // acts over the next step, whatever is done to the velocity meanwhile
    void AddTorque(Vector3 torque);

    /// Stops, and hangs without gravity until it is pushed or woken. No body falls asleep by itself.
    void Sleep();
    void Wake() { IsSleeping = false; }

private:
    friend class Collider;
    friend class Simulation;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnPlaceChanged() override;

    void CatchUp() const;
    void ReadObject();
    void Show(const Pose& pose);
    void Teleport(const Pose& pose, const Pose& before);
    void Shift(const Pose& pose);
    void RegroupColliders();
    void BeginStep(Vector3 gravity, float seconds);
    void Weigh();

    Pose Now;
    Pose Before; // the last step
    Pose Shown;  // the object's, as last written or read
    std::optional<Pose> Target;
    Pose MoveStart; // of the last step's move; Now where there was none
    Vector3 Speed{0};
    Vector3 Spin{0};
    Vector3 Force{0};
    Vector3 Torque{0};
    bool IsSleeping = false;
    bool HasObjectMoved = false;
    std::unique_ptr<BodyProxy> Proxy; // while it runs
};

} // namespace Orbis
