#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

/// How an ability's card celebrates. Buttons and animations may call it too.
class SkillUpgradeController final : public Component {
public:
    static void Describe(TypeBuilder<SkillUpgradeController>& type);

    void AnimationLevelUp();
    void AnimationAcquire();

private:
    ObjectRef<KinomatorBase> SequencerSkillCard;
};

} // namespace Kwex::Valdor
