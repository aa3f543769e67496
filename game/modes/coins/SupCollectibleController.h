#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Collider;
}
namespace Kwex::Tamber {
class KinomatorBase;
enum class KinomationPreset;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class PawnController;
class SupGameManager;
class Vfx;

/// A coin. A touch only asks for it; it goes when the server says that somebody has it.
class SupCollectibleController final : public Component {
public:
    static void Describe(TypeBuilder<SupCollectibleController>& type);

    /// It stays unseen until it is activated.
    void Init(SupGameManager& manager, std::uint8_t id);
    void Activate();

    // After either, it destroys itself.
    void AnimationCollect();
    void Deactivate();

    bool IsColliderEnabled() const;
    void DebugCollect();

    /// What is seen of it, and what bots aim at.
    SceneObject& Look() const;

private:
    void OnTriggerEnter(const Touch& touch) override;
    void AskFor(const PawnController& pawn);
    void Leave(KinomationPreset preset);

    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<Collider> Trigger;
    ObjectRef<Vfx> VfxCollect;

    ObjectRef<SupGameManager> Manager;
    std::uint8_t Id = 0;
    bool IsLeaving = false;
};

} // namespace Kwex::Valdor
