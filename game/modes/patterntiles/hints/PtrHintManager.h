#pragma once
#include "engine/objects/Component.h"
#include "game/modes/patterntiles/PtrSteps.h"

namespace Kwex::Valdor {

class PtrHintController;

/// Keeps the panel on the hint of the section that the watched pawn is in. The turn manager is on its object.
class PtrHintManager final : public Component {
public:
    static void Describe(TypeBuilder<PtrHintManager>& type);

    /// After the turns. It sees only the latest step, so who joins in mid-turn has no hint until the next.
    void Sync();

    void ShowHint(int section);
    void HideHint();

private:
    ObjectRef<PtrHintController> HintController;
    Ref<BasePtrStep> CurrentStep;
    int CurrentSection = 0; // from 1; 0 while the panel is closed
};

} // namespace Kwex::Valdor
