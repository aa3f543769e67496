#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class TextController;
class Vfx;

/// The level that turns over to the next.
class LevelUpgradeController final : public Component {
public:
    static void Describe(TypeBuilder<LevelUpgradeController>& type);

    /// An ability that was just unlocked shows its level from the start.
    void Init(int previousLevel, int nextLevel, bool isPurchased);
    void PlaySequence();

private:
    void ChangeLevel();

    ObjectRef<TextController> PreviousLevel;
    ObjectRef<TextController> NextLevel;
    ObjectRef<KinomatorBase> LevelKinomator;
    ObjectRef<Vfx> VfxLevelUp;
    int CurrentLevel = 0;
    bool IsPurchased = false;
};

} // namespace Kwex::Valdor
