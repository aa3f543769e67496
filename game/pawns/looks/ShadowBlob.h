#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/LayerMask.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnAura;
enum class TeamDefinition;

/// A spot on the ground straight below a character, by which a player sees where a jump will end.
class ShadowBlob final : public Component {
public:
    static void Describe(TypeBuilder<ShadowBlob>& type);

    /// Also switches it on.
    void SetTracerOrigin(ObjectRef<SceneObject> bodyCenter);
    void Hide(bool hide);
    void SetAuraType(TeamDefinition team, bool isPlayer);
    void SetPlayerAura();
    void TraceDown();

    ObjectRef<SceneObject> ThisShadow;

private:
    void OnCreated() override;
    void OnLateUpdate() override;
    void OnDestroyed() override;

    AssetRef<SceneObject> ShadowBlobTemplate;
    bool OnlyOnEnable = false; // placed once, for what never moves
    LayerMask Mask = LayerMask::Only(0);
    bool FixedSize = false; // or else smaller with the height
    float ScaleMultiplier = 1;
    float MaxDistance = 3;
    float Offset = 0.05f; // above the ground
    ObjectRef<SceneObject> BodyCenter;
    float BodyCenterOffset = 0.05f;
    bool ForceEnabled = false;

    ObjectRef<PawnAura> Aura;
    bool IsShown = false;
};

} // namespace Kwex::Valdor
