#pragma once
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/screens/abilities/AbilityAttributeController.h"

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

/// A row of the upgrade: its gain springs in, and its value counts from the old one to the new.
class AttributeUpgradeController final : public AbilityAttributeController {
public:
    static void Describe(TypeBuilder<AttributeUpgradeController>& type);

    void Init(AbilityName abilityName, ModifierType modifier, int currentLevel, int nextLevel) override;

    /// A row without a gain stays still, and silent.
    void PlaySequence(const Ref<AudioClip>& note);

private:
    void ChangeValue();
    void ShowValue(float value);

    ObjectRef<KinomatorBase> AttributeKinomatorSequencer;
    ObjectRef<SceneObject> Gain;
    bool IsAnimated = false;
};

} // namespace Kwex::Valdor
