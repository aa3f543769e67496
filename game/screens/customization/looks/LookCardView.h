#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Rectangle;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
class VoraFxMaterialLayer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

/// How the card of an outfit or a colour shows that it is picked, owned and worn.
class LookCardView final : public Component {
public:
    static void Describe(TypeBuilder<LookCardView>& type);

    struct State {
        bool IsSelected = false;
        bool IsOwned = false;
        bool IsEquipped = false;
    };

    void UpdateState(State state, bool playAnimation);
    void AnimateEquipping();

private:
    void OnEnabled() override;
    void ShowOutline() const;

    ObjectRef<DsLayoutChanger> SelectionLayoutChanger;
    ObjectRef<SceneObject> IconEquipped;
    ObjectRef<SceneObject> IconLocked;
    ObjectRef<KinomatorBase> SelectionSequencer;
    ObjectRef<Rectangle> ItemImageTransform; // makes room for the word on a picked card; may be left out
    ObjectRef<VoraFxMaterialLayer> Outline;  // round what is picked; may be left out
    Tween Lift;
    bool CurrentlySelected = false;
};

} // namespace Kwex::Valdor
