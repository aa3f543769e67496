#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Orbis {
class CanvasGroup;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class SpinContent;
class Vfx;

/// The wheel that hides a spin's prize for two seconds, and bursts as brightly as the prize is rare.
class ProductSpinController final : public Component {
public:
    static void Describe(TypeBuilder<ProductSpinController>& type);

    /// Before the prize's step is set up, whose colours would give it away.
    void Cover();

    /// Ends with the burst.
    Task<> Show(Ref<SpinContent> spinContent);
    void Uncover();

private:
    ObjectRef<SceneObject> Holder;
    ObjectRef<CanvasGroup> Wheel;
    ObjectRef<KinomatorBase> IntroSequencer;
    ObjectRef<Vfx> IntroSpin;
    ObjectRef<Vfx> CommonSpin;
    ObjectRef<Vfx> UncommonSpin;
    ObjectRef<Vfx> RareSpin;
    ObjectRef<Vfx> EpicSpin;
    ObjectRef<Vfx> LegendarySpin;
    ObjectRef<Vfx> SpecialSpin;
};

} // namespace Kwex::Valdor
